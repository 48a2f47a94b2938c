using System.Numerics;
using Engine;

/// <summary>Where people sit behind the wall.</summary>
static class Stands
{
    /// <summary>Metres from the wall to the middle of the rows, and how high people sit there.</summary>
    const float Depth = 5, SeatHeight = 7;

    /// <summary>Directions between which nobody is seen: behind a hedge, and behind the scoreboard.</summary>
    const float HedgeEnds = 102, BoardEnds = 61, Divide = 84;

    /// <summary>Those who see a ball best that leaves the park at this place.</summary>
    public static Vector3 PeopleNear(Vector3 over, BallPark park)
    {
        var direction = MathF.Atan2(over.Z, over.X) * Angles.ToDegrees;
        if (direction is > BoardEnds and < HedgeEnds)
            direction = direction < Divide ? BoardEnds : HedgeEnds;
        var top = park.FenceTop(direction) with { Y = 0 };
        return top + (Vector3.Normalize(top) * Depth) with { Y = SeatHeight };
    }
}
