using SwingvaleTable;

/// <summary>A pitch as it is thrown.</summary>
/// <param name="Speed">Miles per hour.</param>
public readonly record struct Pitch(PitchingBall Ball, int Speed, PitchingArrive Arrive)
{
    public PitchingBallType Type => (PitchingBallType)Ball.PitchingBallType;

    public BallMaterialType Material => (BallMaterialType)Ball.BallMaterialType;
}
