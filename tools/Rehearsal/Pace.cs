/// <summary>A computer's way with time: how long its frames are, one after the other.</summary>
/// <param name="LengthOf">Seconds of a frame by its number.</param>
public sealed record Pace(string Name, Func<long, float> LengthOf)
{
    public const float Usual = 1f / 60;

    /// <summary>Frames between two pauses of a computer that is busy with something else now and then.</summary>
    const int BetweenPauses = 450;

    /// <summary>From the quickest to those that nobody likes to play on.</summary>
    public static IReadOnlyList<Pace> All { get; } =
    [
        Steady(60), Steady(240), Steady(144), Steady(30), Steady(20), Steady(11),
        new("uneven", static frame => (frame * 7 % 5) switch { 0 => 0.05f, 1 => 0.005f, 2 => 0.03f, 3 => 0.012f, _ => 0.02f }),
        Pausing(200), Pausing(1000), Pausing(3000),
    ];

    public static Pace Steady(int framesPerSecond) => new($"{framesPerSecond} a second", _ => 1f / framesPerSecond);

    static Pace Pausing(int milliseconds) => new(
        $"pauses of {milliseconds} ms", frame => frame % BetweenPauses == BetweenPauses - 1 ? milliseconds / 1000f : Usual);

    public override string ToString() => Name;
}
