/*
 * Lets a simulated learner follow the coach's instructions, and checks their order, the answers to
 * mistakes, and how the tutorial copes with restarts, lost responses and stray input. EnterLobby
 * comes first, and PlayTutorial then runs the learner until a condition holds. Each instruction
 * the learner receives passes through Remember into a list that grows during the whole test, and
 * most conditions search that list or look at the current screen. Tests change the learner's
 * mouse, mistakes or thinking time between two calls of PlayTutorial, or stop the learner and send
 * input themselves.
 */
using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests the tutorial with a simulated player who follows the coach's instructions.</summary>
public sealed class TutorialTests : IDisposable
{
    /// <summary>
    /// The seconds for which the player does nothing at each untimed lesson, to see whether it
    /// stays.
    /// </summary>
    const float Patience = 3;

    /// <summary>
    /// An accurate mouse player. Tests copy it with another delay: a positive one makes the swing
    /// late, and a negative one makes it early.
    /// </summary>
    static readonly BattingAccuracy steady = new(0.005f, 0.01f);

    readonly OnlinePlayer player = new(new() { HasTutorial = true });
    /// <summary>
    /// Holds the texts in the order of their arrival and is not cleared, so a text that has come
    /// once satisfies later searches too.
    /// </summary>
    readonly List<SysMessageType> messages = [];
    readonly TutorialPlayer learner;
    /// <summary>
    /// The learner reads this through a lambda at each use, so a change takes effect in the middle
    /// of a test. It is 0 unless a test sets it.
    /// </summary>
    float thinkingTime;

    /// <summary>
    /// Field initializers run before the constructor, so the player's app exists when the learner
    /// is created from it.
    /// </summary>
    public TutorialTests() => learner = new(player.App) { InstructionReceived = Remember, ThinkingTime = _ => thinkingTime };

    static TutorialScreen? Screen => App.Current.Scenes.Get<TutorialScreen>();

    public void Dispose() => player.Dispose();

    /// <summary>Plays the whole tutorial, and checks that tasks aren't skipped while the player waits.</summary>
    [Theory]
    [InlineData(false, 1600, 900)]
    [InlineData(true, 1024, 768)]
    public void WholeTutorial_CanBeCompletedWithTouchOrMouse(bool hasMouse, int width, int height)
    {
        ((HeadlessPlatform)player.App.Platform).WindowSize = new(width, height);
        // Without a mouse setting, the learner plays by touch.
        if (hasMouse)
            learner.Mouse = steady;
        EnterLobby();
        TutorialInstruction? last = null;
        string? clock = null;
        PlayTutorial(() => player.App.Scenes.Get<LeagueAssignPopupUI>() is not null, () =>
        {
            // Examines a lesson once, when it is fully shown. Lessons about a coming ball are left
            // out, and so are moments when the learner holds a finger or button down, because a
            // pause there would disturb the swing.
            if (Screen is not { IsReady: true, Instruction: { } lesson } || ReferenceEquals(lesson, last) || learner.IsHolding
                || TutorialPlayer.IsOfComingBall(lesson.Text))
            {
                return;
            }
            last = lesson;
            AssertNothingIsCovered();
            if (lesson.Text == SysMessageType.Tutorial00_Fields)
            {
                // A hidden clock is stored as null. The check after the tutorial only rejects a
                // visible clock that has already run down to zero.
                clock = player.App.Scenes.Get<UIInGame>()!.TopGauge.TimeUI!.Label is { IsActiveInTree: true } now
                    ? now.Text : null;
            }

            // Timed lessons go on by themselves, so they can't be expected to stay during the
            // pause below.
            if (lesson.IsTimed)
                return;
            player.Run(Patience);
            var isBatted = player.App.Scenes.Get<InGameController>() is { BattedBall: not null };
            // The learner doesn't act during the pause, so the lesson must be the same object as
            // before. It may only be gone if a ball has been batted; otherwise null is compared
            // with the lesson and the test fails.
            Assert.Same(lesson, Screen?.Instruction ?? (isBatted ? lesson : null));
            var isAtPractice = player.App.Scenes.Get<InGameController>() is not null;
            Assert.True(!isAtPractice || Match.OpponentInfo.IsOpponentExist, "The opponent has left during the lesson.");
        });
        Assert.NotEqual("0:00.00", clock);
        // This message only appears after a practice pitch without a home run.
        messages.Remove(SysMessageType.Tutorial00_OneMore);
        // Remove returns whether the text was found, so this checks that the message comes with a
        // mouse and not with touch. It also takes the message out of the list before the order is
        // compared.
        Assert.Equal(hasMouse, messages.Remove(SysMessageType.Tutorial00_InDuel));
        Assert.True(messages.Remove(SysMessageType.Tutorial00_Fields));
        // The remaining texts must be 21 consecutive values without gaps or repeats. Texts for
        // touch are converted first, so one list serves both kinds of input.
        Assert.Equal(
            Enumerable.Range((int)SysMessageType.Tutorial00_01, 21), messages.Select(text => (int)ToMouseText(text)));

        // The filter limits input to what a lesson allows, so it must be gone when the tutorial is
        // over.
        Assert.Null(player.App.PointerEvents.Filter);
        player.Click(player.App.Scenes.Get<LeagueAssignPopupUI>()!.BtnConfirm);
        player.Play(
            () => LobbyController.Current!.Entry.IsDataCheck, atMost: 30, () => NewPlayerSetup.PressExpectedButton(player.App));
        Assert.Empty(User.RewardBoxes);
    }

    [Fact]
    public void BattingMistakes_AreExplainedAndExerciseCanBeSkipped()
    {
        EnterLobby();
        MakeMistake(SimulatedTutorialMistake.Miss, SysMessageType.Tutorial00_AimAgain);
        MakeMistake(SimulatedTutorialMistake.None, SysMessageType.Tutorial00_TouchCall);
        MakeMistake(SimulatedTutorialMistake.TooEarly, SysMessageType.Tutorial00_NotYet);
        // The same mistake gets another answer here than at the start, because the learner now
        // swings at a pitch instead of practising the aim. The order of these calls matters.
        MakeMistake(SimulatedTutorialMistake.Miss, SysMessageType.Tutorial00_Late);
        MakeMistake(SimulatedTutorialMistake.Foul, SysMessageType.Tutorial00_Early);
        MakeMistake(SimulatedTutorialMistake.None, SysMessageType.Tutorial00_15);
        MakeMistake(SimulatedTutorialMistake.WrongSide, SysMessageType.Tutorial00_Beside);
        PlayTutorial(() => Screen is { IsReady: true, Bubble.Skip.IsActiveInTree: true });
        player.Click(Screen!.Bubble.Skip);
        PlayTutorial(() => messages.Exists(static text => ToMouseText(text) == SysMessageType.Tutorial00_17));

        // Waits for an answer that hasn't come before. As old messages stay in the list, using the
        // same answer twice would end the second wait at once.
        void MakeMistake(SimulatedTutorialMistake mistake, SysMessageType answer)
        {
            learner.Mistake = mistake;
            PlayTutorial(() => messages.Contains(answer));
        }
    }

    /// <summary>The first click starts the pitch, and the second one swings.</summary>
    [Fact]
    public void MistimedSwing_IsExplainedAsTooEarlyOrTooLate()
    {
        EnterLobby();
        learner.Mouse = steady;
        // The delay may only change after this lesson has been reached, so the steps before it are
        // played without mistakes.
        PlayTutorial(() => messages.Contains(SysMessageType.Tutorial00_13));
        // The player must miss the ball. With a smaller error in timing, the player would still hit some balls.
        learner.Mouse = steady with { Delay = 0.25f };
        PlayTutorial(() => messages.Contains(SysMessageType.Tutorial00_Late));
        learner.Mouse = steady with { Delay = -0.25f };
        PlayTutorial(() => messages.Contains(SysMessageType.Tutorial00_Early));
        // That text answers an early swing by touch. A mouse player must get the other
        // explanation.
        Assert.DoesNotContain(SysMessageType.Tutorial00_NotYet, messages);
        learner.Mouse = steady;
        PlayTutorial(() => messages.Contains(SysMessageType.Tutorial00_16));
    }

    /// <summary>The player clicks before the pitch, or after the ball has passed.</summary>
    [Theory]
    [InlineData(false, SysMessageType.Tutorial00_Early)]
    [InlineData(true, SysMessageType.Tutorial00_Late)]
    public void ClickBeforeOrAfterPitch_IsExplainedAsTooEarlyOrTooLate(bool hasPassed, SysMessageType answer)
    {
        EnterLobby();
        learner.Mouse = steady;
        PlayTutorial(() => messages.Contains(SysMessageType.Tutorial00_14));
        // The long delay keeps the learner's own swing out of the way, so the click sent below
        // decides the answer.
        learner.Mouse = steady with { Delay = 10 };
        var ball = player.App.Scenes.Get<InGameController>()!.Mine.PitchingBall;
        // To click after the ball, the test waits for the whole flight and a little longer.
        // Otherwise it clicks at once, before the ball has been thrown.
        if (hasPassed)
        {
            player.Play(() => ball.IsFlying, atMost: 5);
            player.Play(() => !ball.IsFlying, atMost: 5);
            player.Run(seconds: 0.3f);
        }
        Assert.False(ball.IsFlying);
        // Press and release need a frame each, so the game sees both.
        foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            player.App.Input.Report(InputState.Mouse, phase, default);
            player.Run(TestGame.Frame);
        }
        // The lesson is already in the list, so the test waits until the latest entry is a
        // different one.
        PlayTutorial(() => messages[^1] != SysMessageType.Tutorial00_14);
        Assert.Equal(answer, messages[^1]);
    }

    [Fact]
    public void SpaceBar_StartsPitchAndThenSwingsBat()
    {
        EnterLobby();
        learner.Mouse = steady;
        PlayTutorial(() => Screen is { IsReady: true, Instruction.Text: SysMessageType.Tutorial00_13 });
        PressSpace();
        var play = player.App.Scenes.Get<InGameController>()!;
        // The pitcher has begun, but the ball isn't near yet, so the second press counts as an
        // early swing.
        player.Play(() => play.Mine.Pitcher.IsPitchComing, atMost: 5);
        PressSpace();
        player.Play(() => Screen?.Instruction?.Text == SysMessageType.Tutorial00_Early, atMost: 20);
        PressSpace();
        // After the explanation, a third press has started another pitch. This time the test waits
        // until the ball is close to the plate, so the fourth press must swing the bat.
        player.Play(() => play.Mine.PitchingBall is { IsFlying: true } ball && ball.Owner.Position.Z < 2, atMost: 20);
        PressSpace();
        Assert.True(play.Mine.Hitter.SwingAniPlay);

        void PressSpace()
        {
            foreach (var isDown in new[] { true, false })
            {
                player.App.Input.ReportKey(Key.Space, isDown);
                player.Run(TestGame.Frame);
            }
        }
    }

    [Fact]
    public void PlayerHesitatingAfterEarlySwing_CanContinueTutorial()
    {
        EnterLobby();
        learner.Mouse = steady;
        PlayTutorial(() => messages.Contains(SysMessageType.Tutorial00_16));
        // Swings too early once, and then answers with good timing but only after 1.5 seconds of
        // thought. The tutorial must still reach the lesson that follows the batting exercise.
        learner.Mouse = steady with { Delay = -0.25f };
        PlayTutorial(() => messages.Contains(SysMessageType.Tutorial00_Early));
        (learner.Mouse, thinkingTime) = (steady, 1.5f);
        PlayTutorial(() => messages.Exists(static text => ToMouseText(text) == SysMessageType.Tutorial00_17));
    }

    [Fact]
    public void ObjectsOnField_RemainWhileTutorialExplainsThem()
    {
        EnterLobby();
        learner.Mouse = steady;
        PlayTutorial(() => Screen?.Instruction?.Text == SysMessageType.Tutorial00_OutAgain);
        var park = player.App.Scenes.Get<InGameController>()!.ZoneMgr;
        SkillObject[] skillObjects = [park.SkillObjectFix!, park.SkillObjectRandom!];
        // An object ID of 0 means that the place is empty, so both objects must be there before
        // the test tries to remove them.
        Assert.All(skillObjects, static skillObject => Assert.NotEqual(0, skillObject.ObjectId));

        // Tries to clear both objects, and then misses a pitch on purpose to bring up the next
        // message. The objects must still be there while the coach speaks about them.
        Array.ForEach(skillObjects, static skillObject => skillObject.Scuffle());
        learner.Mouse = steady with { Delay = 0.25f };
        PlayTutorial(() => Screen?.Instruction?.Text == SysMessageType.Tutorial00_OneMore);
        Assert.All(skillObjects, static skillObject => Assert.NotEqual(0, skillObject.ObjectId));
        // The highlight must lie on the object's position, converted from the ballpark to the
        // screen, with at most 0.01 of rounding error.
        var away = Screen!.Instruction!.Highlighted!.Position - UIManager.WorldToUIPos(skillObjects[0].Owner.Position);
        Assert.InRange(away.Length(), 0, 0.01f);
    }

    /// <summary>The camera follows a foul ball and then returns to the plate, so the explained object moves on screen.</summary>
    [Fact]
    public void TutorialHighlight_FollowsObjectWhileCameraMoves()
    {
        // The mistake is tied to one lesson and is set before the tutorial starts, so the learner
        // plays the other lessons normally.
        learner.Mistakes[SysMessageType.Tutorial00_OutAgain] = SimulatedTutorialMistake.Foul;
        EnterLobby();
        PlayTutorial(() => Screen?.Instruction?.Text == SysMessageType.Tutorial00_OneMore);
        var play = player.App.Scenes.Get<InGameController>()!;
        // Without a foul, the camera wouldn't have moved as intended, and the comparison below
        // would show nothing.
        Assert.True(play.BattedBall is { IsFoul: true });
        player.Run(seconds: 1);
        var away = Screen!.Instruction!.Highlighted!.Position
            - UIManager.WorldToUIPos(play.ZoneMgr.SkillObjectFix!.Owner.Position);
        Assert.InRange(away.Length(), 0, 0.01f);
    }

    /// <summary>The player needs time to move the cursor from the button to the strike zone before the ball comes.</summary>
    [Fact]
    public void Pitcher_WaitsWhileCursorIsOnTutorialButton()
    {
        EnterLobby();
        learner.Mouse = steady;
        // Which of the two texts appears depends on whether the player already has a home run, so
        // both are accepted.
        PlayTutorial(() => Screen is { IsReady: true, Instruction.Text: var text }
            && text is SysMessageType.Tutorial00_17 or SysMessageType.Tutorial00_OutAgain);
        // The position is stored before the click, because the bubble may change once the button
        // has been used.
        var button = Screen!.Bubble.Next.ScreenPosition;
        player.App.Input.ReportPointer(button);
        foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            player.App.Input.Report(InputState.Mouse, phase, button);
            player.Run(TestGame.Frame);
        }
        // The cursor stays on the button for three seconds without a pitch. As soon as it moves
        // away, the pitcher must begin within two seconds.
        player.Run(seconds: 3);
        var pitcher = player.App.Scenes.Get<InGameController>()!.Mine.Pitcher;
        Assert.False(pitcher.IsPitchComing);
        player.App.Input.ReportPointer(default);
        player.Play(() => pitcher.IsPitchComing, atMost: 2);
    }

    /// <summary>A player who has only clicked through the messages hasn't moved the mouse in the ballpark yet.</summary>
    [Fact]
    public void ClicksWithRestingMouse_AreNotMistakenForTouchInput()
    {
        learner.Mouse = steady;
        EnterLobby();
        // Moves the mouse in the lobby, so the game has seen one before the ballpark opens. After
        // that, the pointer is placed once and only clicks follow.
        for (var x = 0; x < 3; x++)
        {
            player.App.Input.ReportPointer(new(x, 0));
            player.Run(TestGame.Frame);
        }
        PlayTutorial(() => player.App.Scenes.Get<InGameController>() is not null);
        var isDown = false;
        player.App.Input.ReportPointer(default);
        // Presses and releases in turn, one per step, until a lesson appears that has no button to
        // continue. Its text must be the one for the mouse, not the one for touch.
        player.Play(() => Screen is { IsReady: true, Instruction.Next: null }, atMost: 60, () =>
            player.App.Input.Report(InputState.Mouse, (isDown = !isDown) ? TouchPhase.Began : TouchPhase.Ended, default));
        Assert.Equal(SysMessageType.Tutorial00_11, Screen!.Instruction!.Text);
    }

    [Fact]
    public void Tutorial_ResumesAtSameStepAfterRestart()
    {
        EnterLobby();
        // The last step isn't restarted, because the loop ends before it. For the others, the test
        // waits until the server step is reached and the coach is ready in the lobby, and then
        // enters the game from the title screen again.
        for (var step = TutorialStepServer.NickNameChangeEnd; step < TutorialStepServer.AssignRookieEnd; step++)
        {
            PlayTutorial(() =>
                TutorialManager.TutorialStepServer == step && LobbyController.Current is not null && Screen is { IsReady: true });
            EnterLobby();
            Assert.Equal(step, TutorialManager.TutorialStepServer);
        }
        PlayTutorial(() => player.App.Scenes.Get<LeagueAssignPopupUI>() is not null);
    }

    [Fact]
    public void LostServerResponses_DoNotBlockTutorial()
    {
        // The game sends a request at most four times.
        const int sent = 4;
        // Responses are counted for each type of request separately, so losing one type doesn't
        // use up the losses of another.
        var lost = new Dictionary<Type, int>();
        player.Servers.FaultToInject = request =>
        {
            if (request is not (RewardBoxOpenReq or CardEquipReq or IncreaseTutorialStepReq or RewardBoxUnlockReq))
                return null;
            // Responses 1 to 4 of a type are lost, and the fifth arrives. A whole series of
            // attempts thus fails, and the tutorial only goes on if the game asks again later.
            var times = lost[request.GetType()] = lost.GetValueOrDefault(request.GetType()) + 1;
            return times <= sent ? new Server.InjectedFault.ResponseLost() : null;
        };
        EnterLobby();
        PlayTutorial(() => player.App.Scenes.Get<LeagueAssignPopupUI>() is not null);
    }

    [Fact]
    public void Tutorial_ReturnsToHomePageFromOtherPages()
    {
        EnterLobby();
        // Leaves the lobby on the shop page, with another tab than usual selected on the card
        // page, so the tutorial has to find its own way back.
        player.Open<LobbyCardUI>(LobbyPage.Card).Tabs.Select((int)LobbyCardUI.Tab.BallItem);
        LobbyController.Current!.ChangePage(LobbyPage.Shop);
        PlayTutorial(() => messages.Contains(SysMessageType.Tutorial00_05));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void HighlightedBatter_CanStillBeClickedAfterScrolling(bool isDragged)
    {
        EnterLobby();
        // The pause keeps the learner from clicking on the batter before the test takes over.
        thinkingTime = 1;
        PlayTutorial(() => messages.Contains(SysMessageType.Tutorial00_04));
        // The position is stored before scrolling. The later click goes to the same place, so it
        // only works if the batter is still there or has returned.
        var (input, place) = (player.App.Input, Screen!.Instruction!.Highlighted!.ScreenPosition);
        input.ReportPointer(place);
        if (isDragged)
        {
            input.Report(InputState.Mouse, TouchPhase.Began, place);
            player.Run(TestGame.Frame);
            input.ReportPointer(place + new Vector2(0, 500));
            player.Run(TestGame.Frame);
            input.Report(InputState.Mouse, TouchPhase.Ended, place + new Vector2(0, 500));
        }
        else
        {
            input.ReportWheel(-5);
        }
        player.Run(seconds: 2);
        player.Click(place);
        player.Play(() => UIManager.Instance.GetPopupComponent<LobbyCardInfoPopupUI>() is not null);
    }

    /// <summary>Players may click on the large play button while the coach pauses between messages.</summary>
    [Fact]
    public void PlayButton_DoesNothingBetweenTutorialMessages()
    {
        EnterLobby();
        var isDown = false;
        PlayTutorial(() => messages.Contains(SysMessageType.Tutorial00_02), () =>
        {
            var home = LobbyController.Current!.Home;
            // A press only begins while the coach is silent, but it is released at the next step
            // even if a message has appeared by then. Otherwise the finger would stay down on the
            // button.
            if (home is not null && (isDown || Screen is { Instruction: null }))
            {
                isDown = !isDown;
                player.App.Input.Report(
                    2, isDown ? TouchPhase.Began : TouchPhase.Ended, home.Card.StartButton.ScreenPosition);
            }
            // Checked after each step, so a window that opens only briefly is noticed too.
            Assert.Null(UIManager.Instance.GetPopupComponent<LobbyBattlePopupUI>());
        });
    }

    /// <summary>A click anywhere closes the coach's first message, except a click on a window in front of it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ClickOnMessageBox_DoesNotAdvanceTutorial(bool closesAll)
    {
        EnterLobby();
        PlayTutorial(() => Screen is { IsReady: true, Instruction.Text: SysMessageType.Tutorial00_01 });
        // The window either just closes or also clears the other popups through its handler. In
        // both cases, the click must not count for the coach's message behind it.
        UIManager.Instance.CreateDefaultPopup(
            TextOf(SysMessageType.Network_Reconnecting), DefaultPopupUI.ButtonType.OK,
            closesAll ? UIManager.Instance.ClearPopup : null);
        player.Run(seconds: 1);
        player.Click(UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!.OKBtn);
        player.Run(seconds: 1);
        Assert.Equal(0, UIManager.Instance.GetPopupCount());
        Assert.Equal(SysMessageType.Tutorial00_01, Screen!.Instruction?.Text);
    }

    [Fact]
    public void ClosingAnnouncement_DoesNotAdvanceTutorial()
    {
        EnterLobby();
        PlayTutorial(() => Screen is { IsReady: true, Instruction.Text: SysMessageType.Tutorial00_01 });
        var notice = player.App.Scenes.GetTemplate(UINotice.Path).Create<UINotice>(UIManager.Instance.EffectTopPanel);
        notice.SetNotice(new() { Seq = 1, Type = BannerType.Normal, Title = "Sunday", Message = "There is a fair." });
        player.Play(() => notice.OffBtn.IsActiveInTree);
        player.Click(notice.OffBtn);
        player.Run(seconds: 1);
        // The notice must really have closed, or the unchanged message would prove nothing about
        // the click.
        Assert.Equal(UINotice.NoticeState.Hide, notice.State);
        Assert.Equal(SysMessageType.Tutorial00_01, Screen!.Instruction?.Text);
    }

    /// <summary>Checks that the speech bubble covers neither the explained widget nor the hand or the pitch's name.</summary>
    void AssertNothingIsCovered()
    {
        var (bubble, hand) = (AreaOf(Screen!.Bubble.Back), Screen.Highlight.Hand);
        // A missing or hidden widget is null here, and OfType leaves it out of the loop.
        Widget?[] seen =
            [
                Screen.Instruction!.Highlighted, hand.IsActiveInTree ? hand : null,
                player.App.Scenes.Get<UIInGame>()?.ImpactPoint.BallInfo,
            ];
        foreach (var widget in seen.OfType<Widget>())
        {
            var (low, high) = AreaOf(widget);
            // Two areas overlap only if they do so in both directions. Touching edges are allowed:
            // a bubble from 0 to 4 doesn't cover a widget from 4 to 6.
            Assert.False(
                low.X < bubble.High.X && high.X > bubble.Low.X && low.Y < bubble.High.Y && high.Y > bubble.Low.Y,
                $"The words of {Screen.Instruction.Text} cover {widget.Name}.");
        }
    }

    /// <summary>
    /// The box gives two opposite corners, which may change sides when converted to world
    /// positions. They are therefore sorted for each axis: (5, 1) and (2, 3) become (2, 1) and (5,
    /// 3).
    /// </summary>
    static (Vector3 Low, Vector3 High) AreaOf(Widget widget)
    {
        var box = widget.Box;
        var (one, other) = (widget.ToWorld(new(box.X, box.Y, 0)), widget.ToWorld(new(box.Z, box.W, 0)));
        return (Vector3.Min(one, other), Vector3.Max(one, other));
    }

    /// <summary>
    /// The heading is added before the text, so the last entry is the text of the current lesson.
    /// The tests that look at the latest message rely on this order.
    /// </summary>
    void Remember(TutorialInstruction lesson)
    {
        if (lesson.Heading != SysMessageType.None)
            messages.Add(lesson.Heading);
        messages.Add(lesson.Text);
    }

    /// <summary>Converts texts for touch input, or for players who already have a home run, to the usual texts.</summary>
    static SysMessageType ToMouseText(SysMessageType text) => text switch
    {
        SysMessageType.Tutorial00_TouchAim => SysMessageType.Tutorial00_11,
        SysMessageType.Tutorial00_TouchCall => SysMessageType.Tutorial00_13,
        SysMessageType.Tutorial00_TouchSwing => SysMessageType.Tutorial00_14,
        SysMessageType.Tutorial00_TouchBoth => SysMessageType.Tutorial00_16,
        SysMessageType.Tutorial00_OutAgain => SysMessageType.Tutorial00_17,
        _ => text,
    };

    /// <summary>
    /// The given action runs before the learner acts, so a test can examine a new lesson before it
    /// is answered. It runs at each step, not just once.
    /// </summary>
    void PlayTutorial(Func<bool> until, Action? first = null) => player.Play(until, atMost: 900, () =>
    {
        first?.Invoke();
        learner.Act();
    });

    /// <summary>
    /// Starts from the title screen, so calling it again in the same test acts as a restart of the
    /// game. The buttons a new player has to press on the way are pressed until the lobby is open.
    /// </summary>
    void EnterLobby()
    {
        player.OpenTitleScreen();
        player.Play(() => LobbyController.Current is not null, atMost: 30, () => NewPlayerSetup.PressExpectedButton(player.App));
        player.App.SetService(GameFiles.MatchTables);
    }
}
