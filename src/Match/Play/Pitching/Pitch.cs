using SwingvaleTable;

/// <param name="Speed">The speed in miles per hour.</param>
/// <param name="BallItemId">The ID of the ball that the player has selected, or 0 if it is unknown.</param>
public readonly record struct Pitch(PitchingBall Ball, int Speed, PitchingArrive Arrive, int BallItemId = 0)
{
    public PitchingBallType Type => (PitchingBallType)Ball.PitchingBallType;

    public BallMaterialType Material => (BallMaterialType)Ball.BallMaterialType;
}
