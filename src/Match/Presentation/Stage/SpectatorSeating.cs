using System.Numerics;

public static class SpectatorSeating
{
    /// <summary>Distance from the wall to the middle row of spectators, and height of this row, in metres.</summary>
    const float Depth = 5, SeatHeight = 7;

    /// <summary>Directions between which a scoreboard and a hedge replace spectators, in degrees. 90 is centre field.</summary>
    const float BeforeBoard = 61, PastHedge = 108;

    /// <summary>Direction that divides the field, in degrees. Spectators on the same side as a home run cheer for it.</summary>
    const float Divide = 84;

    /// <summary>Directions between which the scoreboard can hide a ball behind the wall, in degrees.</summary>
    const float BoardFrom = 70, BoardTo = 86;

    /// <summary>Height of the scoreboard's upper edge, in metres.</summary>
    const float BoardTop = 15.4f;

    /// <summary>Height of the heads in the last row, in metres.</summary>
    public const float LastRowHeight = 9.2f;

    /// <summary>Directions of the first and the last seat, in degrees.</summary>
    const float FirstSeat = 52, LastSeat = 128;

    /// <summary>Angle from a home run to the spectators who cheer for it, in degrees, away from centre field.</summary>
    const float FartherOut = 9;

    /// <summary>The side of the field on which the scoreboard stands. 1 is right and -1 is left.</summary>
    public static int ScoreboardSide => Match.MyInfo.IsRightSideFree ? 1 : -1;

    /// <summary>Returns the height below which a ball is hidden after it has crossed the wall, in metres.</summary>
    public static float GetTop(Vector3 over) => DirectionOf(over) is > BoardFrom and < BoardTo ? BoardTop : LastRowHeight;

    /// <summary>
    /// Returns the position of the spectators who cheer for a home run that crosses the wall at the given position. They usually
    /// sit further from centre field than the ball, so that centre field is visible behind the ball.
    /// </summary>
    public static Vector3 GetCheeringSpectators(Vector3 over, BallPark park)
    {
        var direction = DirectionOf(over);
        direction = direction < Divide
            ? Math.Clamp(direction - FartherOut, FirstSeat, BeforeBoard)
            : Math.Clamp(direction + FartherOut, PastHedge, LastSeat);
        var top = park.GetFenceTop(ScoreboardSide > 0 ? direction : 180 - direction) with { Y = 0 };
        return top + (Vector3.Normalize(top) * Depth) with { Y = SeatHeight };
    }

    /// <summary>Returns the horizontal direction from the wall into the rows of spectators.</summary>
    public static Vector3 GetDirectionIntoRows(Vector3 people, BallPark park)
    {
        const float span = 6;
        var direction = Common.Angle(people.X, people.Z);
        var along = park.GetFenceTop(direction + span) - park.GetFenceTop(direction - span);
        return Vector3.Normalize(new(along.Z, 0, -along.X));
    }

    /// <summary>Returns the direction from the plate in degrees, mirrored if the scoreboard is on the left.</summary>
    static float DirectionOf(Vector3 over) => Common.Angle(over.X * ScoreboardSide, over.Z);
}
