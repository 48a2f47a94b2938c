using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// The practice match of the tutorial. The coach explains the ballpark, and the player practises aiming, hitting, and both
/// together. In the end, the player bats until they hit a home run or want to stop.
/// </summary>
public sealed class TutorialMatch : InGameMember
{
    /// <summary>
    /// Time before the coach speaks, in seconds. It is longer after a hit, because the points are shown in the same place.
    /// </summary>
    const float ViewTime = 1, BillTime = 2.2f;

    /// <summary>Maximum time that a pitch waits for the mouse to leave the coach's button, in seconds.</summary>
    const float MouseTime = 2.5f;

    const float AimRoom = 0.22f;

    /// <summary>Raises the hit circle, the strike zone and the mark above the dark background.</summary>
    const int AimRise = 20;

    /// <summary>Diameter of the ring around the skill object, in metres. A larger ring would touch the batter.</summary>
    public const float ToyRing = 11.5f;

    /// <summary>Number of failed attempts after which the player can skip an exercise.</summary>
    const int Patience = 3;

    TutorialScreen screen = null!;
    bool isTurnOver;
    bool isPassed;

    /// <summary>Whether the player has clicked or pressed the key in this turn before the ball was thrown.</summary>
    bool hasHurried;

    /// <summary>Whether the player has already hit a home run in one of the exercises.</summary>
    bool hasHitOut;

    UIInGame Display => App.Scenes.Get<UIInGame>()!;

    bool IsHit => InGame.Batted is { IsFoul: false };

    bool IsThrown => InGame.Mine.PitchingBall.IsFlying || InGame.Mine.Hitter.SwingAniPlay;

    ControlTexts Words => InGame.Operation.Words;

    public void Begin()
    {
        Init();
        InGame.AfterTurn = () => isTurnOver = true;
        PlaceThings();
        Display.OpponentView.Owner.Hide(); // the coach needs this space
        Display.Booster.Owner.Hide();
        Display.SkillIcons.Owner.Hide();
        Display.TopGauge.TimeUI?.Owner.Hide(); // there is no time limit
        Display.TopGauge.CyclingDirectionUI?.Owner.Hide();
        InGame.Screen.Raised = ((Panel)Display.ImpactPoint.Owner).Raised = AimRise;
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
        yield return Look(CameraAngletype.Tutorial13);
        yield return Explain(SysMessageType.Tutorial00_07, Mark(InGame.ZoneMgr.SkillObjectFix, new(12, 12)));
        InGame.ZoneMgr.SkillObjectFix?.PutAway(); // skills only matter in the last exercise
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
        PlaceThings(); // the next text is about these objects
        yield return hasHitOut
            ? ExplainToy(SysMessageType.Tutorial00_OutAgain)
            : Explain(SysMessageType.Tutorial00_17);
        if (!isPassed)
            yield return Do(BatFreely());
        if (InGame.Batted is { IsHomeRun: true })
            yield return ExplainFields();
        var report = new IncreaseTutorialStepReq { CurrentTutorialStep = (int)TutorialStepServer.BatterCardUseEnd };
        MatchResultReporter.Send(report, _ => TellOfPrize());
    }

    IEnumerator<Wait> Aim()
    {
        Display.ImpactPoint.Zone.Alpha = 0; // the player only has to move the circle to the mark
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

    /// <param name="target">
    /// Determines the target of the pitches, which is first the middle of the strike zone and then one of its cells.
    /// </param>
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
                screen.Say(null); // the player should watch the ball now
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
                    words = SysMessageType.Tutorial00_Late; // the player swung after the ball had passed
            });
        }
        yield return ReturnToPlate();
        Rest();
        yield return Wait.Seconds(IsHit ? BillTime : ViewTime);

        // Releasing a finger too early cancels the pitch. An early click doesn't, so the player can still swing.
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

    /// <summary>The text that explains what was wrong with the last swing.</summary>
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
            PlaceThings(); // replaces the objects that were hit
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

    /// <summary>Explains the map of left, centre and right field, which has just marked the player's home run.</summary>
    Wait ExplainFields() => Explain(
        SysMessageType.Tutorial00_Fields,
        Display.TopGauge is { CyclingDirectionUI.Owner: Widget map, TimeUI: { } clock } ? ShowLarge(map, clock) : null);

    /// <summary>Shows the map enlarged below the scores, in place of the clock.</summary>
    /// <returns>The panel that contains the map.</returns>
    public static Widget ShowLarge(Widget map, ClockLabel clock)
    {
        const float size = 2, lower = 64, aroundMap = 18;
        clock.Label.Hide(); // there is no time limit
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

    /// <summary>
    /// Places the skill objects that this ballpark has in a duel, so that the player gets to know them and can hit them.
    /// </summary>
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
        return Wait.For(StartCoroutine(part));
    }

    /// <summary>
    /// Moves the camera and the batter back to the plate. In a match, the next turn does this, but here the coach speaks first.
    /// </summary>
    /// <param name="meanwhile">Called in each frame until the batter stands again.</param>
    Wait ReturnToPlate(Action? meanwhile = null)
    {
        Stage.CameraSet(CameraAngletype.Hitter);
        var hitter = InGame.Mine.Hitter;
        return Wait.For(StartCoroutine(Stand()));

        IEnumerator<Wait> Stand()
        {
            yield return Wait.Until(() => // the swing has to end first
            {
                meanwhile?.Invoke();
                return hitter.HitterState == HitterState.Stand_01;
            });
            hitter.TakeStance();
            yield return Wait.Until(() => !Stage.IsViewChanging); // the next highlight is positioned in the final view
        }
    }

    /// <summary>Returns a text that praises the player, or a neutral one if they have skipped the exercise.</summary>
    SysMessageType Praise(SysMessageType words) => isPassed ? SysMessageType.Tutorial00_GoOn : words;

    /// <summary>Shows a text and waits until the player has read it.</summary>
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

    /// <summary>Shows an exercise and waits until the player starts it. The key starts a pitch, but it can't drag.</summary>
    Wait Await(TutorialInstruction lesson)
    {
        screen.Say(lesson);
        return Wait.Until(() => isPassed || See(TouchPhase.Began) is not null
            || (lesson.Drag is null && InGame.Operation.IsKeyPressed));
    }

    TutorialInstruction Practise(int part, SysMessageType words, int tries = 0) => new(words)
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

    /// <summary>Shows a text about the skill object, which looks small from the plate.</summary>
    Wait ExplainToy(SysMessageType words) => Explain(
        words, Mark(InGame.ZoneMgr.SkillObjectFix, new(ToyRing, ToyRing)), skip: () => isPassed = true, isRound: true);

    /// <summary>Adds an invisible widget in the place where the current view shows an object of the ballpark.</summary>
    /// <param name="size">The size of the object in metres.</param>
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
