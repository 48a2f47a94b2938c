/*
 * Act is meant to run once per frame and moves one finger through a press, drags and a release,
 * with IsHolding as the state between calls. The ball's Z falls during the flight, and the release
 * comes once it reaches swingAtZ.
 */
using System.Numerics;
using Engine;

/// <summary>Bats by touch: presses the screen, drags the cursor to the ball's target and releases in time.</summary>
public sealed class TouchBattingBot(InGameController play, Vector2 aimError = default, float swingAtZ = 2.0f)
{
    static readonly Vector2 restingFinger = new(-500, -300);

    public int Swings { get; private set; }

    /// <summary>Whether a finger is on the screen.</summary>
    public bool IsHolding { get; private set; }

    /// <summary>
    /// Lifts the finger without counting a swing, for example when a ball stopped flying during a
    /// drag.
    /// </summary>
    public void Release()
    {
        if (IsHolding)
            App.Current.Input.Report(1, TouchPhase.Ended, restingFinger);
        IsHolding = false;
    }

    public void Act()
    {
        var ball = play.Mine.PitchingBall;
        var input = App.Current.Input;
        // Starts no press for a ball that is already too close, but a finger that is down still
        // gets its release.
        if (!ball.IsFlying || (!IsHolding && ball.Owner.Position.Z <= swingAtZ))
            return;
        if (!IsHolding)
        {
            input.Report(1, TouchPhase.Began, restingFinger);
            IsHolding = true;
            return;
        }

        var finger = restingFinger + OffsetTo(PitchMarkerPosition.At(ball.Pitch.Arrive, ball.Pitch.Type, ball.Owner.Position));
        var isTime = ball.Owner.Position.Z <= swingAtZ;
        input.Report(1, isTime ? TouchPhase.Ended : TouchPhase.Moved, finger);
        if (!isTime)
            return;
        IsHolding = false;
        Swings++;
    }

    /// <summary>
    /// A target at the strike zone's center gives no offset except the aim error, which is added in
    /// screen units before scaling.
    /// </summary>
    Vector2 OffsetTo(Vector3 target)
    {
        var home = play.StrikeZone.Area.Center;
        return (BattingCamera.ToScreen(target) - BattingCamera.ToScreen(home) + aimError) * HitCursor.ViewScale;
    }
}
