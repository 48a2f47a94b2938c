using System.Numerics;

/// <summary>Where people sit behind the wall.</summary>
public static class Stands
{
    /// <summary>Metres from the wall to the middle of the rows, and how high people sit there.</summary>
    const float Depth = 5, SeatHeight = 7;

    /// <summary>
    /// Between these directions nobody is seen, behind the scoreboard and a hedge. Home runs to either side of the middle belong
    /// to the people there. All directions are those of a park with its scoreboard on the right.
    /// </summary>
    const float BeforeBoard = 61, PastHedge = 108, Divide = 84;

    /// <summary>Directions of the scoreboard with its edges.</summary>
    const float BoardFrom = 70, BoardTo = 86;

    /// <summary>How high the scoreboard reaches.</summary>
    const float BoardTop = 15.4f;

    /// <summary>How high the heads are of those who sit farthest back.</summary>
    public const float LastRow = 9.2f;

    /// <summary>Near the foul poles a stand ends.</summary>
    const float FirstSeat = 52, LastSeat = 128;

    /// <summary>Degrees from where a ball leaves the park to those who cheer for it.</summary>
    const float FartherOut = 9;

    /// <summary>The scoreboard stands where the player's batter doesn't hide it: 1 to the right, -1 to the left.</summary>
    public static int BoardSide => Match.MyInfo.IsRightOpen ? 1 : -1;

    /// <summary>What comes down lower behind this place on the wall is lost to sight.</summary>
    public static float TopAt(Vector3 over) => DirectionOf(over) is > BoardFrom and < BoardTo ? BoardTop : LastRow;

    /// <summary>
    /// Those who see a ball best that leaves the park at this place. They sit a little farther out, so that the middle of the
    /// field is behind it.
    /// </summary>
    public static Vector3 PeopleNear(Vector3 over, BallPark park)
    {
        var direction = DirectionOf(over);
        direction = direction < Divide
            ? Math.Clamp(direction - FartherOut, FirstSeat, BeforeBoard)
            : Math.Clamp(direction + FartherOut, PastHedge, LastSeat);
        var top = park.FenceTop(BoardSide > 0 ? direction : 180 - direction) with { Y = 0 };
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

    static float DirectionOf(Vector3 over) => Common.Angle(over.X * BoardSide, over.Z);
}
