using System.Numerics;
using Engine;

/// <summary>A newcomer who does what the coach says, with their own hand, and nothing else.</summary>
public sealed class Pupil(App app)
{
    const int Finger = 1;
    const float SwingAtZ = 2, TooLateZ = -0.5f, FoulZ = 4.7f;

    static readonly Vector2 grip = new(-500, -300);

    Lesson? lesson;
    double heardAt;

    /// <summary>They have done what it asks, and see what comes of it.</summary>
    Lesson? done;

    Vector2? pressed;
    bool hasMoved;

    MouseBatter? mouse;

    /// <summary>Called for each lesson that they can act on.</summary>
    public Action<Lesson>? Heard { get; init; }

    /// <summary>Moves and clicks a mouse by this; without it they touch the screen.</summary>
    public BattingHand? Mouse { get; set; }

    /// <summary>Seconds that they read and think before they do something.</summary>
    public Func<Lesson, float> ThinkingTime { get; init; } = static _ => 0;

    /// <summary>Their finger is down, to bat.</summary>
    public bool IsHolding { get; private set; }

    /// <summary>What their finger does wrong now, as often as they are asked.</summary>
    public Mistake Mistake { get; set; }

    /// <summary>What they do wrong from the first time on that they hear these words.</summary>
    public Dictionary<SysMessageType, Mistake> Mistakes { get; init; } = [];

    /// <summary>Makes each mistake once, and does better when the coach has told them.</summary>
    public static Dictionary<SysMessageType, Mistake> EachMistakeOnce => new()
    {
        [SysMessageType.Tutorial00_TouchAim] = Mistake.Miss,
        [SysMessageType.Tutorial00_AimAgain] = Mistake.None,
        [SysMessageType.Tutorial00_TouchCall] = Mistake.NoPatience,
        [SysMessageType.Tutorial00_NotYet] = Mistake.Miss,
        [SysMessageType.Tutorial00_Late] = Mistake.Foul,
        [SysMessageType.Tutorial00_Early] = Mistake.None,
        [SysMessageType.Tutorial00_TouchBoth] = Mistake.Beside,
        [SysMessageType.Tutorial00_Beside] = Mistake.None,
        [SysMessageType.Tutorial00_OutAgain] = Mistake.Miss, // by then they have hit a home run
        [SysMessageType.Tutorial00_OneMore] = Mistake.None,
    };

    /// <summary>They have clicked for a pitch: the next click swings.</summary>
    public static bool IsOfComingBall(SysMessageType words) =>
        words is SysMessageType.Tutorial00_14 or SysMessageType.Tutorial00_InDuel;

    InGameController? Play => app.Scenes.Get<InGameController>();

    bool IsPitchToHit => Play is { Playing: true, Mine.PitchingBall: { IsFlying: true } ball }
        && (IsHolding || ball.Owner.Position.Z > SwingAtZ);

    public void Act()
    {
        if (pressed is { } place)
        {
            Report(TouchPhase.Ended, place);
            pressed = null;
            return;
        }
        if (Mouse is not null && !app.Input.HasMouse)
        {
            MouseBatter.TakeUp();
            return;
        }
        if (Mouse is not null)
            mouse = MouseBatter.BatOn(app, Mouse, mouse); // swings at whatever comes
        var screen = app.Scenes.Get<LessonScreen>();
        if (UIManager.Instance.GetCurrentPopup() is not null && screen is not { IsReady: true, Lesson.Open: not null })
        {
            CloseWindow();
        }
        else if (screen is { IsReady: true, Lesson: { } now })
        {
            Obey(screen, now);
        }
        else if (Mouse is null && screen is { Lesson: null } && IsPitchToHit)
        {
            DragAndLetGo(part: 0);
        }
    }

    void Obey(LessonScreen screen, Lesson now)
    {
        if (!ReferenceEquals(now, lesson))
        {
            if (Mistakes.Remove(now.Words, out var next))
                Mistake = next;
            heardAt = app.Time.RealNow;
            Heard?.Invoke(now);
            if (IsHolding && now.Words is SysMessageType.Tutorial00_HitAgain or SysMessageType.Tutorial00_TouchAim)
            {
                Report(TouchPhase.Ended, grip); // the ball has gone by while they dreamt, or the lessons have begun anew
                IsHolding = false;
            }
        }
        lesson = now;
        if (app.Time.RealNow < heardAt + ThinkingTime(now))
            return;
        if (now.Next is not null)
            Press(screen.Speech.Next);
        else if (now.Thing is { } thing)
            Press(thing);
        else if (ReferenceEquals(now, done))
            return;
        else if (Mouse is not null)
            ClickOnce(now);
        else
            DragAndLetGo(now.Part);
    }

    /// <summary>
    /// Onto the mark that stands still, or anywhere to call for a pitch. After calling, they wait for the ball.
    /// </summary>
    void ClickOnce(Lesson now)
    {
        done = now;
        if (IsOfComingBall(now.Words))
            return;
        var zone = Play!.StrikeZone.Area;
        MouseBatter.PointAt(now.Part == 1 ? zone.FirstCell.ArrivePos + Mouse!.AimError(app.Random) : zone.Center);
        Press(app.Input.Pointer);
    }

    void DragAndLetGo(int part)
    {
        if (!IsHolding)
        {
            Report(TouchPhase.Began, grip);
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
        var mark = part == 1 ? zone.FirstCell.ArrivePos
            : ball.IsFlying ? ImpactMark.At(ball.Pitch.Arrive, ball.Pitch.Type, ball.Owner.Position)
            : zone.Center;
        if (Mistake is Mistake.Miss or Mistake.Beside)
            mark = zone.Center * 2 - mark;
        Report(isTime ? TouchPhase.Ended : TouchPhase.Moved, FingerFor(mark));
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
        if (Mouse is not null)
            app.Input.ReportPointer(thing.ScreenPosition);
        Press(thing.ScreenPosition);
    }

    void Press(Vector2 place)
    {
        pressed = place;
        Report(TouchPhase.Began, place);
    }

    void Report(TouchPhase phase, Vector2 place) =>
        app.Input.Report(Mouse is null ? Finger : InputState.Mouse, phase, place);

    /// <summary>A finger moves the circle from afar.</summary>
    Vector2 FingerFor(Vector3 mark) =>
        grip + (BattingView.ToScreen(mark) - BattingView.ToScreen(Play!.StrikeZone.Area.Center)) * HitCursor.ViewScale;
}

public enum Mistake
{
    None,

    /// <summary>Lets go before the ball is thrown.</summary>
    NoPatience,

    /// <summary>Aims at the other side, and lets go too late.</summary>
    Miss,

    /// <summary>Lets go in time, but aims at the other side.</summary>
    Beside,

    /// <summary>Hits it too early.</summary>
    Foul,
}
