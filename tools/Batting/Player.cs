using System.Numerics;

/// <summary>Somebody at the plate whose errors spread round the best swing.</summary>
/// <param name="Timing">Seconds, one standard deviation.</param>
/// <param name="Aim">Metres at the plate, one standard deviation for each axis.</param>
public sealed record Player(string Name, float Timing, float Aim)
{
    public static Player[] All { get; } =
    [
        new("good", 0.035f, 0.05f),
        new("middling", 0.060f, 0.09f),
        new("beginner", 0.090f, 0.13f),
    ];

    public float TimingError(Random chance) => Timing * Normal(chance);

    public Vector3 AimError(Random chance) => new Vector3(Normal(chance), Normal(chance), 0) * Aim;

    static float Normal(Random chance) =>
        MathF.Sqrt(-2 * MathF.Log(1 - chance.NextSingle())) * MathF.Cos(2 * MathF.PI * chance.NextSingle());
}
