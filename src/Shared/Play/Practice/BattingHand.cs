using System.Numerics;

/// <summary>How well somebody bats: errors spread round the best swing.</summary>
/// <param name="Timing">Seconds, one standard deviation.</param>
/// <param name="Aim">Metres at the plate, one standard deviation for each axis.</param>
public sealed record BattingHand(float Timing, float Aim)
{
    /// <summary>Seconds by which all swings are late, and push the ball to the right. Early ones pull it to the left.</summary>
    public float Late { get; init; }

    public float TimingError(Random chance) => Late + (Timing * Normal(chance));

    public Vector3 AimError(Random chance) => new Vector3(Normal(chance), Normal(chance), 0) * Aim;

    static float Normal(Random chance) =>
        MathF.Sqrt(-2 * MathF.Log(1 - chance.NextSingle())) * MathF.Cos(2 * MathF.PI * chance.NextSingle());
}
