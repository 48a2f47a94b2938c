using System.Numerics;
using Engine;

/// <summary>A newcomer who does what the coach says, with his own hand, and nothing else.</summary>
public sealed class Pupil(App app)
{
    const int Hand = 1;
    const float SwingAtZ = 2, TooLateZ = -0.5f, FoulZ = 4.7f;

    static readonly Vector2 grip = new(-500, -300);

    Lesson? lesson;

    /// <summary>He has done what it asks, and looks what comes of it.</summary>
    Lesson? done;

    Vector2? pressed;
    bool hasMoved;
    bool hasPointed;

    /// <summary>Told of each lesson that he can act on.</summary>
    public Action<Lesson>? Heard { get; init; }

    /// <summary>His hand is on a mouse; else he touches the screen.</summary>
    public HeadlessPlatform? Mouse { get; init; }

    /// <summary>His finger is down, to bat.</summary>
    public bool IsHolding { get; private set; }

    /// <summary>What he does wrong now, as often as he is asked.</summary>
    public Mistake Mistake { get; set; }

    /// <summary>What he does wrong from the first time on that he hears these words.</summary>
    public Dictionary<SysMessageType, Mistake> Mistakes { get; init; } = [];

    /// <summary>Makes each mistake once, and does better when the coach has told him.</summary>
    public static Dictionary<SysMessageType, Mistake> EachMistakeOnce => new()
    {
        [SysMessageType.Tutorial00_11] = Mistake.Miss,
        [SysMessageType.Tutorial00_AimAgain] = Mistake.None,
        [SysMessageType.Tutorial00_13] = Mistake.NoPatience,
        [SysMessageType.Tutorial00_TooEarly] = Mistake.Miss,
        [SysMessageType.Tutorial00_HitAgain] = Mistake.Foul,
        [SysMessageType.Tutorial00_Foul] = Mistake.None,
        [SysMessageType.Tutorial00_16] = Mistake.Miss,
        [SysMessageType.Tutorial00_MoveHitAgain] = Mistake.None,
        [SysMessageType.Tutorial00_17] = Mistake.Miss,
        [SysMessageType.Tutorial00_OneMore] = Mistake.None,
    };

    public void Act()
    {
        if (pressed is { } place)
        {
            Report(TouchPhase.Ended, place);
            pressed = null;
            return;
        }
        var screen = app.Scenes.Get<LessonScreen>();
        if (UIManager.Instance.GetCurrentPopup() is not null && screen is not { IsReady: true, Lesson.Open: not null })
        {
            CloseWindow();
        }
        else if (screen is { IsReady: true, Lesson: { } now })
        {
            Obey(screen, now);
        }
        else if (screen is { Lesson: null } && Play is { Playing: true, Mine.PitchingBall: { IsFlying: true } ball }
            && (IsHolding || ball.Owner.Position.Z > SwingAtZ))
        {
            Practise(part: 0);
        }
    }

    InGameController? Play => app.Scenes.Get<InGameController>();

    void Obey(LessonScreen screen, Lesson now)
    {
        if (!ReferenceEquals(now, lesson))
        {
            if (Mistakes.Remove(now.Words, out var next))
                Mistake = next;
            Heard?.Invoke(now);
        }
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
        if (Mouse is not null && !hasPointed)
        {
            PointAt(HandFor(Play!.StrikeZone.Area.Center));
            hasPointed = true;
            return;
        }
        if (!IsHolding)
        {
            Report(TouchPhase.Began, Mouse is null ? grip : app.Input.Pointer);
            (IsHolding, hasMoved) = (true, false);
            return;
        }
        var ball = Play!.Mine.PitchingBall;
        var isThere = ball.IsFlying && ball.Owner.Position.Z <= Mistake switch
        {
            Mistake.Miss => TooLateZ,
            Mistake.Foul => FoulZ,
            _ => SwingAtZ,
        };
        var isTime = hasMoved && (part == 1 || Mistake == Mistake.NoPatience || isThere);
        var zone = Play.StrikeZone.Area;
        var mark = Mistake == Mistake.Miss ? zone.Center - Vector3.UnitY
            : part == 1 ? zone.FirstCell.ArrivePos
            : ball.IsFlying ? ImpactMark.At(ball.Pitch.Arrive, ball.Pitch.Type, ball.Owner.Position)
            : zone.Center;
        Report(isTime ? TouchPhase.Ended : TouchPhase.Moved, HandFor(mark));
        hasMoved = true;
        IsHolding = hasPointed = !isTime;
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
        Report(TouchPhase.Began, thing.ScreenPosition);
    }

    void Report(TouchPhase phase, Vector2 place)
    {
        PointAt(place);
        app.Input.Report(Hand, phase, place);
    }

    void PointAt(Vector2 place)
    {
        if (Mouse is null)
            return;
        Mouse.PointerMoved = place - app.Input.Pointer;
        app.Input.ReportPointer(place);
    }

    /// <summary>The circle lies under a mouse, but a finger moves it from afar.</summary>
    Vector2 HandFor(Vector3 mark)
    {
        var (aim, home) = (BattingView.ToScreen(mark), BattingView.ToScreen(Play!.StrikeZone.Area.Center));
        return Mouse is null ? grip + (aim - home) / ScreenSpace.WorldScale : aim / ScreenSpace.WorldScale;
    }
}

public enum Mistake
{
    None,

    /// <summary>Lets go before the ball is thrown.</summary>
    NoPatience,

    /// <summary>Never finds the ball, and lets go too late.</summary>
    Miss,

    /// <summary>Hits it too early.</summary>
    Foul,
}
