/*
 * Runs whole matches without a screen and checks what the HUD displays in each game mode. Every
 * test that needs a match creates its own HeadlessMatch, obtains the display from it, changes
 * scores or calls display methods directly, and then reads labels and positions from the widget
 * tree. Time passes only through App.Run and App.RunUntil, so an assertion without one of these
 * calls before it checks what the display call did immediately. Player data held in static members
 * of User is set before the display call that depends on it.
 */
using System.Numerics;
using Engine;
using Swingvale;

/// <summary>Tests parts of the HUD that differ between game modes.</summary>
public sealed class GameModeHudTests
{
    /// <summary>
    /// The message and the result card must follow each other without overlapping. RunUntil stops
    /// once the card is active, so the last assertion checks the message at that moment and not
    /// some time later.
    /// </summary>
    [Fact]
    public void PracticeResult_AppearsAfterMatchOverMessage()
    {
        using var match = new HeadlessMatch(GameMode.Single);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.App.Run(seconds: 4);
        display.SetResult(static () => { });
        Assert.True(match.App.RunUntil(() => display.Banners.TextLabel.IsActiveInTree, atMost: 3));
        Assert.True(match.App.RunUntil(HasCard, atMost: 5));
        Assert.False(display.Banners.TextLabel.IsActiveInTree);

        // The pattern is also false while no UIPracticeResult exists, so polling can begin before
        // the card has been created.
        bool HasCard() => match.App.Scenes.Get<UIPracticeResult>() is { Owner.IsActiveInTree: true };
    }

    /// <summary>A message about a target area temporarily replaces the best score, which can change in the meantime.</summary>
    [Fact]
    public void BestScoreHiddenByMessage_IsUpdatedWhenShownAgain()
    {
        using var match = new HeadlessMatch(GameMode.Challenge);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        display.ShowGoldZone(PredictedHomerunArea.Left);
        match.Match.MyInfo.Score = 5000;
        // The score is refreshed while the gold zone message is still up. Passing null below ends
        // the message, and the label must then read 5,000 without another SetScore call.
        display.SetScore();
        match.App.Run(seconds: 2);
        display.ShowGoldZone(null);
        Assert.Equal("5,000", ((TopGaugeChallenge)display.TopGauge).BestScore.Text);
    }

    /// <summary>The player's rank depends on the best run of the day, so a worse run has no rank.</summary>
    [Theory]
    [InlineData(900, true)]
    [InlineData(300, false)]
    public void ChallengeResultBelowBestScore_DoesNotShowRank(int score, bool isPraised)
    {
        using var match = new HeadlessMatch(GameMode.Challenge);
        var display = match.ShowDisplay();
        User.DailyChallenge.Info = new() { CurrentRank = [] };
        (match.Match.BestScore, match.Match.MyInfo.Score) = (500, score);
        // With a best score of 500, a run of 900 must show the rank and the new score label, while
        // a run of 300 must show only the label for the best result. No time passes before the
        // check, so the labels have to be switched within this call.
        display.ShowChallengeResult();
        var result = match.App.Scenes.Get<UIChallengeResult>()!;
        Assert.Equal(
            (isPraised, isPraised, !isPraised),
            (result.RankLabel.IsActiveInTree, result.ScoreNew.IsActiveInTree, result.BestResultLabel.IsActiveInTree));
    }

    /// <summary>
    /// With zero gems the label must be hidden, yet its text is still expected to be "+0", because
    /// visibility and text are compared together.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void ChallengeResult_ShowsGemsFoundDuringChallenge(int gems)
    {
        using var match = new HeadlessMatch(GameMode.Challenge);
        var display = match.ShowDisplay();
        match.Match.PlayCash = gems;
        display.ShowChallengeResult();
        match.App.Run(seconds: 5);
        var found = match.App.Scenes.Get<UIChallengeResult>()!.Gems;
        Assert.Equal((gems > 0, $"+{gems}"), (found.IsActiveInTree, found.Text));
    }

    /// <summary>If 369.6 ft were shown as 370 ft, players would think that they have completed a quest for 370 ft.</summary>
    [Fact]
    public void HitDistanceInResult_IsRoundedAsInProfileAndQuests()
    {
        using var match = new HeadlessMatch(GameMode.Challenge);
        var display = match.ShowDisplay();
        // 112.67 m is about 369.65 ft. Rounding to the nearest tenth would give 369.7, so the
        // expected 369.6 shows that further decimals are cut off. The second assertion ties the
        // result screen to the shared formatter.
        match.Match.CountHit(metres: 112.67f);
        display.ShowChallengeResult();
        match.App.Run(seconds: 5);
        Assert.Equal("369.6 ft", match.App.Scenes.Get<UIChallengeResult>()!.LongestHitLabel.Text);
        Assert.Equal("369.6 ft", DistanceFormatter.FormatHit(match.Match.LongestHit));
    }

    [Fact]
    public void HomeRunDirectionMessage_DisappearsWhenBallIsHit()
    {
        using var match = new HeadlessMatch(GameMode.BattleRoyale);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.App.Run(seconds: 4);
        display.AnnouncePredictedHomerun(PredictedHomerunArea.Left);
        match.App.Run(seconds: 0.5f);
        // Proves that the message is visible before the hit; otherwise the final assertion would
        // also pass if it had never appeared.
        Assert.True(display.Banners.TextLabel.IsActiveInTree);
        // No time passes between this call and the next assertion, so starting the ball cursor
        // must itself hide the message instead of waiting for it to expire.
        display.StartBallCursor(match.Controller.HittingBallMgr.SetBall(
            new() { BMy = true, AngX = 118, AngY = 35, V = 50, StPos = new(0, 0.8f, 0.5f) }));
        Assert.False(display.Banners.TextLabel.IsActiveInTree);
    }

    /// <summary>In missions for new players, there are no points.</summary>
    [Theory]
    [InlineData(GameMode.PVP, "Hit it right: +600!")]
    [InlineData(GameMode.Opening, "Hit it right!")]
    public void HomeRunPredictionMessage_ShowsPointsOnlyInModesWithPoints(GameMode mode, string call)
    {
        using var match = new HeadlessMatch(mode);
        var display = match.ShowDisplay();
        display.AnnouncePredictedHomerun(PredictedHomerunArea.Right);
        Assert.Equal(call, display.Banners.TextLabel.Text);
    }

    [Theory]
    [InlineData(GameMode.PVP)]
    [InlineData(GameMode.Tournament)]
    public void SpecialBalls_CanBeSelectedDuringMatch(GameMode mode)
    {
        using var match = new HeadlessMatch(mode);
        // The order matters: the special ball is the second entry, which is why the test clicks
        // slot 1 and expects its ID, 300002, as the next ball.
        User.BallItems.Refill([new(BallItem.Plain), new(300002) { TotalCount = 2 }]);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        var ballItem = display.Owner.GetInChildren<UIBallItem>()!;
        Assert.True(ballItem.Owner.IsActiveSelf);
        ballItem.Slots[1].Button.Touch.Clicked!();
        Assert.Equal(300002, match.Match.NextBallId);
    }

    /// <summary>The number on a score bar must change even if the bar already has its minimum or maximum width.</summary>
    [Theory]
    [InlineData(400, 300, 30)]
    [InlineData(5010, 5120, 5300)]
    public void BattleRoyalePanel_ShowsPlayersCurrentPoints(params int[] scores)
    {
        using var match = new HeadlessMatch(GameMode.BattleRoyale);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        // All scores are applied in one match, so each new number has to replace the previous one.
        // The run of 1.5 seconds gives the gauge time to change before its text is read.
        foreach (var score in scores)
        {
            match.Match.MyInfo.Score = score;
            display.ResetGauge();
            match.App.Run(seconds: 1.5f);
            Assert.Contains(
                $"{score:n0}", match.App.Scenes.ScreenRoot.GetAllInChildren<UserGauge>().Select(gauge => gauge.Points.Text));
        }
    }

    /// <summary>
    /// A loss of 233 followed by a gain of 748 is a net change of 515, but the label must show
    /// +748. Both changes happen before the single ResetGauge call, so gains have to be tracked
    /// separately from the total.
    /// </summary>
    [Fact]
    public void GainedPointsInBattleRoyale_AreShownWithoutSubtractingLosses()
    {
        using var match = new HeadlessMatch(GameMode.BattleRoyale);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.Match.MyInfo.Score -= 233;
        match.Match.MyInfo.Score += 748;
        display.ResetGauge();
        Assert.Equal("+748", ((TopGaugeBattleRoyal)display.TopGauge).MyGauge.Change.Text);
    }

    /// <summary>The small picture shows the leading opponent, so it switches when another opponent takes the lead.</summary>
    [Fact]
    public void SwitchingOpponentView_HidesPreviousOpponentsHitResult()
    {
        using var match = new HeadlessMatch(GameMode.BattleRoyale);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        display.PlayEnemyScreen(match.Match.OpponentInfo.PlayerId, HitSpot.Miss);
        Assert.True(display.OpponentView.Result.IsActiveInTree);
        match.Match.UserInfos[1].Score += 500;
        // The ranking is recalculated before ResetGauge, so that the gauge refresh finds the new
        // leader and can switch the picture to that player.
        match.Match.SetUserRank(reset: false);
        display.ResetGauge();
        Assert.True(display.OpponentView.Shows(match.Match.UserInfos[1].PlayerId));
        match.App.Run(seconds: 0.5f);
        Assert.False(display.OpponentView.Result.IsActiveInTree);
    }

    /// <summary>
    /// The protection icon and the flying skill icon must follow a player's picture that is itself
    /// still moving to a new rank, instead of heading for the place where it was at launch.
    /// </summary>
    [Fact]
    public void SkillIcon_MovesWithPlayerWhenRankingChanges()
    {
        const float tolerance = 0.01f;
        using var match = new HeadlessMatch(GameMode.BattleRoyale);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        match.App.Run(seconds: 4);
        var (mine, rival) = (match.Match.MyInfo, match.Match.OpponentInfo);
        var skill = Tables.SkillTable.Container.Keys.First(id => SkillIcons.GetSpriteName(id) is not null);
        var face = display.TopGauge.GetPlayerPicture(rival.PlayerId);
        // Position is a Vector3 value, so this keeps the old location. The later NotEqual check
        // proves that the picture really moved, without which the distance checks would say
        // little.
        var place = face.Position;
        rival.Score -= 500;
        match.Match.SetUserRank(reset: false);
        display.ResetGauge();
        display.ShowPointArmorUI(rival.PlayerId, skill);
        display.FlySkill(skill, mine.PlayerId, rival.PlayerId);
        var flier = display.Center.Children.Single(static child => child.Name == "Flier");
        match.App.Run(seconds: 0.6f);
        Assert.NotEqual(place, face.Position);
        Assert.InRange(Vector3.Distance(face.Position, display.Banners.ProtectionIcon.Position), 0, tolerance);
        Assert.InRange(Vector3.Distance(face.Position, flier.Position), 0, tolerance);
    }

    [Fact]
    public void PointsAnimation_SkipsEliminatedPlayers()
    {
        using var match = new HeadlessMatch(GameMode.BattleRoyale);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        // A score of zero is what eliminates this opponent. ResetGauge and the run that follows
        // let the HUD take this in before the points fly.
        match.Match.OpponentInfo.Score = 0;
        display.ResetGauge();
        match.App.Run(seconds: 1.5f);
        display.FlyScore(300, static () => { });
        var flying = display.Center.Children.Count(static child => child.Name == "Flier");
        Assert.Equal(1 + 2, flying);
    }

    /// <summary>In a challenge, hits into the gold zone, a marked part of the field, earn a high reward.</summary>
    [Theory]
    [InlineData("Pippa")]
    [InlineData("June")]
    public void GoldZone_IsNeverCoveredByHud(string batter)
    {
        using var match = new HeadlessMatch(GameMode.Challenge);
        TestDuel.LogIn(batter, GameMode.Challenge);
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        display.Init(isRematch: true);
        display.SetCombo(3, wasSaved: true);
        match.App.Run(seconds: 0.5f);
        // These are the HUD parts that could cover the field. The combo set above makes sure that
        // the combo widgets are included.
        Widget[] widgets =
        [
            .. display.SkillIcons.Icons, (Widget)display.TopGauge.Combo!.ComboNum.Parent!, display.TopGauge.Combo!.ComboBlock,
            .. display.TopGauge.Owner.GetAllInChildren<Image>(),
        ];
        for (var area = PredictedHomerunArea.Left; area < PredictedHomerunArea.End; area++)
        {
            var (from, to) = FieldAreaFinder.GetDirections(area);
            // GetDirections returns the larger angle first, so the loop climbs from the second
            // value to the first in half-degree steps. With the two swapped, the body would never
            // run and the test would check nothing.
            for (var direction = to; direction <= from; direction += 0.5f)
            {
                var top = match.Controller.BallPark.GetFenceTop(direction);
                // Samples the bottom, middle and top of the fence in each direction, since a
                // widget might cover only part of its height.
                foreach (var height in (float[])[0, top.Y / 2, top.Y])
                {
                    var place = ScreenSpace.FromWorld(new Vector3(BattingCamera.ToScreen(top with { Y = height }), 0));
                    Assert.DoesNotContain(widgets, widget => widget.Covers(place));
                }
            }
        }
    }

    /// <summary>
    /// The width is not proportional to the score. Of 9800 points, 4900 give 354, so 20 points
    /// would be about 1 wide in proportion, but 30 is expected. Past the middle, the first 80
    /// points add 30, while 980 points add only 70.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(20, 30)]
    [InlineData(4900, 354)]
    [InlineData(4980, 384)]
    [InlineData(5880, 424)]
    public void BattleRoyaleScoreBar_GrowsWithPlayersScore(int score, int width) =>
        Assert.Equal(width, UserGauge.GetWidth(score, 9800));
}
