using System.Numerics;
using Engine;

/// <summary>
/// The toys to aim at, as the batter's view shows them: some of those that pay most, and others between them. Places are in the
/// display's units, from the middle of the picture; x grows to the side that the batter leaves open.
/// </summary>
public sealed class ToyChoice
{
    const float UnitsPerView = ScreenSpace.Height / 2f;

    const int Most = 6, MostDear = 2;

    /// <summary>Between the middles of two toys.</summary>
    const float Apart = 118;

    /// <summary>Half the room that the pitcher takes in a throw.</summary>
    const float AtPitcher = 128;

    /// <summary>From the peak of the batter's cap to the skills. Between cap and pitcher the dearest are too wide.</summary>
    const float AtBatter = -166, AtSkills = 576;

    /// <summary>From there on the scoreboard is above: what hangs lower than that has its balloon below the picture.</summary>
    const float AtBoard = 228, BelowBoard = 137;

    /// <summary>High up, between the plates and left of the scoreboard.</summary>
    const float Sky = 240, BesidePlates = 236, Edge = 104;

    readonly Toy[] chosen = new Toy[Most];
    readonly Vector2[] places = new Vector2[Most];
    int count;

    public bool Has(Toy toy) => chosen.AsSpan(0, count).Contains(toy);

    public void Choose(ReadOnlySpan<Toy> toys, bool isRightOpen)
    {
        count = 0;
        Add(toys, isRightOpen, isDear: true, MostDear);
        Add(toys, isRightOpen, isDear: false, Most);
    }

    void Add(ReadOnlySpan<Toy> toys, bool isRightOpen, bool isDear, int most)
    {
        foreach (var toy in toys)
        {
            if (count == most)
                return;
            if (!toy.Alive() || toy.IsDear != isDear)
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
