using System.Numerics;
using Engine;

/// <summary>
/// Chooses the targets that are visible from the plate, which are some of the most valuable ones and others between them.
/// Positions are in screen units from the centre of the picture. The x axis points to the side that the batter leaves free.
/// </summary>
public sealed class VisibleTargetSelector
{
    const float UnitsPerView = ScreenSpace.Height / 2f;

    const int Most = 6, MostDear = 2;

    /// <summary>Minimum distance between two targets.</summary>
    const float Apart = 118;

    /// <summary>Half the width that the pitcher needs for throwing.</summary>
    const float AtPitcher = 128;

    /// <summary>
    /// The space between the batter's cap and the skill icons. The most valuable
    /// targets are too wide for the space between the cap and the pitcher.
    /// </summary>
    const float AtBatter = -166, AtSkills = 576;

    /// <summary>
    /// The position from which the scoreboard is above the targets, and the height below which their balloons don't cover it.
    /// </summary>
    const float AtBoard = 228, BelowBoard = 137;

    /// <summary>The free space at the top of the picture, between the panels of the HUD and beside the scoreboard.</summary>
    const float Sky = 240, BesidePlates = 236, Edge = 104;

    readonly BalloonTarget[] chosen = new BalloonTarget[Most];
    readonly Vector2[] places = new Vector2[Most];
    int count;

    public bool Has(BalloonTarget toy) => chosen.AsSpan(0, count).Contains(toy);

    public void Choose(ReadOnlySpan<BalloonTarget> toys, bool isRightOpen)
    {
        count = 0;
        Add(toys, isRightOpen, isDear: true, MostDear);
        Add(toys, isRightOpen, isDear: false, Most);
    }

    void Add(ReadOnlySpan<BalloonTarget> toys, bool isRightOpen, bool isDear, int most)
    {
        foreach (var toy in toys)
        {
            if (count == most)
                return;
            if (!toy.Alive() || toy.IsMostValuable != isDear)
                continue;
            var place = BattingView.ToScreen(toy.Owner.LocalPosition) * UnitsPerView;
            if (!isRightOpen)
                place.X = -place.X;
            if (!IsFree(place, isDear) || IsBesideOther(place))
                continue;
            (chosen[count], places[count]) = (toy, place);
            count++;
        }
    }

    bool IsBesideOther(Vector2 place)
    {
        foreach (var other in places.AsSpan(0, count))
        {
            if (Vector2.Distance(other, place) < Apart)
                return true;
        }
        return false;
    }

    static bool IsFree(Vector2 place, bool isDear) =>
        place.Y > Sky
            ? MathF.Abs(place.X) < BesidePlates && place.Y < UnitsPerView - Edge
            : place.X > (isDear ? 0 : AtBatter) && MathF.Abs(place.X) > AtPitcher
                && place.X < (place.Y < BelowBoard ? AtSkills : AtBoard);
}
