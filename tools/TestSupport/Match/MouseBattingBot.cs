using System.Numerics;
using Engine;

/// <summary>Bats with the mouse and with limited accuracy, like a person.</summary>
public sealed class MouseBattingBot(InGameController play, BattingAccuracy skill, Random random)
{
    readonly InGameController play = play;

    Vector3 aimError;
    float late;
    bool isPitch, hasSwung;
    double releaseAt;

    /// <summary>Duration of a click, in seconds.</summary>
    public float ClickTime { get; init; } = 0.1f;

    /// <summary>The player's accuracy. A change applies from the next pitch on.</summary>
    public BattingAccuracy Skill { get; set; } = skill;

    public bool IsClicking { get; private set; }

    public int Swings { get; private set; }

    static InputState Input => App.Current.Input;

    static double Now => App.Current.Time.RealNow;

    /// <summary>Bats in the current match, if one is being played. Call this in every frame.</summary>
    /// <param name="last">The return value of the previous call, or null. The same object is used until the match ends.</param>
    public static MouseBattingBot? ContinueBatting(App app, BattingAccuracy skill, MouseBattingBot? last)
    {
        if (app.Scenes.Get<InGameController>() is not { Playing: true } play)
            return last;
        var batter = last?.play == play ? last : new(play, skill, app.Random);
        batter.Skill = skill;
        batter.Act();
        return batter;
    }

    /// <summary>Moves the mouse a little, so that the game switches from touch to mouse control.</summary>
    public static void Nudge() => Input.ReportPointer(Input.Pointer + Vector2.UnitX);

    public void Act()
    {
        if (IsClicking && Now >= releaseAt)
            Release();
        var ball = play.Mine.PitchingBall;
        if (isPitch != ball.IsFlying)
        {
            (isPitch, hasSwung) = (ball.IsFlying, false);
            (late, aimError) = (Skill.TimingError(random), Skill.AimError(random));
        }
        if (!Input.HasMouse)
            Nudge();
        if (!isPitch || hasSwung)
            return;
        PointAt(PitchMarkerPosition.At(ball.Pitch.Arrive, ball.Pitch.Type, ball.Flight.Position) + aimError);
        var best = Tables.GameModifier.GetFloat(GMType.TimingDegreeN);
        if (ball.Flight.GetBallZ(-late / GameTime.PhysicsStep) > best)
            return;
        Press();
        hasSwung = true;
        Swings++;
    }

    /// <summary>Moves the cursor to a point above the plate.</summary>
    public static void PointAt(Vector3 target) => Input.ReportPointer(BattingCamera.ToScreen(target) * HitCursor.ViewScale);

    public void Press()
    {
        if (IsClicking)
            return;
        IsClicking = true;
        releaseAt = Now + ClickTime;
        Input.Report(InputState.Mouse, TouchPhase.Began, Input.Pointer);
    }

    public void Release()
    {
        if (IsClicking)
            Input.Report(InputState.Mouse, TouchPhase.Ended, Input.Pointer);
        IsClicking = false;
    }
}
