using System.Numerics;
using Engine;

/// <summary>
/// Bats with a mouse, by a hand that is never quite exact: it follows the mark, and clicks when the ball seems to be there.
/// </summary>
public sealed class MouseBatter(InGameController play, BattingHand hand, Random chance)
{
    readonly InGameController play = play;

    Vector3 aimError;
    float late;
    bool isPitch, hasSwung;
    double releaseAt;

    /// <summary>Seconds that the button stays down.</summary>
    public float Click { get; init; } = 0.1f;

    /// <summary>From the next pitch on.</summary>
    public BattingHand Hand { get; set; } = hand;

    /// <summary>The button is down.</summary>
    public bool IsClicking { get; private set; }

    public int Swings { get; private set; }

    static InputState Input => App.Current.Input;

    static double Now => App.Current.Time.RealNow;

    /// <summary>Bats in whatever match there is.</summary>
    /// <param name="last">Who has batted so far, and stays for as long as their match goes on.</param>
    public static MouseBatter? BatOn(App app, BattingHand hand, MouseBatter? last)
    {
        if (app.Scenes.Get<InGameController>() is not { Playing: true } play)
            return last;
        var batter = last?.play == play ? last : new(play, hand, app.Random);
        batter.Hand = hand;
        batter.Act();
        return batter;
    }

    /// <summary>A hand that takes a mouse moves it.</summary>
    public static void TakeUp() => Input.ReportPointer(Input.Pointer + Vector2.UnitX);

    public void Act()
    {
        if (IsClicking && Now >= releaseAt)
            LetGo();
        var ball = play.Mine.PitchingBall;
        if (isPitch != ball.IsFlying)
        {
            (isPitch, hasSwung) = (ball.IsFlying, false);
            (late, aimError) = (Hand.TimingError(chance), Hand.AimError(chance));
        }
        if (!Input.HasMouse)
            TakeUp();
        if (!isPitch || hasSwung)
            return;
        PointAt(ImpactMark.At(ball.Pitch.Arrive, ball.Pitch.Type, ball.Flight.Position) + aimError);
        var best = Tables.GameModifier.GetFloat(GMType.TimingDegreeN);
        if (ball.Flight.GetBallZ(-late / GameTime.PhysicsStep) > best)
            return;
        Press();
        hasSwung = true;
        Swings++;
    }

    /// <summary>Moves the circle onto a point over the plate.</summary>
    public static void PointAt(Vector3 mark) => Input.ReportPointer(BattingView.ToScreen(mark) * HitCursor.ViewScale);

    public void Press()
    {
        if (IsClicking)
            return;
        IsClicking = true;
        releaseAt = Now + Click;
        Input.Report(InputState.Mouse, TouchPhase.Began, Input.Pointer);
    }

    public void LetGo()
    {
        if (IsClicking)
            Input.Report(InputState.Mouse, TouchPhase.Ended, Input.Pointer);
        IsClicking = false;
    }
}
