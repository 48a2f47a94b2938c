using System.Numerics;

/// <summary>
/// Computes the complete flight of a batted ball, with its bounces off the ground and the fence. Angles are in degrees. The
/// flights of line drives can differ slightly between types of processors.
/// </summary>
public static class BallFlight
{
    /// <param name="ball">Receives the flight. For a deflected ball, the data about the original hit is kept.</param>
    public static void Compute(in BallFlightStart launch, BallPark park, BallData ball)
    {
        var simulation = new BallFlightSimulation(NormalizeElevation(launch), park, ball);
        var frame = 0;
        do
            simulation.Advance(++frame);
        while (frame < BallData.Never && !simulation.HasStopped);
        simulation.Finish(frame);
    }

    /// <summary>Corrects initial values that the simulation doesn't support, such as an elevation above 90 degrees.</summary>
    static BallFlightStart NormalizeElevation(in BallFlightStart launch)
    {
        var flight = launch.AngleY <= 90
            ? launch
            : launch with { AngleX = (launch.AngleX + 180) % 360, AngleY = 180 - launch.AngleY };

        // LinearArc starts with a straight line up to the highest point. This doesn't work for a ball that is hit downwards.
        return flight.FlyType == FlyType.LinearArc && flight.AngleY < 0 ? flight with { FlyType = FlyType.Normal } : flight;
    }
}
