using System.Numerics;
using Engine;
using Swingvale;

public sealed class DuelHudTests
{
    [Theory]
    [InlineData(GameMode.PVP, IngameState.GameResult)]
    [InlineData(GameMode.Single, IngameState.MatchOver)]
    public void MatchWithHud_CanBePlayedToTheEnd(GameMode mode, IngameState end)
    {
        using var match = new HeadlessMatch(mode);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.Play(new(match.Controller), () => match.Controller.State == end);
        match.App.Run(seconds: 3);
        Assert.Equal(1, match.App.Time.Scale);
        if (display.TopGauge is TopGaugePVP duel)
        {
            Assert.Equal($"{match.Match.MyInfo.Score:n0}", duel.MyScore.Text);
            Assert.Equal(TopGaugePVP.GetWidth(match.Match.MyInfo.Score, match.Match.TotalScore), duel.MyGauge.Width, 1f);
        }
    }

    [Theory]
    [InlineData(GameMode.PVP, true, false, SysMessageType.Match_YouWin)]
    [InlineData(GameMode.PVP, false, true, SysMessageType.Match_Draw)]
    [InlineData(GameMode.PVP, false, false, SysMessageType.Match_GoodTry)]
    [InlineData(GameMode.BattleRoyale, true, false, SysMessageType.Ingame_MatchOver)]
    public void EndOfDuel_ShowsWhetherPlayerWonLostOrDrew(GameMode mode, bool isWon, bool isDraw, SysMessageType text)
    {
        using var match = new HeadlessMatch(mode);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.Match.SetUserRank(reset: false);
        (match.Match.Win, match.Match.Draw) = (isWon, isDraw);
        var ended = false;
        display.SetResult(() => ended = true);
        Assert.True(match.App.RunUntil(() => ended, atMost: 3));
        Assert.Equal(TextOf(text), display.Banners.TextLabel.Text);
    }

    [Theory]
    [InlineData(1400, 0)]
    [InlineData(743, 748)]
    public void OpponentsGainedPoints_AreShownWithoutSubtractingLosses(int won, int lost)
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        var duel = (TopGaugePVP)display.TopGauge;
        match.Match.OpponentInfo.Score += won;
        match.Match.OpponentInfo.Score -= lost;
        display.ResetGauge();
        Assert.Equal(($"+{won:n0}", true), (duel.OpponentGainLabel.Text, duel.OpponentGainLabel.IsActiveInTree));
        match.App.Run(seconds: 3);
        Assert.False(duel.OpponentGainLabel.IsActiveInTree);
    }

    /// <summary>After a late swing, the word "late" must not stay visible during the next pitch.</summary>
    [Fact]
    public void SwingTimingGauge_DisappearsAtNextPitch()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        var ball = match.Controller.Mine.PitchingBall;
        Assert.True(match.App.RunUntil(() => ball.IsFlying, atMost: 10));
        display.TimingGaugeShow(new() { TimingGauge = 100 });
        match.App.Run(seconds: 0.2f);
        Assert.True(display.TimingGauge.Owner.IsActiveInTree);
        display.ShowIndicator(ball);
        match.App.Run(seconds: 0.2f);
        Assert.False(display.TimingGauge.Owner.IsActiveInTree);
    }

    /// <summary>The word "Miss!" alone would look as if the game hadn't registered the press.</summary>
    [Fact]
    public void SwingAfterBallHasPassed_IsShownAsLate()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var gauge = match.ShowDisplay().TimingGauge;
        match.Controller.ControlStart();
        match.Play(() => match.Controller.Mine.PitchingBall.IsFlying);
        match.Play(() => !match.Controller.Mine.PitchingBall.IsFlying);
        Assert.False(gauge.TimingLabel.IsActiveInTree);
        match.App.Input.ReportKey(Key.Space, down: true);
        match.App.Run(seconds: 0.1f);
        Assert.Equal((true, TextOf(SysMessageType.Ingame_Late)), (gauge.TimingLabel.IsActiveInTree, gauge.TimingLabel.Text));
    }

    /// <summary>A click consists of a press and a release. The release must not restart the gauge's animation.</summary>
    [Fact]
    public void MouseRelease_DoesNotRestartTimingGaugeAnimation()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var gauge = match.ShowDisplay().TimingGauge;
        match.Controller.ControlStart();
        match.Play(() => match.Controller.Mine.PitchingBall.IsFlying);
        match.Play(() => !match.Controller.Mine.PitchingBall.IsFlying);
        match.App.Input.Report(InputState.Mouse, TouchPhase.Began, default);
        match.App.Run(seconds: 0.1f);
        match.App.Input.Report(InputState.Mouse, TouchPhase.Ended, default);
        match.App.Step(TestGame.Frame);
        Assert.InRange(gauge.Owner.LocalScale.X, 0.95f, 1.1f);
    }

    [Fact]
    public void MarkerForVeryEarlySwing_StaysInsideTimingGauge()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var gauge = match.ShowDisplay().TimingGauge;
        gauge.Show(new() { TimingGauge = -122 });
        match.App.Run(seconds: 0.5f);
        var end = gauge.Owner.GetAllInChildren<Image>().First(static part => part.Name == "Back").Width / 2;
        Assert.InRange(gauge.CursorObj.LocalPosition.X, -end, end);
        Assert.InRange(gauge.Effect.LocalPosition.X, -end, end);
    }

    [Fact]
    public void HitDistance_IsShownInSelectedLanguage()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        match.App.SetService(GameFiles.GetTables("ES"));
        var distance = match.ShowDisplay().BallFitUI;
        match.Controller.ControlStart();
        distance.SetLinkBall(
            match.Controller.HittingBallMgr.SetBall(new() { AngX = 90, AngY = 40, V = 41, StPos = new(0, 1, 1) }));
        match.App.Run(seconds: 2);
        Assert.Matches("^[0-9]+ pies$", distance.DistanceLabel.Text);
    }

    [Theory]
    [InlineData(26)]
    [InlineData(29)]
    [InlineData(32)]
    public void DistanceShownAtLanding_MatchesDistanceInResult(float speed)
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var distance = match.ShowDisplay().BallFitUI;
        match.Controller.ControlStart();
        var ball = match.Controller.HittingBallMgr.SetBall(
            new() { AngX = 80, AngY = 35, V = speed, StPos = new(-0.3f, 1.2f, 1.5f) });
        distance.SetLinkBall(ball);
        Assert.True(match.App.RunUntil(() => !ball.IsBeforeBound, atMost: 10));
        match.App.Run(seconds: 0.1f);
        match.Match.CountHit(ball.Data.GetHittingDistance());
        Assert.Equal($"{MathF.Floor(match.Match.LongestHit)} ft", distance.DistanceLabel.Text);
    }

    [Fact]
    public void DisplayedHitDistance_DoesNotShrinkAfterBallBounces()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var distance = match.ShowDisplay().BallFitUI;
        match.Controller.ControlStart();
        var ball = match.Controller.HittingBallMgr.SetBall(new() { AngX = 90, AngY = 40, V = 41, StPos = new(0, 1, 1) });
        distance.SetLinkBall(ball);
        match.App.Run(seconds: 2);
        var feet = Feet();
        ball.HittingCollision();
        match.App.Run(seconds: 0.5f);
        Assert.InRange(Feet(), feet, int.MaxValue);

        int Feet() => int.Parse(distance.DistanceLabel.Text.Split(' ')[0]);
    }

    /// <summary>Without an explanation, players would wonder why a match ends although there is time left.</summary>
    [Fact]
    public void MatchEndingEarlyByPoints_ShowsReason()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.Match.OpponentInfo.Score = 0;
        display.SetScoreText(SysMessageType.Ingame_RivalDefense, 100);
        display.SetResult(static () => { });
        var table = Tables.SysMessageTable;
        Assert.True(match.App.RunUntil(() => display.UiScoreTexts.Plate.IsActiveInTree, atMost: 1));
        AwaitWord(SysMessageType.Match_AllPoints);
        Assert.False(display.UiScoreTexts.Plate.IsActiveInTree || display.SkillIcons.Owner.IsActiveInTree);
        match.Match.Win = true;
        AwaitWord(SysMessageType.Match_YouWin);

        void AwaitWord(SysMessageType text) =>
            Assert.True(match.App.RunUntil(() => display.Banners.TextLabel.Text == table.GetText(text), atMost: 3));
    }

    [Theory]
    [InlineData("Pippa", 1)]
    [InlineData("June", -1)]
    public void HudTexts_DoNotCoverBatter(string batter, int openSide)
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        TestDuel.LogIn(batter, GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        display.Init(isRematch: true);
        foreach (var part in (Component[])
            [display.PitcherData, display.DefenseSkill, display.SkillIcons, display.OpponentView, display.UiScoreTexts])
        {
            Assert.InRange(part.Owner.Position.X * openSide, 0.1f, ScreenSpace.WorldScale * UIManager.RESOLUTION_WIDTH / 2);
        }
    }

    [Fact]
    public void HomeRunPredictionAndOpponentsSkill_DoNotOverlapOnScreen()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.App.Run(seconds: 4);
        match.Match.RemainTime = TimeSpan.FromSeconds(20);
        display.DefenseSkill.AddSkillId(Tables.SkillTable.Container.Keys.First());
        display.AnnouncePredictedHomerun(PredictedHomerunArea.Left);
        match.App.Run(seconds: 0.6f);
        var (skillImage, advice) = (display.DefenseSkill.UiTexture, (Widget)display.Banners.DirectionHintLabel.Parent!);
        Assert.True(skillImage.IsActiveInTree && advice.IsActiveInTree);
        Assert.True(
            skillImage.ToWorld(new(0, skillImage.Height / 2, 0)).Y < advice.ToWorld(new(0, -advice.Height / 2, 0)).Y,
            "The prank overlaps the advice.");
    }

    [Theory]
    [InlineData("Pippa")]
    [InlineData("June")]
    public void PointsForHit_DoNotCoverOpponentBoosterOrHomePlate(string batter)
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        TestDuel.LogIn(batter, GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        display.Init(isRematch: true);
        display.SetScoreText(SysMessageType.Ingame_Combo, 9999, 99);
        match.App.Run(seconds: 0.5f);
        var (low, high) = Area(display.UiScoreTexts.Plate);
        var plate = BattingCamera.ToScreen(new Vector3(0.22f, 0, 0)).X;
        Assert.True(low.X > plate || high.X < -plate);
        var rival = display.OpponentView;
        Widget[] others = [display.Booster.Bolt, rival.OpponentBack, .. rival.CyclingDirectionUI.Dir];
        Assert.DoesNotContain(others, other =>
        {
            var (otherLow, otherHigh) = Area(other);
            return low.X < otherHigh.X && high.X > otherLow.X && low.Y < otherHigh.Y && high.Y > otherLow.Y;
        });

        static (Vector3 Low, Vector3 High) Area(Widget widget) =>
            (widget.ToWorld(new(widget.Box.X, widget.Box.Y, 0)), widget.ToWorld(new(widget.Box.Z, widget.Box.W, 0)));
    }

    [Fact]
    public void PointsForHomeRun_AppearWhenCameraReturnsToBatter()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var park = new StageRecorder { IsFollowingBall = true };
        match.Controller.Stage = park;
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        var scores = display.UiScoreTexts;
        display.SetScoreText(SysMessageType.Ingame_Distance, 142);
        display.SetScoreText(SysMessageType.Ingame_Critical, 450);
        display.SetScoreText(SysMessageType.Ingame_Combo, 200, 2);
        display.ShowBallScore(HitResultBannerType.Homerun, 792, default);
        match.App.Run(seconds: 1.5f);
        Assert.Equal(0, ((Widget)scores.Owner).Alpha);

        park.IsFollowingBall = false;
        display.HideBallScore();
        match.App.Run(seconds: 0.3f);
        Assert.Equal(
            (1f, "+792", true), (((Widget)scores.Owner).Alpha, scores.TotalLabel.Text, scores.TotalLabel.IsActiveInTree));
        Assert.Equal(
            3, scores.Owner.GetAllInChildren<ScoreBreakdownLine>()
                .Count(static line => line.Line is { IsActiveInTree: true, Alpha: 1 }));
    }

    [Fact]
    public void NameOfOpponentsSkill_ReappearsAfterHomeRunMessage()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.Match.RemainTime = TimeSpan.FromSeconds(20);
        var banner = display.DefenseSkill.Banner;
        display.DefenseSkill.AddSkillId(Tables.SkillTable.Container.Keys.First());
        match.App.Run(seconds: 0.5f);
        Assert.True(banner.IsActiveInTree);
        display.ShowBallScore(HitResultBannerType.Homerun, 1000, default);
        match.App.Run(seconds: 3);
        Assert.False(banner.IsActiveInTree);
        display.HideBallScore();
        match.App.Run(seconds: 0.6f);
        Assert.True(banner.IsActiveInTree);
        match.App.Run(seconds: 2.2f);
        Assert.False(banner.IsActiveInTree);
    }

    [Fact]
    public void NameOfOpponentsSkill_IsShownLongEnoughAfterCutScene()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.Match.RemainTime = TimeSpan.FromSeconds(20);
        var (banner, whole) = (display.DefenseSkill.Banner, (Widget)display.Owner);
        display.DefenseSkill.AddSkillId(Tables.SkillTable.Container.Keys.First());
        match.App.Run(seconds: 0.2f);
        whole.Alpha = 0;
        match.App.Run(seconds: 3);
        whole.Alpha = 1;
        match.App.Run(seconds: 2);
        Assert.True(banner.IsActiveInTree);
        match.App.Run(seconds: 0.6f);
        Assert.False(banner.IsActiveInTree);
    }

    [Fact]
    public void OpponentSkill_IsNotAnnouncedAfterLastBall()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.App.Run(seconds: 0.5f);
        match.Match.RemainTime = TimeSpan.FromSeconds(1);
        display.ShowBallScore(HitResultBannerType.Homerun, 1000, default);
        display.DefenseSkill.AddSkillId(Tables.SkillTable.Container.Keys.First());
        match.App.Run(seconds: 2);
        display.HideBallScore();
        match.App.Run(seconds: 1);
        Assert.False(display.DefenseSkill.Banner.IsActiveInTree);
    }

    [Fact]
    public void OpponentsPointsGainedDuringCutScene_AreShownAfterwards()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        var gauge = (TopGaugePVP)display.TopGauge;
        var before = gauge.OpponentScore.Text;
        display.OnCutScene(isFilm: true);
        match.Match.OpponentInfo.Score += 900;
        display.ResetGauge();
        match.App.Run(seconds: 2);
        Assert.Equal((before, false), (gauge.OpponentScore.Text, gauge.OpponentGainLabel.IsActiveInTree));
        display.OnCutScene(isFilm: false);
        match.App.Run(seconds: 1.5f);
        Assert.Equal(
            ($"{match.Match.OpponentInfo.Score:n0}", true), (gauge.OpponentScore.Text, gauge.OpponentGainLabel.IsActiveInTree));
    }

    [Fact]
    public void Rematch_ShowsHudAgainAfterResultScreen()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        display.SetResult(static () => { });
        match.App.Run(seconds: 1);
        Assert.False(display.SkillIcons.Owner.IsActiveSelf);
        display.Init(isRematch: true);
        foreach (var part in (Component[])[display.SkillIcons, display.Booster, display.OpponentView])
            Assert.True(part.Owner.IsActiveSelf);
    }

    [Fact]
    public void BallSelectionList_ClosesAtEndOfMatch()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        User.InitUserCardData();
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        var balls = match.App.Scenes.Get<UIBallItem>()!;
        balls.Opening.Toggle();
        Assert.True(balls.List.IsActiveInTree);
        display.GameEnd();
        Assert.False(balls.List.IsActiveInTree);
        display.Init(isRematch: true);
        Assert.Equal((true, false), (balls.ItemBtn.IsActiveInTree, balls.List.IsActiveInTree));
    }

    [Fact]
    public void HomeRunMap_KeepsEarlierHomeRunAfterPredictionIsHidden()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        var marks = display.TopGauge.CyclingDirectionUI!;
        display.CyclingDirectionUISet(PredictedHomerunArea.Left);
        display.ShowPredictedHomerun(PredictedHomerunArea.Left);
        Assert.Equal("field_left_called", marks.Dir[0].SpriteName);
        display.HidePredictedHomerun();
        Assert.Equal("field_left_on", marks.Dir[0].SpriteName);

        display.ShowPredictedHomerun(PredictedHomerunArea.Right);
        display.CyclingDirectionUIReset();
        Assert.Equal(["field_left_off", "field_centre_off", "field_right_called"], marks.Dir.Select(mark => mark.SpriteName));
    }

    [Fact]
    public void MatchClock_DoesNotAllocateMemory()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.Match.RemainTime = TimeSpan.FromSeconds(60);
        match.App.Run(seconds: 6);
        display.GameStart();
        match.Controller.Owner.Hide();
        match.App.Run(seconds: 4);

        // Code allocates memory until the JIT compiler has optimised it, so one second below the limit is enough.
        Assert.Contains(Enumerable.Range(0, 900).Select(_ => AllocatedInASecond()), static bytes => bytes < 1000);

        long AllocatedInASecond()
        {
            Thread.Sleep(200); // gives the JIT compiler time to optimise code in the background
            var before = GC.GetAllocatedBytesForCurrentThread();
            match.App.Run(seconds: 1);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(98, 30)]
    [InlineData(4900, 652)]
    [InlineData(9751, 1274)]
    [InlineData(9800, 1304)]
    public void DuelScoreBar_IsDividedInProportionToScores(int score, int width)
    {
        Assert.Equal(width, TopGaugePVP.GetWidth(score, 9800));
        Assert.Equal(TopGaugePVP.MaxGaugeSize / 2, TopGaugePVP.GetWidth(0, 0));
    }

    [Fact]
    public void PinwheelOnScoreBar_DoesNotCoverPlayerNames()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        var duel = (TopGaugePVP)display.TopGauge;
        var names = Array.ConvertAll(duel.UiUserInfos, static player => player.NameLabel!);
        (names[0].Text, names[1].Text) = ("Maximiliana", "はるかぜホームラン大好き");
        duel.SetScore();
        Assert.All(names, static name => Assert.Equal(1, name.Alpha));
        for (var score = 0; score <= match.Match.TotalScore; score += 100)
        {
            match.Match.MyInfo.Score = score;
            match.Match.OpponentInfo.Score = match.Match.TotalScore - score;
            duel.SetScore();
            var (low, high) = (duel.EffPos.Box.X, duel.EffPos.Box.Z);
            foreach (var name in names)
            {
                var isClear = PlaceOf(name, 0) >= high || PlaceOf(name, name.Text.Length) <= low;
                Assert.True(isClear || name.Alpha == 0, $"The pinwheel covers {name.Text} at {score}");
            }
        }

        float PlaceOf(Label name, int letter) => duel.EffPos.ToLocal(name.ToWorld(new(name.GetLetterOffset(letter), 0, 0))).X;
    }

    [Fact]
    public void MatchClock_TurnsRedAndBeepsInLastTenSeconds()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var park = new StageRecorder();
        match.Controller.Stage = park;
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.App.Run(seconds: 0.2f);
        match.Match.RemainTime = TimeSpan.FromSeconds(10.5);
        match.App.Run(seconds: 0.3f);
        Assert.Equal("tile_cream", display.TopGauge.TimeUI!.Back.SpriteName);

        match.App.Run(seconds: 3.4f);
        Assert.Equal("tile_coral", display.TopGauge.TimeUI!.Back.SpriteName);
        Assert.Equal(4, park.Sounds.Count(sound => sound == SoundType.Effect_InGame_GameOverCount));
    }

    [Fact]
    public void OpponentsHomeRun_CausesNoErrorAfterHudIsRemoved()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        var client = MatchServerConnections.Instance.BattleClient;
        match.Match.TcpClient = client;
        display.Init(isRematch: true);
        client.OpponentDisplay.PlayEnemyScreen(match.Match.OpponentInfo.PlayerId, EnemyScreenType.Homerun);
        Assert.True(display.OpponentView.Result.IsActiveSelf);

        display.Owner.DestroyImmediate();
        client.OpponentDisplay.PlayEnemyScreen(match.Match.OpponentInfo.PlayerId, EnemyScreenType.Homerun);
    }

    [Fact]
    public void SwingTimingRing_AppearsOnlyWhileAimingIsDisabled()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        display.Init(isRematch: true);
        var (ball, cursor) = (match.Controller.Mine.PitchingBall, match.Controller.HitCursor);
        var ring = (Widget)display.HitterIndicator.Owner;
        Pitch();
        Assert.False(ring.IsActiveSelf);
        match.App.RunUntil(() => !ball.IsFlying, atMost: 5);

        cursor.IsLocked = true;
        Pitch();
        Assert.True(ring.IsActiveSelf);
        Assert.InRange(ring.Size.X / cursor.Circle.Size.X, 3, 3.3f);
        match.App.RunUntil(() => ball.Flight.Position.Z <= SwingTimingZone.Of(Tables.GameModifier).Center, atMost: 5);
        Assert.Equal(cursor.Circle.Size.X, ring.Size.X, 0.1f);
        match.App.RunUntil(() => !ball.IsFlying, atMost: 5);
        Assert.False(ring.IsActiveSelf);

        void Pitch() => Assert.True(match.App.RunUntil(() => ball.IsFlying, atMost: 20));
    }

    [Fact]
    public void BoosterRoulette_StopsAtPredeterminedRewards()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var place = match.ShowDisplay().Center;
        var roulette = match.App.Scenes.GetTemplate(BoosterRoulette.Path).Create(place).Get<BoosterRoulette>()!;
        var won = 0;
        var (points, raises) = (Tables.RouletteRewardTable.Get(1), Tables.RouletteRewardTable.Get(2));
        var sum = (points[4].RewardCount + points[3].RewardCount) * (100 + raises[2].RewardCount) / 100;
        Assert.Equal(sum, roulette.PlayStart(total => won = total, [4, 3, 2]));
        match.App.Run(seconds: 2);
        Assert.Equal(0, won);
        match.App.RunUntil(() => won > 0, atMost: 3);
        Assert.Equal(sum, won);
        Assert.Equal($"Bonus +{sum:n0}", roulette.Title.Text);
        string[] shown = [.. new[] { points[4], points[3], raises[2] }.Select(BoosterRoulette.GetText)];
        Assert.Equal(shown, roulette.Wheels.Select(static wheel =>
            wheel.Content.Children.Cast<Label>().MinBy(static label => MathF.Abs(label.LocalPosition.Y))!.Text));

        var drawn = roulette.PlayStart(total => won = total);
        match.App.Run(seconds: 5);
        Assert.Equal((drawn, false), (won, roulette.Owner.IsActiveSelf));
    }

    [Fact]
    public void SkillUsedAgainstOpponent_ShowsIconBesideOpponent()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        display.Init(isRematch: true);
        var (mine, rival) = (match.Match.MyInfo.PlayerId, match.Match.OpponentInfo.PlayerId);
        var skill = Tables.SkillTable.Container.Keys.First(id => SkillIcons.GetSpriteName(id) is not null);
        var attack = display.OpponentView.Attack;
        display.FlySkill(skill, rival, mine);
        match.App.Run(seconds: 1);
        Assert.False(attack.IsActiveSelf);
        display.FlySkill(skill, mine, rival);
        match.App.Run(seconds: 1);
        Assert.Equal((true, SkillIcons.GetSpriteName(skill)), (attack.IsActiveSelf, attack.SpriteName));
        match.App.Run(seconds: 2);
        Assert.False(attack.IsActiveSelf);
    }

    [Fact]
    public void NameOverOpponentsBall_IsHiddenWhenBallIsHidden()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        var eye = new SceneObject("Eye");
        var camera = eye.Attach(new Camera());
        match.App.Scenes.Enter(eye);
        var ball = match.Controller.HittingBallMgr.HittingBalls[0];
        ball.Owner.SetLayerInChildren(LayerNumber.OpponentBall(0));
        display.StartBallCursor(ball);
        var cursor = display.Center.GetAllInChildren<Widget>().Last(static widget => widget.Name == "BallCursor");
        foreach (var (isShown, isAhead) in new[] { (false, true), (true, true), (true, false) })
        {
            camera.ShowLayer(LayerNumber.OpponentBall(0), isShown);
            eye.Position = ball.BallObj.Position with { Z = isAhead ? -10 : 10 };
            match.App.Run(seconds: 0.05f);
            Assert.Equal((true, isShown && isAhead ? 1 : 0), (cursor.IsActiveSelf, cursor.Alpha));
        }
    }

    [Fact]
    public void MarkerOfBattedBall_DisappearsWhenBallHitsScoreboard()
    {
        using var match = new HeadlessMatch(GameMode.Single);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.App.Scenes.Enter(new SceneObject("Eye") { LocalPosition = new(0, 10, -60) }).Attach(new Camera());
        var ball = match.Controller.HittingBallMgr.SetBall(
            new() { BMy = true, AngX = 90, AngY = 30, V = 45, StPos = new(0, 0.8f, 0.5f) });
        display.StartBallCursor(ball);
        var mark = display.Center.GetAllInChildren<Widget>().Last(static widget => widget.Name == "BallCursor");
        match.App.Run(seconds: 0.5f);
        Assert.Equal(1, mark.Alpha);
        ball.HittingCollision();
        match.App.Run(seconds: 0.1f);
        Assert.Equal(0, mark.Alpha);
    }

    /// <summary>The HUD shows players where to aim. In narrow windows, it is scaled down.</summary>
    [Theory]
    [InlineData(1600, 900)]
    [InlineData(1000, 900)]
    [InlineData(2400, 1000)]
    public void PitchMarker_ShowsWherePlayerMustAim(int width, int height)
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        ((HeadlessPlatform)match.App.Platform).WindowSize = new(width, height);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.Play(
            new(match.Controller), () => match.Controller.Mine.PitchingBall is { IsFlying: true, Flight.Progress: > 0.3f });
        var ball = match.Controller.Mine.PitchingBall;
        var judged = BattingCamera.ToScreen(PitchMarkerPosition.At(ball.Pitch.Arrive, ball.Pitch.Type, ball.Flight.Position));
        judged *= UIManager.Instance.Scale;
        var seen = display.ImpactPoint.BallPoint.Position;
        Assert.Equal(judged.X, seen.X, 1e-4f);
        Assert.Equal(judged.Y, seen.Y, 1e-4f);
    }

    [Theory]
    [InlineData(OperationType.TouchDrag, true, SysMessageType.Tutorial00_InDuel)]
    [InlineData(OperationType.TouchDrag, false, SysMessageType.Tutorial00_TouchBoth)]
    [InlineData(OperationType.VirtualStick, true, SysMessageType.Settings_TwohandInfo)]
    [InlineData(OperationType.Gyro, true, SysMessageType.Settings_GyroInfo)]
    public void NewPlayer_SeesHelpForSelectedControls(OperationType operation, bool hasMouse, SysMessageType advice)
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        SaveData.Instance.GameOperation = operation;
        User.ProfileData.BattleGameCount = 1;
        match.ShowDisplay();
        match.Controller.ControlStart();
        if (hasMouse)
            match.App.Input.ReportPointer(new(1, 0));
        BattingHints.Join(match.Controller);
        match.App.Step(TestGame.Frame);
        Assert.Equal(TextOf(advice), match.App.Scenes.Get<BattingHints>()!.AdviceLabel.Text);
    }

    /// <summary>Left-handed batters stand on the other side of the plate, so the camera must look there.</summary>
    [Theory]
    [InlineData("Rocco", -1)]
    [InlineData("June", 1)]
    public void OpponentWindow_ShowsLeftAndRightHandedBatters(string rival, int side)
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        match.Match.OpponentInfo.Batter = HeadlessMatch.Batter(rival);
        match.ShowDisplay();
        match.Controller.ControlStart();
        var eye = match.App.Scenes.Get<Camera>()!.Owner;
        var batter = Vector3.Normalize(eye.ToLocal(new(side, 1, 0)));
        Assert.True(batter.Z > 0.95f, $"{batter}");
    }

    sealed class StageRecorder : IMatchPresentation
    {
        public List<SoundType> Sounds { get; } = [];

        public bool IsFollowingBall { get; set; }

        public void PlayFXSound(SoundType sound, float delay) => Sounds.Add(sound);

        public void PlayCutScene(CutSceneType type, Hitter batter, Action end) => end();
    }
}
