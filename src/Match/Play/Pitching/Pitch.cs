using SwingvaleTable;

/// <summary>A pitch as it is thrown.</summary>
/// <param name="Speed">Miles per hour.</param>
/// <param name="BallItemId">The ball item that is thrown, 0 for none.</param>
public readonly record struct Pitch(PitchingBall Ball, int Speed, PitchingArrive Arrive, int BallItemId = 0)
{
    public PitchingBallType Type => (PitchingBallType)Ball.PitchingBallType;

    public BallMaterialType Material => (BallMaterialType)Ball.BallMaterialType;
}
