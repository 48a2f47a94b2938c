using System.Numerics;

/// <summary>
/// The flight of a batted ball, computed whole at the launch: an arc from the bat, new arcs from every touch of ground
/// and fence, until the ball lies still. Angles are in degrees and go through the half-degree tables of <see cref="Common"/>,
/// so players' machines come to the same flight, or in one of thousands to one that is a frame longer or shorter.
/// </summary>
public static class Flight
{
    /// <param name="ball">Takes the flight. A deflected ball keeps what its swing brought.</param>
    public static void Compute(in FlightLaunch launch, BallPark park, BallData ball)
    {
        var run = new FlightRun(Fold(launch), park, ball);
        var frame = 0;
        do
            run.Advance(++frame);
        while (frame < BallData.Never && !run.LiesStill);
        run.Finish(frame);
    }

    /// <summary>A ball that is hit over the batter's head flies backwards.</summary>
    static FlightLaunch Fold(in FlightLaunch launch)
    {
        var folded = launch.AngleY <= 90
            ? launch
            : launch with { AngleX = (launch.AngleX + 180) % 360, AngleY = 180 - launch.AngleY };

        // A line to the highest point needs one: a ball that is hit downwards has none ahead of it.
        return folded.FlyType == FlyType.LinearArc && folded.AngleY < 0 ? folded with { FlyType = FlyType.Normal } : folded;
    }
}
