/// <summary>
/// Measures game logic without a window: the time to compute many ball flights, and the bytes that
/// a match step allocates in mid-pitch. Inputs are prepared before measuring starts, so that only
/// the computation or the steps count.
/// </summary>
static class GameplayBenchmarks
{
    const int Flights = 1000;

    /// <summary>Returns the time to calculate the flights of 1,000 different batted balls.</summary>
    [Benchmark("flights-1000", "ms")]
    static double FlightTime()
    {
        var park = new BallPark(BallPark.StandardFence);
        var ball = new BallData();
        var random = new InGameRandom(seed: 1);
        // Filled before the timing from a fixed seed, so that random numbers cost nothing there
        // and each round computes the same flights.
        var launches = new BallFlightStart[Flights];
        foreach (ref var launch in launches.AsSpan())
        {
            launch = new(
                random.RandomRange(30, 150), random.RandomRange(-10, 70), random.RandomRange(15f, 42f), new(0, 0.8f, 0.5f));
        }
        // One run of the action covers all 1,000 flights; dividing its microseconds by 1,000 gives
        // milliseconds for the whole set.
        return ActionTimer.Microseconds(() =>
        {
            foreach (var launch in launches)
                BallFlight.Compute(launch, park, ball);
        }) / 1000;
    }

    /// <summary>Returns how many bytes a frame allocates on average during a pitch while the screen is touched.</summary>
    [Benchmark("step-alloc", "B")]
    static double StepAllocation()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var batter = new TouchBattingBot(match.Controller);
        match.Controller.ControlStart();
        match.Play(batter, () => match.Server!.Hits.Count == 3);
        match.Play(batter, () => match.Controller.Mine.PitchingBall is { IsFlying: true, Flight.Progress: > 0.1f });
        return PerStep(match, 30);
    }

    static double PerStep(HeadlessMatch match, int steps)
    {
        match.App.Step(Engine.GameTime.PhysicsStep);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < steps; i++)
            match.App.Step(Engine.GameTime.PhysicsStep);
        // The cast keeps fractions: 100 bytes in 30 steps give 3.33, not 3.
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)steps;
    }
}
