using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// The first practice. The coach shows the park, then the player aims, hits, and does both, each as often as they need, and at
/// last bats until a ball flies out or they have had enough.
/// </summary>
public sealed class PlayLessons : InGameMember
{
    /// <summary>Before the coach speaks. What a hit has brought stands where the coach does, and takes longer to read.</summary>
    const float ViewTime = 1, BillTime = 2.2f;

    /// <summary>A mouse that lies on the coach's button needs a moment to come back. Then the pitch comes all the same.</summary>
    const float MouseTime = 2.5f;

    const float AimRoom = 0.22f;

    /// <summary>Lifts circle, zone and mark out of the coach's shade.</summary>
    const int AimRise = 20;

    /// <summary>In metres: as wide as the toy, and clear of the batter.</summary>
    public const float ToyRing = 11.5f;

    /// <summary>Players who fail this often may go on without it.</summary>
    const int Patience = 3;

    LessonScreen screen = null!;
    bool isTurnOver;
    bool isPassed;

    /// <summary>In this turn the player has clicked, or pressed the key, before the ball was thrown.</summary>
    bool hasHurried;

    /// <summary>The player has hit a home run before anybody asked for one.</summary>
    bool hasHitOut;

    UIInGame Display => App.Scenes.Get<UIInGame>()!;

    bool IsHit => InGame.Batted is { IsFoul: false };

    bool IsThrown => InGame.Mine.PitchingBall.IsFlying || InGame.Mine.Hitter.SwingAniPlay;

    HandWords Words => InGame.Operation.Words;

    public void Begin()
    {
        Init();
        InGame.AfterTurn = () => isTurnOver = true;
        PlaceThings();
        Display.OpponentView.Owner.Hide(); // the coach stands there
        Display.Booster.Owner.Hide();
        Display.SkillIcons.Owner.Hide();
        Display.TopGauge.TimeUI?.Owner.Hide(); // there is no hurry
        Display.TopGauge.CyclingDirectionUI?.Owner.Hide();
        InGame.Screen.Raised = ((Panel)Display.ImpactPoint.Owner).Raised = AimRise;
        screen = LessonScreen.Open(isInPlay: true);
        StartRoutine(Teach());
    }

    protected override void OnHidden()
    {
        if (screen.Alive())
            screen.Owner.Destroy();
    }

    IEnumerator<Wait> Teach()
    {
        yield return Look(CameraAngletype.Tutorial13);
        yield return Explain(SysMessageType.Tutorial00_07, Mark(InGame.ZoneMgr.SkillObjectFix, new(12, 12)));
        InGame.ZoneMgr.SkillObjectFix?.PutAway(); // until they bat freely, only their own hands matter
        yield return Look(CameraAngletype.Tutorial14);
        yield return Explain(SysMessageType.Tutorial00_08, Mark(InGame.ZoneMgr.SkillObjectRandom, new(23, 12)));
        InGame.ZoneMgr.SkillObjectRandom?.PutAway();
        yield return Look(CameraAngletype.Hitter);
        yield return Explain(SysMessageType.Tutorial00_09, (Display.TopGauge as TopGaugePVP)?.Bar);
        yield return Explain(SysMessageType.Tutorial00_10);
        yield return Do(Aim());
        yield return Explain(Praise(SysMessageType.Tutorial00_12));
        yield return Do(Hit(2, TutorialDetailStep.MoveHit, Words.Call, Words.Swing));
        yield return Explain(Praise(SysMessageType.Tutorial00_15));
        yield return Do(Hit(3, TutorialDetailStep.BattingPracticeContinue, Words.CallAside, Words.SwingAside));
        isPassed = false;
        PlaceThings(); // they are spoken of
        yield return hasHitOut
            ? ExplainToy(SysMessageType.Tutorial00_OutAgain)
            : Explain(SysMessageType.Tutorial00_17);
        if (!isPassed)
            yield return Do(BatFreely());
        if (InGame.Batted is { IsHomeRun: true })
            yield return ExplainFields();
        var report = new IncreaseTutorialStepReq { CurrentTutorialStep = (int)TutorialStepServer.BatterCardUseEnd };
        PlayReport.Send(report, _ => TellOfPrize());
    }

    IEnumerator<Wait> Aim()
    {
        Display.ImpactPoint.Zone.Alpha = 0; // one thing at a time: the circle has to come to the mark
        Display.TopGauge.Owner.Hide();
        var words = Words.Aim;
        for (var tries = 0; !isPassed; tries++)
        {
            InGame.HitCursor.SetActiveHitCur(true);
            UiInGame.ShowTutorialBallPoint();
            InGame.Operation.StartOperation();
            yield return Await(Practise(1, words, tries) with
            {
                Drag = (InGame.HitCursor.Circle, Display.ImpactPoint.BallPoint),
            });
            screen.Pointer.Rest();
            yield return Wait.Until(() => isPassed || See(TouchPhase.Ended) is not null);
            var way = InGame.HitCursor.Position - InGame.StrikeZone.Area.FirstCell.ArrivePos;
            if (new Vector2(way.X, way.Y).Length() <= AimRoom)
                break;
            words = SysMessageType.Tutorial00_AimAgain;
        }
        Display.ImpactPoint.Zone.Alpha = 1;
        Display.TopGauge.Owner.Show();
        Rest();
    }

    /// <param name="target">The pitcher throws by it: into the middle first, then aside.</param>
    IEnumerator<Wait> Hit(int part, TutorialDetailStep target, SysMessageType call, SysMessageType swing)
    {
        TutorialManager.TutorialDetailStep = target;
        InGame.HitCursor.IsHeld = target == TutorialDetailStep.MoveHit;
        var words = call;
        for (var tries = 0; !isPassed; tries++)
        {
            InGame.HitCursor.SetActiveHitCur(true);
            yield return Await(Practise(part, words, tries));
            if (isPassed)
                break;
            if (swing != words)
                screen.Say(Practise(part, swing));
            screen.Pointer.Rest();
            isTurnOver = hasHurried = false;
            InGame.OnMyTurnStart();
            yield return Wait.Until(() => isTurnOver || InGame.Batted is not null || IsTooSoon());
            if (InGame.Batted is not null)
            {
                screen.Say(null); // nothing to read while the ball flies
                yield return Wait.Until(() => isTurnOver);
                hasHitOut |= InGame.Batted is { IsHomeRun: true };
            }
            if (!isTurnOver)
                InGame.StopTurn();
            else if (IsHit)
                break;
            words = isTurnOver ? Mistake : SysMessageType.Tutorial00_NotYet;
            var hasPassed = isTurnOver && !InGame.Mine.Hitter.SwingAniPlay;
            yield return ReturnToPlate(meanwhile: () =>
            {
                if (hasPassed && IsSwing())
                    words = SysMessageType.Tutorial00_Late; // they had waited to see it at the plate
            });
        }
        yield return ReturnToPlate();
        Rest();
        yield return Wait.Seconds(IsHit ? BillTime : ViewTime);

        // A finger that lets go has to call again. A click costs nothing: they may still swing.
        bool IsTooSoon()
        {
            if (IsThrown)
                return false;
            hasHurried |= IsClick();
            return See(TouchPhase.Ended) is { IsMouse: false };
        }

        bool IsSwing() => IsClick() || See(TouchPhase.Ended) is { IsMouse: false };

        bool IsClick() => InGame.Operation.IsKeyPressed || See(TouchPhase.Began) is { IsMouse: true };
    }

    /// <summary>What was wrong with the last ball, and what is to be done better.</summary>
    SysMessageType Mistake =>
        !InGame.Mine.Hitter.SwingAniPlay && hasHurried ? SysMessageType.Tutorial00_Early
        : !InGame.Mine.Hitter.SwingAniPlay ? SysMessageType.Tutorial00_HitAgain
        : InGame.Swing.AimError != AimError.None ? SysMessageType.Tutorial00_Beside
        : InGame.Swing.TimingGauge < 0 ? SysMessageType.Tutorial00_Early
        : SysMessageType.Tutorial00_Late;

    IEnumerator<Wait> BatFreely()
    {
        TutorialManager.TutorialDetailStep = TutorialDetailStep.BattingPracticeOver;
        while (!isPassed)
        {
            isTurnOver = false;
            yield return AwaitMouse();
            InGame.OnMyTurnStart();
            yield return Wait.Until(() => isTurnOver);
            InGame.HitCursor.SetActiveHitCur(false);
            yield return Wait.Seconds(ViewTime);
            yield return ReturnToPlate();
            if (IsHit)
                yield return Wait.Seconds(BillTime);
            if (InGame.Batted is { IsHomeRun: true })
                break;
            PlaceThings(); // those that they have struck come back
            yield return ExplainToy(SysMessageType.Tutorial00_OneMore);
        }
        Rest();
    }

    Wait AwaitMouse()
    {
        var latest = App.Time.RealNow + MouseTime;
        return Wait.Until(() =>
            !InGame.Operation.HasMouse || App.Time.RealNow >= latest || !screen.Speech.Back.Covers(App.Input.Pointer));
    }

    /// <summary>The small map beside the clock has just marked where their home run went.</summary>
    Wait ExplainFields() => Explain(
        SysMessageType.Tutorial00_Fields,
        Display.TopGauge is { CyclingDirectionUI.Owner: Widget map, TimeUI: { } clock } ? ShowLarge(map, clock) : null);

    /// <summary>Nothing else stands on the clock's plate, which hangs large below the scores.</summary>
    /// <returns>The plate.</returns>
    public static Widget ShowLarge(Widget map, ClockLabel clock)
    {
        const float size = 2, lower = 64, aroundMap = 18;
        clock.Label.Hide(); // no time is running
        clock.Back.Size = map.Size + new Vector2(aroundMap);
        clock.Owner.LocalScale = new Vector3(size);
        clock.Owner.LocalPosition -= new Vector3(0, lower, 0);
        map.LocalPosition = default;
        map.Show();
        clock.Owner.Show();
        return clock.Back;
    }

    void TellOfPrize()
    {
        var words = isPassed ? SysMessageType.Tutorial00_BoxAnyway : SysMessageType.Tutorial00_18;
        screen.Say(new(words) { Next = TutorialManager.GoToLobby, Part = 4 });
    }

    /// <summary>What the park hides in a duel stands here too, so that it can be shown, and struck.</summary>
    void PlaceThings()
    {
        if (Match.SelectBaseballStadium is not { } park)
            return;
        InGame.ZoneMgr.MakeSkillObject(new() { Type = SkillObjectType.Fixed, ObjectId = 1, SkillId = park.SkillitemFix });
        InGame.ZoneMgr.MakeSkillObject(new() { Type = SkillObjectType.Random, ObjectId = 2, SkillId = park.SkillitemRandom01 });
    }

    Wait Look(CameraAngletype angle)
    {
        Stage.CameraSet(angle);
        return Wait.Seconds(ViewTime);
    }

    Wait Do(IEnumerator<Wait> part)
    {
        isPassed = false;
        return Wait.For(StartRoutine(part));
    }

    /// <summary>In a match the next turn does this, but here the coach speaks first.</summary>
    /// <param name="meanwhile">Asked in each frame until the batter stands again.</param>
    Wait ReturnToPlate(Action? meanwhile = null)
    {
        Stage.CameraSet(CameraAngletype.Hitter);
        var hitter = InGame.Mine.Hitter;
        return Wait.For(StartRoutine(Stand()));

        IEnumerator<Wait> Stand()
        {
            yield return Wait.Until(() => // the swing ends first
            {
                meanwhile?.Invoke();
                return hitter.HitterState == HitterState.Stand_01;
            });
            hitter.TakeStance();
            yield return Wait.Until(() => !Stage.IsViewChanging); // what is marked next has its place in the view
        }
    }

    /// <summary>Players who went on without doing it hear no praise for it.</summary>
    SysMessageType Praise(SysMessageType words) => isPassed ? SysMessageType.Tutorial00_GoOn : words;

    /// <summary>Until the player has read it.</summary>
    Wait Explain(SysMessageType words, Widget? thing = null, Action? skip = null, bool isRound = false)
    {
        var isRead = false;
        Display.UiScoreTexts.Clear();
        screen.Say(new(words)
        {
            Thing = thing,
            IsRound = isRound,
            Next = () => isRead = true,
            Skip = skip is null ? null : () =>
            {
                skip();
                isRead = true;
            },
        });
        return Wait.Until(() => isRead);
    }

    /// <summary>Until the player begins. A key calls the pitcher, too, but drags nothing.</summary>
    Wait Await(Lesson lesson)
    {
        screen.Say(lesson);
        return Wait.Until(() => isPassed || See(TouchPhase.Began) is not null
            || (lesson.Drag is null && InGame.Operation.IsKeyPressed));
    }

    Lesson Practise(int part, SysMessageType words, int tries = 0) => new(words)
    {
        Part = part,
        Open = InGame.Operation.Owner,
        Skip = tries >= Patience ? () => isPassed = true : null,
    };

    Touch? See(TouchPhase phase)
    {
        foreach (var touch in App.Input.Touches)
        {
            if (touch.Phase == phase && touch.Target == InGame.Operation.TouchDrag)
                return touch;
        }
        return null;
    }

    void Rest()
    {
        InGame.HitCursor.IsHeld = false;
        InGame.HitCursor.SetActiveHitCur(false);
        UiInGame.HideBallPoint();
        screen.Say(null);
    }

    /// <summary>Small and far away, as it is seen from the plate.</summary>
    Wait ExplainToy(SysMessageType words) => Explain(
        words, Mark(InGame.ZoneMgr.SkillObjectFix, new(ToyRing, ToyRing)), skip: () => isPassed = true, isRound: true);

    /// <summary>A place on the screen for something in the park, as the current view shows it.</summary>
    /// <param name="size">In metres.</param>
    Widget? Mark(FieldObject? thing, Vector2 size)
    {
        if (thing is null)
            return null;
        var (middle, half) = (thing.Owner.Position, new Vector3(size / 2, 0));
        var mark = screen.Owner.Group("Mark");
        var low = mark.ToLocal(UIManager.WorldToUIPos(middle - half));
        var high = mark.ToLocal(UIManager.WorldToUIPos(middle + half));
        mark.Size = new(high.X - low.X, high.Y - low.Y);
        mark.Position = UIManager.WorldToUIPos(middle);
        return mark;
    }
}
