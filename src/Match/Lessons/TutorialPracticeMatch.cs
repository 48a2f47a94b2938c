using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// The practice match of the tutorial. The coach explains the ballpark, and the player practises aiming, hitting, and both
/// together. In the end, the player bats until they hit a home run or want to stop.
/// </summary>
public sealed class TutorialPracticeMatch : InGameMember
{
    /// <summary>Time before the coach speaks, in seconds. It is longer after a hit, because the points are shown first.</summary>
    const float ViewTime = 1, ViewTimeAfterHit = 2.2f;

    /// <summary>Maximum time to wait until the mouse pointer has left the coach's panel, in seconds.</summary>
    const float MouseTime = 2.5f;

    const float AimTolerance = 0.22f;

    /// <summary>Depth that puts the aiming circle and the strike zone in front of the tutorial's dark background.</summary>
    const int AimDepth = 20;

    /// <summary>Diameter of the ring that highlights an object in the ballpark, in metres.</summary>
    public const float SkillObjectRing = 11.5f;

    const int AttemptsBeforeSkip = 3;

    TutorialScreen screen = null!;
    bool isTurnOver;
    bool isPassed;

    /// <summary>Whether the player has clicked or pressed the space bar in this turn before the ball was thrown.</summary>
    bool hasClickedEarly;

    bool hasHitHomeRun;

    UIInGame Display => App.Scenes.Get<UIInGame>()!;

    bool IsHit => InGame.BattedBall is { IsFoul: false };

    bool IsThrown => InGame.Mine.PitchingBall.IsFlying || InGame.Mine.Hitter.SwingAniPlay;

    ControlInstructions Words => InGame.Operation.Instructions;

    public void Begin()
    {
        Init();
        InGame.AfterTurn = () => isTurnOver = true;
        PlaceSkillObjects();
        Display.OpponentView.Owner.Hide();
        Display.Booster.Owner.Hide();
        Display.SkillIcons.Owner.Hide();
        Display.TopGauge.TimeUI?.Owner.Hide();
        Display.TopGauge.CyclingDirectionUI?.Owner.Hide();
        InGame.Screen.DepthOffset = ((Panel)Display.ImpactPoint.Owner).DepthOffset = AimDepth;
        screen = TutorialScreen.Open(isInPlay: true);
        StartCoroutine(Teach());
    }

    protected override void OnHidden()
    {
        if (screen.Alive())
            screen.Owner.Destroy();
    }

    IEnumerator<Wait> Teach()
    {
        yield return Wait.Until(static () => ScreenFadeManager.Instance.IsFadeEnd);
        Stage.CameraSet(CameraAngletype.Tutorial13);
        yield return Explain(SysMessageType.Tutorial00_07, Mark(InGame.ZoneMgr.SkillObjectFix, new(12, 12)));
        InGame.ZoneMgr.SkillObjectFix?.Remove();
        Stage.CameraSet(CameraAngletype.Tutorial14);
        yield return Explain(SysMessageType.Tutorial00_08, Mark(InGame.ZoneMgr.SkillObjectRandom, new(23, 12)));
        InGame.ZoneMgr.SkillObjectRandom?.Remove();
        Stage.CameraSet(CameraAngletype.Hitter);
        yield return Explain(SysMessageType.Tutorial00_09, (Display.TopGauge as TopGaugePVP)?.Bar);
        yield return Do(Aim());
        yield return Do(Hit(2, TutorialDetailStep.MoveHit, Words.Call, Words.Swing, Praise(SysMessageType.Tutorial00_12)));
        yield return Explain(Praise(SysMessageType.Tutorial00_15));
        yield return Do(Hit(3, TutorialDetailStep.BattingPracticeContinue, Words.CallAside, Words.SwingAside));
        isPassed = false;
        PlaceSkillObjects();
        yield return hasHitHomeRun
            ? ExplainSkillObject(SysMessageType.Tutorial00_OutAgain)
            : Explain(SysMessageType.Tutorial00_17, isTimed: false);
        if (!isPassed)
            yield return Do(BatFreely());
        if (InGame.BattedBall is { IsHomeRun: true })
            yield return ExplainFields();
        var report = new IncreaseTutorialStepReq { CurrentTutorialStep = (int)TutorialStepServer.BatterCardUseEnd };
        MatchResultReporter.Send(report, _ => ExplainReward());
    }

    IEnumerator<Wait> Aim()
    {
        Display.ImpactPoint.Zone.Alpha = 0;
        Display.TopGauge.Owner.Hide();
        var (message, heading) = (Words.Aim, SysMessageType.Tutorial00_10);
        for (var tries = 0; !isPassed; tries++)
        {
            InGame.HitCursor.SetActiveHitCur(true);
            UiInGame.ShowTutorialBallPoint();
            InGame.Operation.StartOperation();
            yield return WaitForStart(Practise(1, message, tries) with
            {
                Heading = heading,
                Drag = (InGame.HitCursor.Circle, Display.ImpactPoint.BallPoint),
            });
            screen.Highlight.HideHints();
            yield return Wait.Until(() => isPassed || FindTouch(TouchPhase.Ended) is not null);
            var offset = InGame.HitCursor.Position - InGame.StrikeZone.Area.FirstCell.ArrivePos;
            if (new Vector2(offset.X, offset.Y).Length() <= AimTolerance)
                break;
            (message, heading) = (SysMessageType.Tutorial00_AimAgain, SysMessageType.None);
        }
        Display.ImpactPoint.Zone.Alpha = 1;
        Display.TopGauge.Owner.Show();
        EndExercise();
    }

    /// <param name="target">Determines which part of the strike zone the pitches go to.</param>
    IEnumerator<Wait> Hit(
        int part, TutorialDetailStep target, SysMessageType call, SysMessageType swing,
        SysMessageType praise = SysMessageType.None)
    {
        TutorialManager.TutorialDetailStep = target;
        InGame.HitCursor.IsLocked = target == TutorialDetailStep.MoveHit;
        var message = call;
        for (var tries = 0; !isPassed; tries++)
        {
            InGame.HitCursor.SetActiveHitCur(true);
            yield return WaitForStart(
                Practise(part, message, tries) with { Heading = tries == 0 ? praise : SysMessageType.None });
            if (isPassed)
                break;
            if (swing != message)
                screen.ShowInstruction(Practise(part, swing));
            screen.Highlight.HideHints();
            isTurnOver = hasClickedEarly = false;
            InGame.OnMyTurnStart();
            yield return Wait.Until(() => isTurnOver || InGame.BattedBall is not null || IsTooSoon());
            if (InGame.BattedBall is not null)
            {
                screen.ShowInstruction(null);
                yield return Wait.Until(() => isTurnOver);
                hasHitHomeRun |= InGame.BattedBall is { IsHomeRun: true };
            }
            if (!isTurnOver)
                InGame.StopTurn();
            else if (IsHit)
                break;
            message = isTurnOver ? Mistake : SysMessageType.Tutorial00_NotYet;
            var hasPassed = isTurnOver && !InGame.Mine.Hitter.SwingAniPlay;
            yield return ReturnToPlate(meanwhile: () =>
            {
                if (hasPassed && IsSwing())
                    message = SysMessageType.Tutorial00_Late;
            });
        }
        yield return ReturnToPlate();
        EndExercise();
        yield return Wait.Seconds(IsHit ? ViewTimeAfterHit : ViewTime);

        // Returns whether the player has released a finger before the ball was thrown. This cancels the pitch.
        bool IsTooSoon()
        {
            if (IsThrown)
                return false;
            hasClickedEarly |= IsClick();
            return FindTouch(TouchPhase.Ended) is { IsMouse: false };
        }

        bool IsSwing() => IsClick() || FindTouch(TouchPhase.Ended) is { IsMouse: false };

        bool IsClick() => InGame.Operation.IsSpacePressed || FindTouch(TouchPhase.Began) is { IsMouse: true };
    }

    SysMessageType Mistake =>
        !InGame.Mine.Hitter.SwingAniPlay && hasClickedEarly ? SysMessageType.Tutorial00_Early
        : !InGame.Mine.Hitter.SwingAniPlay ? SysMessageType.Tutorial00_HitAgain
        : InGame.Swing.AimError != AimErrorDirection.None ? SysMessageType.Tutorial00_Beside
        : InGame.Swing.TimingGauge < 0 ? SysMessageType.Tutorial00_Early
        : SysMessageType.Tutorial00_Late;

    IEnumerator<Wait> BatFreely()
    {
        TutorialManager.TutorialDetailStep = TutorialDetailStep.BattingPracticeOver;
        while (!isPassed)
        {
            isTurnOver = false;
            yield return WaitForMouse();
            InGame.OnMyTurnStart();
            yield return Wait.Until(() => isTurnOver);
            InGame.HitCursor.SetActiveHitCur(false);
            yield return Wait.Seconds(ViewTime);
            yield return ReturnToPlate();
            if (IsHit)
                yield return Wait.Seconds(ViewTimeAfterHit);
            if (InGame.BattedBall is { IsHomeRun: true })
                break;
            PlaceSkillObjects();
            yield return ExplainSkillObject(SysMessageType.Tutorial00_OneMore);
        }
        EndExercise();
    }

    Wait WaitForMouse()
    {
        var latest = App.Time.RealNow + MouseTime;
        return Wait.Until(() =>
            !InGame.Operation.IsMouseAiming || App.Time.RealNow >= latest || !screen.Bubble.Back.Covers(App.Input.Pointer));
    }

    Wait ExplainFields() => Explain(
        SysMessageType.Tutorial00_Fields,
        Display.TopGauge is { CyclingDirectionUI.Owner: Widget map, TimeUI: { } clock } ? ShowLarge(map, clock) : null);

    /// <summary>Shows the map of the player's home runs enlarged below the scores, in place of the clock.</summary>
    /// <returns>Returns the panel that contains the map.</returns>
    public static Widget ShowLarge(Widget map, CountdownLabel clock)
    {
        const float size = 2, lower = 64, aroundMap = 18;
        clock.Label.Hide();
        clock.Back.Size = map.Size + new Vector2(aroundMap);
        clock.Owner.LocalScale = new Vector3(size);
        clock.Owner.LocalPosition -= new Vector3(0, lower, 0);
        map.LocalPosition = default;
        map.Show();
        clock.Owner.Show();
        return clock.Back;
    }

    void ExplainReward()
    {
        var message = isPassed ? SysMessageType.Tutorial00_BoxAnyway : SysMessageType.Tutorial00_18;
        screen.ShowInstruction(new(message) { Next = TutorialManager.GoToLobby, IsTimed = true, Exercise = 4 });
    }

    /// <summary>Places the objects that contain a skill. The coach explains them before the player can hit them.</summary>
    void PlaceSkillObjects()
    {
        if (Match.SelectBaseballStadium is not { } park)
            return;
        InGame.ZoneMgr.MakeSkillObject(new() { Type = SkillObjectType.Fixed, ObjectId = 1, SkillId = park.SkillitemFix });
        InGame.ZoneMgr.MakeSkillObject(new() { Type = SkillObjectType.Random, ObjectId = 2, SkillId = park.SkillitemRandom01 });
    }

    Wait Do(IEnumerator<Wait> part)
    {
        isPassed = false;
        return Wait.For(StartCoroutine(part));
    }

    /// <summary>Moves the camera back to the plate and waits until the batter is ready for the next pitch.</summary>
    /// <param name="meanwhile">Called in each frame until the batter is back in the batting stance.</param>
    Wait ReturnToPlate(Action? meanwhile = null)
    {
        Stage.CameraSet(CameraAngletype.Hitter);
        var hitter = InGame.Mine.Hitter;
        return Wait.For(StartCoroutine(Stand()));

        IEnumerator<Wait> Stand()
        {
            yield return Wait.Until(() =>
            {
                meanwhile?.Invoke();
                return hitter.HitterState == HitterState.Stand_01;
            });
            hitter.TakeStance();
            yield return Wait.Until(() => !Stage.IsViewChanging);
        }
    }

    /// <summary>Returns a text that praises the player, or a neutral one if they have skipped the exercise.</summary>
    SysMessageType Praise(SysMessageType message) => isPassed ? SysMessageType.Tutorial00_GoOn : message;

    Wait Explain(
        SysMessageType message, Widget? widget = null, Action? skip = null, bool isRound = false, bool isTimed = true)
    {
        var isRead = false;
        Display.UiScoreTexts.Clear();
        screen.ShowInstruction(new(message)
        {
            Highlighted = widget,
            IsRound = isRound,
            Next = () => isRead = true,
            IsTimed = isTimed,
            Skip = skip is null ? null : () =>
            {
                skip();
                isRead = true;
            },
        });
        return Wait.Until(() => isRead);
    }

    /// <summary>Shows an exercise and waits until the player starts or skips it.</summary>
    Wait WaitForStart(TutorialInstruction instruction)
    {
        screen.ShowInstruction(instruction);
        return Wait.Until(() => isPassed || FindTouch(TouchPhase.Began) is not null
            || (instruction.Drag is null && InGame.Operation.IsSpacePressed));
    }

    TutorialInstruction Practise(int part, SysMessageType message, int tries = 0) => new(message)
    {
        Exercise = part,
        TouchTarget = InGame.Operation.Owner,
        Skip = tries >= AttemptsBeforeSkip ? () => isPassed = true : null,
    };

    Touch? FindTouch(TouchPhase phase)
    {
        foreach (var touch in App.Input.Touches)
        {
            if (touch.Phase == phase && touch.Target == InGame.Operation.TouchDrag)
                return touch;
        }
        return null;
    }

    void EndExercise()
    {
        InGame.HitCursor.IsLocked = false;
        InGame.HitCursor.SetActiveHitCur(false);
        UiInGame.HideBallPoint();
        screen.ShowInstruction(null);
    }

    Wait ExplainSkillObject(SysMessageType message) => Explain(
        message, Mark(InGame.ZoneMgr.SkillObjectFix, new(SkillObjectRing, SkillObjectRing)), skip: () => isPassed = true,
        isRound: true, isTimed: false);

    Widget? Mark(HittableObject? target, Vector2 metres) => target is null
        ? null
        : (Widget)screen.Owner.Group("Mark").Attach(new HittableObjectFollower { Target = target, Metres = metres }).Owner;
}
