using System.Numerics;

/// <summary>Where people sit behind the wall.</summary>
static class Stands
{
    /// <summary>Metres from the wall to the middle of the rows, and how high people sit there.</summary>
    const float Depth = 5, SeatHeight = 7;

    /// <summary>Directions between which nobody is seen: behind a hedge, and behind the scoreboard.</summary>
    const float HedgeEnds = 108, BoardEnds = 61, Divide = 84;

    /// <summary>Those who see a ball best that leaves the park at this place.</summary>
    public static Vector3 PeopleNear(Vector3 over, BallPark park)
    {
        var direction = Common.Angle(over.X, over.Z);
        if (direction is > BoardEnds and < HedgeEnds)
            direction = direction < Divide ? BoardEnds : HedgeEnds;
        var top = park.FenceTop(direction) with { Y = 0 };
        return top + (Vector3.Normalize(top) * Depth) with { Y = SeatHeight };
    }

    /// <summary>Straight into the rows, in which people look out over the wall; corners are rounded.</summary>
    public static Vector3 WayInto(Vector3 people, BallPark park)
    {
        const float span = 6;
        var direction = Common.Angle(people.X, people.Z);
        var along = park.FenceTop(direction + span) - park.FenceTop(direction - span);
        return Vector3.Normalize(new(along.Z, 0, -along.X));
    }
}
