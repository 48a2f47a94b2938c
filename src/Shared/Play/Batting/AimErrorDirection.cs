using System.Numerics;

/// <summary>The direction in which a player's aim missed the ball.</summary>
public enum AimErrorDirection { None, TooHigh, TooLow, TooFarLeft, TooFarRight }

public static class AimErrorCalculator
{
    /// <param name="missing">The vector from the point that the player aimed at to the ball.</param>
    public static AimErrorDirection GetAimError(Vector2 missing) =>
        MathF.Abs(missing.Y) >= MathF.Abs(missing.X)
            ? missing.Y < 0 ? AimErrorDirection.TooHigh : AimErrorDirection.TooLow
            : missing.X < 0 ? AimErrorDirection.TooFarRight : AimErrorDirection.TooFarLeft;
}
