using System.Numerics;
using Engine;

/// <summary>Swings in an exact physics step of the pitch, independently of the frame rate and the graphics.</summary>
public sealed class ExactTimingBattingBot : Component
{
    const float BestZ = 2;

    float lastZ, swingsAt;
    Vector2 aimError;

    public required InGameController Play { get; init; }

    public required Func<(Vector2 Aim, float Z)> Error { get; init; }

    /// <summary>Bats automatically until the ballpark is unloaded.</summary>
    /// <param name="error">Returns the next swing's aim error, and how far too early the player swings, both in metres.</param>
    public static void BatFor(InGameController play, Func<(Vector2 Aim, float Z)>? error = null) =>
        play.Mine.PitchingBall.Owner.Attach(new ExactTimingBattingBot { Play = play, Error = error ?? (static () => default) });

    protected override void OnPhysicsStep()
    {
        var ball = Play.Mine.PitchingBall;
        if (!ball.IsFlying)
            return;
        var z = ball.Flight.GetBallZ(0);
        if (z > lastZ)
            ChooseError();
        lastZ = z;
        if (Play.Mine.Hitter.SwingAniPlay || z > swingsAt)
            return;
        Play.HitCursor.SetAimPoint(
            PitchMarkerPosition.At(ball.Pitch.Arrive, ball.Pitch.Type, ball.Flight.Position) + new Vector3(aimError, 0));
        Play.SetSwing();
    }

    void ChooseError()
    {
        (aimError, var early) = Error();
        swingsAt = BestZ + early;
    }
}
