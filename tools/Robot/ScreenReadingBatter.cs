using System.Numerics;
using Engine;

/// <summary>Bats using only what is on the screen. It aims at the target and swings when the ball looks large enough.</summary>
public sealed class ScreenReadingBatter(App app, VisibleWidgetFinder screen)
{
    const int Finger = 1;

    /// <summary>The robot swings when one metre at the ball's distance looks this large, in screen units.</summary>
    const float Near = 300;

    /// <summary>The ball is still far away while one metre at its distance looks smaller than this, in screen units.</summary>
    const float Far = Near / 3;

    static readonly Vector2 grip = new(-500, -300);

    Vector2 finger;
    bool isHolding;
    bool hasSwung;

    /// <summary>Whether the ball is close to the batter. Short frames are then needed to swing at the right time.</summary>
    public bool IsBusy { get; private set; }

    public int Swings { get; private set; }

    /// <summary>Checks the screen and moves the finger. Call this before each frame.</summary>
    public void Act()
    {
        var target = screen.Find("BallPoint");
        var ball = target is null ? null : screen.Locate("MyPitchingBall");
        IsBusy = ball?.Metre > Far;
        hasSwung &= target is not null;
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
        finger += target!.ScreenPosition - cursor.ScreenPosition;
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
