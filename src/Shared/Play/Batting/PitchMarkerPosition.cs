using System.Numerics;

/// <summary>
/// The mark above the plate that shows the batter where the ball will arrive. The mark moves until the ball arrives, except for
/// four-seam fastballs. The aim of a swing is judged by the position of the mark, because that is what the batter sees.
/// </summary>
public static class PitchMarkerPosition
{
    const float Lead = 0.25f;

    public static Vector3 At(PitchingArrive arrive, PitchingBallType type, Vector3 ball)
    {
        var target = arrive.ArrivePos with { Z = 0 };
        if (type == PitchingBallType.BallType_S_FourSeamFastball || ball.Z <= 0)
            return target;
        return (target + ((ball - target) * Lead)) with { Z = 0 };
    }
}
