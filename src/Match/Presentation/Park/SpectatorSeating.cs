using System.Numerics;

public static class SpectatorSeating
{
    /// <summary>Approximate distance from the wall to the middle row of spectators, and height of this row, in metres.</summary>
    const float Depth = 5, SeatHeight = 7;

    /// <summary>
    /// Cheering spectators are never chosen between these directions, in degrees, because the scoreboard and a hedge are there.
    /// 90 is centre field.
    /// </summary>
    const float BeforeBoard = 61, PastHedge = 108;

    /// <summary>Direction that divides the field, in degrees. Spectators on the same side as a home run cheer for it.</summary>
    const float Divide = 84;

    /// <summary>The scoreboard can hide balls that cross the wall between these directions, in degrees.</summary>
    const float BoardFrom = 70, BoardTo = 86;

    /// <summary>Approximate height of the scoreboard's upper edge, in metres.</summary>
    const float BoardTop = 15.4f;

    /// <summary>Approximate height of the heads in the last row of spectators, in metres.</summary>
    public const float LastRowHeight = 9.2f;

    /// <summary>Outermost directions of the spectators who can cheer for a home run, in degrees.</summary>
    const float FirstSeat = 52, LastSeat = 128;

    /// <summary>
    /// The spectators who cheer for a home run usually sit this much further from centre field than the ball, in degrees. This
    /// keeps centre field visible behind the ball.
    /// </summary>
    const float FartherOut = 9;

    /// <summary>The side of the field on which the scoreboard stands. 1 is right and -1 is left.</summary>
    public static int ScoreboardSide => Match.MyInfo.IsRightSideFree ? 1 : -1;

    /// <summary>Returns the height below which a ball is hidden after it has crossed the wall, in metres.</summary>
    public static float GetTop(Vector3 over) => DirectionOf(over) is > BoardFrom and < BoardTo ? BoardTop : LastRowHeight;

    /// <summary>Returns the position of the spectators who cheer when a home run crosses the wall at this point.</summary>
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

    /// <summary>Returns a point's direction from the plate in degrees, as if the scoreboard were always on the right.</summary>
    static float DirectionOf(Vector3 over) => Common.Angle(over.X * ScoreboardSide, over.Z);
}
