using System.Numerics;
using Engine;

/// <summary>
/// Swings in a certain step of the pitch's way, which no hand could do: neither the frames' length nor the picture matters to it.
/// </summary>
public sealed class StepBatter : Component
{
    const float BestZ = 2;

    float lastZ, swingsAt;
    Vector2 aimError;

    public required InGameController Play { get; init; }

    public required Func<(Vector2 Aim, float Z)> Error { get; init; }

    /// <summary>Lets somebody bat for as long as the ballpark stands.</summary>
    /// <param name="error">
    /// By how much the next ball is missed: the circle's way from the mark, and how much too far away the ball is.
    /// </param>
    public static void BatFor(InGameController play, Func<(Vector2 Aim, float Z)>? error = null) =>
        play.Mine.PitchingBall.Owner.Attach(new StepBatter { Play = play, Error = error ?? (static () => default) });

    protected override void OnPhysicsStep()
    {
        var ball = Play.Mine.PitchingBall;
        if (!ball.IsFlying)
            return;
        var z = ball.Flight.GetBallZ(0);
        if (z > lastZ)
            MakeUpMind();
        lastZ = z;
        if (Play.Mine.Hitter.SwingAniPlay || z > swingsAt)
            return;
        Play.HitCursor.Place(
            ImpactMark.At(ball.Pitch.Arrive, ball.Pitch.Type, ball.Flight.Position) + new Vector3(aimError, 0));
        Play.SetSwing();
    }

    void MakeUpMind()
    {
        (aimError, var early) = Error();
        swingsAt = BestZ + early;
    }
}
