using System.Numerics;
using Engine;

/// <summary>A newcomer who does what the coach says, with his own hand, and nothing else.</summary>
public sealed class Pupil(App app)
{
    const int Hand = 1;
    const float SwingAtZ = 2;

    static readonly Vector2 grip = new(-500, -300);

    ScriptedBatter? batter;
    Lesson? lesson;

    /// <summary>He has done what it asks, and looks what comes of it.</summary>
    Lesson? done;

    Vector2? pressed;
    bool hasMoved;

    /// <summary>Told of each lesson that he can act on.</summary>
    public Action<Lesson>? Heard { get; init; }

    /// <summary>His finger is down, to bat.</summary>
    public bool IsHolding { get; private set; }

    /// <summary>Lets go before the ball is thrown.</summary>
    public bool IsHasty { get; set; }

    /// <summary>Holds on, but never finds the ball.</summary>
    public bool IsClumsy { get; set; }

    public void Act()
    {
        if (pressed is { } place)
        {
            app.Input.Report(Hand, TouchPhase.Ended, place);
            pressed = null;
            return;
        }
        var screen = app.Scenes.Get<LessonScreen>();
        if (UIManager.Instance.GetCurrentPopup() is not null && screen is not { IsReady: true, Lesson.Open: not null })
            CloseWindow();
        else if (screen is { IsReady: true, Lesson: { } now })
            Obey(screen, now);
        else if (screen is { Lesson: null } && Play is { Playing: true } play)
            (batter ??= new(play)).Act();
    }

    InGameController? Play => app.Scenes.Get<InGameController>();

    void Obey(LessonScreen screen, Lesson now)
    {
        if (!ReferenceEquals(now, lesson))
            Heard?.Invoke(now);
        lesson = now;
        if (now.Next is not null)
            Press(screen.Speech.Next);
        else if (now.Thing is { } thing)
            Press(thing);
        else if (!ReferenceEquals(now, done))
            Practise(now.Part);
    }

    void Practise(int part)
    {
        if (!IsHolding)
        {
            app.Input.Report(Hand, TouchPhase.Began, grip);
            (IsHolding, hasMoved) = (true, false);
            return;
        }
        var ball = Play!.Mine.PitchingBall;
        var isTime = hasMoved && (part == 1 || IsHasty || (ball.IsFlying && ball.Owner.Position.Z <= SwingAtZ));
        var finger = grip;
        if (!IsClumsy && part == 1)
            finger += WayTo(Play.StrikeZone.Area.FirstCell.ArrivePos);
        else if (!IsClumsy && ball.IsFlying)
            finger += WayTo(ImpactMark.At(ball.Pitch.Arrive, ball.Pitch.Type, ball.Owner.Position));
        else if (IsClumsy)
            finger += new Vector2(0, -400);
        app.Input.Report(Hand, isTime ? TouchPhase.Ended : TouchPhase.Moved, finger);
        hasMoved = true;
        IsHolding = !isTime;
        if (isTime)
            done = lesson;
    }

    void CloseWindow()
    {
        if (app.Scenes.Get<BoxOpenEffectUI>() is { } box)
            box.OnTabToOpen();
        else if (UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is { } message)
            message.ClickOK();
    }

    void Press(Widget thing)
    {
        pressed = thing.ScreenPosition;
        app.Input.Report(Hand, TouchPhase.Began, thing.ScreenPosition);
    }

    Vector2 WayTo(Vector3 mark) =>
        (BattingView.ToScreen(mark) - BattingView.ToScreen(Play!.StrikeZone.Area.Center)) / ScreenSpace.WorldScale;
}
