/// <summary>Defines how long the frames of a game are.</summary>
/// <param name="LengthOf">Returns the length of a frame in seconds. Its argument is the number of the frame.</param>
public sealed record FrameTiming(string Name, Func<long, float> LengthOf)
{
    public const float NormalLength = 1f / 60;

    /// <summary>Number of frames from one simulated pause to the next. Busy computers cause such pauses in games.</summary>
    const int BetweenPauses = 450;

    /// <summary>Frame timings to test with. The first one has the normal frame rate.</summary>
    public static IReadOnlyList<FrameTiming> All { get; } =
    [
        Steady(60), Steady(240), Steady(144), Steady(30), Steady(20), Steady(11),
        new("uneven", static frame => (frame * 7 % 5) switch { 0 => 0.05f, 1 => 0.005f, 2 => 0.03f, 3 => 0.012f, _ => 0.02f }),
        Pausing(200), Pausing(1000), Pausing(3000),
    ];

    public static FrameTiming Steady(int framesPerSecond) => new($"{framesPerSecond} a second", _ => 1f / framesPerSecond);

    static FrameTiming Pausing(int milliseconds) => new(
        $"pauses of {milliseconds} ms", frame =>
            frame % BetweenPauses == BetweenPauses - 1 ? milliseconds / 1000f : NormalLength);

    public override string ToString() => Name;
}
