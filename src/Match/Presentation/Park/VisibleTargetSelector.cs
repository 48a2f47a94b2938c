using System.Numerics;
using Engine;

/// <summary>
/// Chooses the targets that are visible from the plate, which are some of the most valuable ones and others between them.
/// Positions are in screen units from the centre of the picture. The x axis points to the side that the batter leaves free.
/// </summary>
public sealed class VisibleTargetSelector
{
    const float UnitsPerView = ScreenSpace.Height / 2f;

    const int MaxTargets = 6, MaxMostValuable = 2;

    const float MinDistance = 118;

    /// <summary>Half the width of the area that stays free for the pitcher.</summary>
    const float AtPitcher = 128;

    /// <summary>Limits of the area between the batter's cap and the skill icons.</summary>
    const float AtBatter = -166, AtSkills = 576;

    /// <summary>Position of the scoreboard's edge, and height below which balloons don't cover the scoreboard.</summary>
    const float AtBoard = 228, BelowBoard = 137;

    /// <summary>Limits of the free area at the top of the picture.</summary>
    const float Sky = 240, BesidePlates = 236, Edge = 104;

    readonly BalloonTarget[] chosen = new BalloonTarget[MaxTargets];
    readonly Vector2[] places = new Vector2[MaxTargets];
    int count;

    public bool IsSelected(BalloonTarget target) => chosen.AsSpan(0, count).Contains(target);

    public void Select(ReadOnlySpan<BalloonTarget> targets, bool isRightOpen)
    {
        count = 0;
        Add(targets, isRightOpen, isMostValuable: true, MaxMostValuable);
        Add(targets, isRightOpen, isMostValuable: false, MaxTargets);
    }

    void Add(ReadOnlySpan<BalloonTarget> targets, bool isRightOpen, bool isMostValuable, int limit)
    {
        foreach (var target in targets)
        {
            if (count == limit)
                return;
            if (!target.Alive() || target.IsMostValuable != isMostValuable)
                continue;
            var place = BattingCamera.ToScreen(target.Owner.LocalPosition) * UnitsPerView;
            if (!isRightOpen)
                place.X = -place.X;
            if (!IsFree(place, isMostValuable) || IsBesideOther(place))
                continue;
            (chosen[count], places[count]) = (target, place);
            count++;
        }
    }

    bool IsBesideOther(Vector2 place)
    {
        foreach (var other in places.AsSpan(0, count))
        {
            if (Vector2.Distance(other, place) < MinDistance)
                return true;
        }
        return false;
    }

    static bool IsFree(Vector2 place, bool isMostValuable) =>
        place.Y > Sky
            ? MathF.Abs(place.X) < BesidePlates && place.Y < UnitsPerView - Edge
            : place.X > (isMostValuable ? 0 : AtBatter) && MathF.Abs(place.X) > AtPitcher
                && place.X < (place.Y < BelowBoard ? AtSkills : AtBoard);
}
