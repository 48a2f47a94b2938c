using System.Numerics;
using Engine;

/// <summary>
/// Bats by what the screen shows: a finger drags the cursor onto the mark of the pitch, and lets go when the ball looks
/// large enough.
/// </summary>
public sealed class ScreenBatter(App app, ScreenReader screen)
{
    const int Finger = 1;

    /// <summary>Units that a metre at the ball's place is high when the bat has to start.</summary>
    const float Near = 300;

    /// <summary>A ball that looks smaller leaves time to look away.</summary>
    const float Far = Near / 3;

    static readonly Vector2 grip = new(-500, -300);

    Vector2 finger;
    bool isHolding;
    bool hasSwung;

    /// <summary>A pitch comes near: now every moment counts.</summary>
    public bool IsBusy { get; private set; }

    public int Swings { get; private set; }

    /// <summary>Looks once and moves the finger; call it before each frame.</summary>
    public void Act()
    {
        var mark = screen.Find("BallPoint");
        var ball = mark is null ? null : screen.See("MyPitchingBall");
        IsBusy = ball?.Metre > Far;
        hasSwung &= mark is not null;
        if (hasSwung || ball is null || screen.Find("HitCursor") is not { } cursor)
        {
            Release(grip);
            return;
        }

        if (!isHolding)
        {
            (isHolding, finger) = (true, grip);
            app.Input.Report(Finger, TouchPhase.Began, finger);
            return;
        }
        finger += mark!.ScreenPosition - cursor.ScreenPosition;
        app.Input.Report(Finger, TouchPhase.Moved, finger);
        if (ball.Value.Metre < Near)
            return;
        Release(finger);
        hasSwung = true;
        Swings++;
    }

    void Release(Vector2 at)
    {
        if (isHolding)
            app.Input.Report(Finger, TouchPhase.Ended, at);
        isHolding = false;
    }
}
