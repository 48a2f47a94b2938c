using System.Numerics;
using Engine;

/// <summary>
/// Chooses the few targets that are visible before a hit. They don't cover each other, the pitcher or the HUD. Positions are in
/// screen units from the centre of the picture. The x axis points away from the batter.
/// </summary>
public sealed class PracticeTargetSelector
{
    const float UnitsPerView = ScreenSpace.Height / 2f;

    const int MaxTargets = 6, MaxMostValuable = 2;

    const float MinDistance = 118;

    /// <summary>Half the width of the area in the middle that stays free for the pitcher.</summary>
    const float AtPitcher = 128;

    /// <summary>Minimum and maximum x position of targets, between the batter's cap and the skill icons.</summary>
    const float AtBatter = -166, AtSkills = 576;

    /// <summary>Maximum x position of targets that hang as high as the scoreboard, so that they don't cover it.</summary>
    const float AtBoard = 228;

    /// <summary>Height below which a target and its balloon don't cover the scoreboard.</summary>
    const float BelowBoard = 137;

    /// <summary>Height at which the panels of the HUD begin, in screen units. Higher targets must be between them.</summary>
    const float Sky = 240;

    /// <summary>Half the width of the gap between the panels at the top of the HUD, in screen units.</summary>
    const float BesidePlates = 236;

    /// <summary>Minimum distance of targets from the upper edge of the picture, in screen units.</summary>
    const float Edge = 104;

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
