using System.Numerics;

/// <summary>The accuracy of a simulated player, as random deviations from the best swing.</summary>
/// <param name="Timing">The standard deviation of the timing, in seconds.</param>
/// <param name="Aim">The standard deviation of the aim on each axis, in metres at the plate.</param>
public sealed record BattingAccuracy(float Timing, float Aim)
{
    /// <summary>The delay of all swings in seconds. Late swings hit the ball to the right, early ones to the left.</summary>
    public float Delay { get; init; }

    public float TimingError(Random chance) => Delay + (Timing * Normal(chance));

    public Vector3 AimError(Random chance) => new Vector3(Normal(chance), Normal(chance), 0) * Aim;

    static float Normal(Random chance) =>
        MathF.Sqrt(-2 * MathF.Log(1 - chance.NextSingle())) * MathF.Cos(2 * MathF.PI * chance.NextSingle());
}
