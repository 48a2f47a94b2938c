using System.Numerics;

/// <summary>
/// The mark over the plate that shows the batter where the ball will come. It starts a quarter of the way out to
/// the ball and closes in with it; a swing is judged against the mark, so what the batter sees is what counts.
/// </summary>
public static class ImpactMark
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
