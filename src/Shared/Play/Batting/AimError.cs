using System.Numerics;

/// <summary>On which side of the pitch a swing went by.</summary>
public enum AimError { None, TooHigh, TooLow, TooFarLeft, TooFarRight }

public static class AimErrors
{
    /// <param name="missing">From where the player aimed to where the ball came.</param>
    public static AimError Of(Vector2 missing) =>
        MathF.Abs(missing.Y) >= MathF.Abs(missing.X)
            ? missing.Y < 0 ? AimError.TooHigh : AimError.TooLow
            : missing.X < 0 ? AimError.TooFarRight : AimError.TooFarLeft;
}
