using System.Numerics;
using Engine;

/// <summary>A simulated new player who follows the instructions of the tutorial's coach.</summary>
public sealed class TutorialPlayer(App app)
{
    const int Finger = 1;
    const float SwingAtZ = 2, TooLateZ = -0.5f, FoulZ = 4.7f;

    static readonly Vector2 restingFinger = new(-500, -300);

    TutorialInstruction? current;
    double instructionShownAt;

    TutorialInstruction? lastInstruction;

    Vector2? pressed;
    bool hasMoved;

    MouseBattingBot? mouse;

    /// <summary>Called for each instruction that the player can follow.</summary>
    public Action<TutorialInstruction>? InstructionReceived { get; init; }

    /// <summary>The accuracy with which the player uses the mouse, or null for touch.</summary>
    public BattingAccuracy? Mouse { get; set; }

    /// <summary>Returns how long the player reads an instruction before following it, in seconds.</summary>
    public Func<TutorialInstruction, float> ThinkingTime { get; init; } = static _ => 0;

    public bool IsHolding { get; private set; }

    public SimulatedTutorialMistake Mistake { get; set; }

    /// <summary>The mistakes that the player starts to make when certain instructions appear for the first time.</summary>
    public Dictionary<SysMessageType, SimulatedTutorialMistake> Mistakes { get; init; } = [];

    /// <summary>Mistakes in each exercise. When the coach reacts, the player makes another mistake or does it right.</summary>
    public static Dictionary<SysMessageType, SimulatedTutorialMistake> CommonMistakes => new()
    {
        [SysMessageType.Tutorial00_TouchAim] = SimulatedTutorialMistake.Miss,
        [SysMessageType.Tutorial00_AimAgain] = SimulatedTutorialMistake.None,
        [SysMessageType.Tutorial00_TouchCall] = SimulatedTutorialMistake.TooEarly,
        [SysMessageType.Tutorial00_NotYet] = SimulatedTutorialMistake.Miss,
        [SysMessageType.Tutorial00_Late] = SimulatedTutorialMistake.Foul,
        [SysMessageType.Tutorial00_Early] = SimulatedTutorialMistake.None,
        [SysMessageType.Tutorial00_TouchBoth] = SimulatedTutorialMistake.WrongSide,
        [SysMessageType.Tutorial00_Beside] = SimulatedTutorialMistake.None,
        [SysMessageType.Tutorial00_OutAgain] = SimulatedTutorialMistake.Miss, // only appears after an earlier home run
        [SysMessageType.Tutorial00_OneMore] = SimulatedTutorialMistake.None,
    };

    /// <summary>Returns whether an instruction for the mouse asks for a swing. The pitch was then already requested.</summary>
    public static bool IsOfComingBall(SysMessageType instruction) =>
        instruction is SysMessageType.Tutorial00_14 or SysMessageType.Tutorial00_InDuel;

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
            MouseBattingBot.Nudge();
            return;
        }
        if (Mouse is not null)
            mouse = MouseBattingBot.ContinueBatting(app, Mouse, mouse); // swings at every pitch
        var screen = app.Scenes.Get<TutorialScreen>();
        if (UIManager.Instance.GetCurrentPopup() is not null
            && screen is not { IsReady: true, Instruction.TouchTarget: not null })
        {
            CloseWindow();
        }
        else if (screen is { IsReady: true, Instruction: { } now })
        {
            Follow(screen, now);
        }
        else if (Mouse is null && screen is { Instruction: null } && IsPitchToHit)
        {
            DragAndLetGo(part: 0);
        }
    }

    void Follow(TutorialScreen screen, TutorialInstruction now)
    {
        if (!ReferenceEquals(now, current))
        {
            if (Mistakes.Remove(now.Text, out var next))
                Mistake = next;
            instructionShownAt = app.Time.RealNow;
            InstructionReceived?.Invoke(now);
            if (IsHolding && now.Text is SysMessageType.Tutorial00_HitAgain or SysMessageType.Tutorial00_TouchAim)
            {
                Report(TouchPhase.Ended, restingFinger); // lifts the finger after a missed ball or a restart
                IsHolding = false;
            }
        }
        current = now;
        if (app.Time.RealNow < instructionShownAt + ThinkingTime(now))
            return;
        if (now.IsTimed)
            return;
        instructionShownAt = app.Time.RealNow; // if the click has no effect, the player waits again before the next one
        if (now.Next is not null)
            Press(screen.Bubble.Next);
        else if (now.Highlighted is { } thing)
            Press(thing);
        else if (ReferenceEquals(now, lastInstruction))
            return;
        else if (Mouse is not null)
            ClickOnce(now);
        else
            DragAndLetGo(now.Exercise);
    }

    /// <summary>In the aiming exercise, clicks on the mark. Otherwise, requests a pitch if none was requested yet.</summary>
    void ClickOnce(TutorialInstruction now)
    {
        lastInstruction = now;
        if (IsOfComingBall(now.Text))
            return;
        var zone = Play!.StrikeZone.Area;
        MouseBattingBot.PointAt(now.Exercise == 1 ? zone.FirstCell.ArrivePos + Mouse!.AimError(app.Random) : zone.Center);
        Press(app.Input.Pointer);
    }

    void DragAndLetGo(int part)
    {
        if (!IsHolding)
        {
            Report(TouchPhase.Began, restingFinger);
            (IsHolding, hasMoved) = (true, false);
            return;
        }
        var ball = Play!.Mine.PitchingBall;
        var isThere = ball.IsFlying && ball.Owner.Position.Z <= Mistake switch
        {
            SimulatedTutorialMistake.Miss => TooLateZ,
            SimulatedTutorialMistake.Foul => FoulZ,
            _ => SwingAtZ,
        };
        var isTime = hasMoved && (part == 1 || Mistake == SimulatedTutorialMistake.TooEarly || isThere);
        var zone = Play.StrikeZone.Area;
        var target = part == 1 ? zone.FirstCell.ArrivePos
            : ball.IsFlying ? PitchMarkerPosition.At(ball.Pitch.Arrive, ball.Pitch.Type, ball.Owner.Position)
            : zone.Center;
        if (Mistake is SimulatedTutorialMistake.Miss or SimulatedTutorialMistake.WrongSide)
            target = zone.Center * 2 - target;
        Report(isTime ? TouchPhase.Ended : TouchPhase.Moved, FingerFor(target));
        hasMoved = true;
        IsHolding = !isTime;
        if (isTime)
            lastInstruction = current;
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

    /// <summary>Returns where to put the finger to move the cursor to a point. The cursor isn't under the finger.</summary>
    Vector2 FingerFor(Vector3 target) =>
        restingFinger
            + (BattingCamera.ToScreen(target) - BattingCamera.ToScreen(Play!.StrikeZone.Area.Center)) * HitCursor.ViewScale;
}

public enum SimulatedTutorialMistake
{
    None,

    /// <summary>Releases the finger before the ball is thrown.</summary>
    TooEarly,

    /// <summary>Aims at the wrong side and releases the finger too late.</summary>
    Miss,

    /// <summary>Releases the finger in time, but aims at the wrong side.</summary>
    WrongSide,

    Foul,
}
