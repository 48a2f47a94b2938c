using System.Numerics;
using Engine;

public class DuelTests
{
    [Fact]
    public void Duel_CanBePlayedToTheEnd()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var batter = new TouchBattingBot(match.Controller);
        match.Controller.ControlStart();
        match.Play(batter, () => match.Controller.State == IngameState.GameResult);

        var server = match.Server!;
        Assert.Equal((12, 12), (server.Pitches, batter.Swings));
        Assert.InRange(server.Hits.Count, 10, 12);
        Assert.Equal(server.Hits.Count, server.Scores.Count);
        Assert.True(match.Match.BestHitDistance > 200);
    }

    [Fact]
    public void SameRandomSeed_ProducesIdenticalMatch()
    {
        var first = Record(seed: 5);
        Assert.Equal(first, Record(seed: 5));
        Assert.NotEqual(first, Record(seed: 6));

        static List<(HittingBallParameter, int)> Record(int seed)
        {
            using var match = new HeadlessMatch(GameMode.PVP, seed);
            match.Controller.ControlStart();
            match.Play(new(match.Controller, new Vector2(0.03f, -0.02f)), () => match.Controller.State == IngameState.GameResult);
            return [.. match.Server!.Hits.Zip(match.Server.Scores)];
        }
    }

    [Fact]
    public void SameSwings_ProduceSameMatchAtAnyFrameRate()
    {
        var usual = Record(FrameTiming.All[0]);
        Assert.Equal(12, usual.Count);
        Assert.All(FrameTiming.All, pace => Assert.Equal(usual, Record(pace)));

        static List<(HittingBallParameter, int)> Record(FrameTiming pace)
        {
            using var match = new HeadlessMatch(GameMode.PVP) { FrameTiming = pace };
            ExactTimingBattingBot.BatFor(match.Controller);
            match.Controller.ControlStart();
            match.Play(() => match.Controller.State == IngameState.GameResult, atMost: 300);
            return [.. match.Server!.Hits.Zip(match.Server.Scores)];
        }
    }

    [Fact]
    public void MatchClock_DoesNotCountTimeWhileComputerSleeps()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        match.Match.RemainTime = TimeSpan.FromSeconds(60);
        match.App.Step(3);
        Assert.Equal(57, match.Match.RemainTime.TotalSeconds, 0.01);
        match.App.Step(600);
        Assert.Equal(54, match.Match.RemainTime.TotalSeconds, 0.01);
    }

    [Fact]
    public void PointsListedForHit_AddUpToItsTotal()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var recorder = new ScoreLineRecorder();
        match.Controller.UiInGame = recorder;
        match.Controller.ControlStart();
        var skills = match.Controller.Mine.Hitter.Skills;
        skills.Bonus.Add(new(SkillEFBatterType.SEbatter_bf_HitPointUP, 35, 0));
        match.Play(
            new(match.Controller, new Vector2(0, 0.08f)), () => match.Controller.State == IngameState.GameResult, eachFrame: () =>
            {
                if (skills.Turn.BerserkerPointUP == 1)
                    skills.Turn.Add(new(SkillEFBatterType.SEbatter_bf_Berserk, 0.5f, 0));
            });
        Assert.NotEmpty(recorder.Balls);
        Assert.All(recorder.Balls, static ball => Assert.Equal(ball.Points, ball.Billed));
    }

    [Theory]
    [InlineData(0, 2, AimErrorDirection.None)]
    [InlineData(0.06f, 2, AimErrorDirection.TooHigh)]
    [InlineData(0.06f, 4.7f, AimErrorDirection.None)]
    public void BeginnerMissionForCriticalHit_ExplainsIfAimWasTooHigh(float tooHigh, float swingAtZ, AimErrorDirection expected)
    {
        using var match = new HeadlessMatch(GameMode.Opening);
        match.Match.SelectOpeningmission = Tables.OpeningmissionTable.Get((int)OpeningMissionType.Critical);
        var recorder = new HitRatingRecorder();
        match.Controller.UiInGame = recorder;
        match.Controller.ControlStart();
        match.Play(new(match.Controller, new Vector2(0, tooHigh), swingAtZ), () => recorder.Reason is not null);
        Assert.Equal((expected, MissedHomeRunReason.None), (recorder.AimError, recorder.Reason));
    }

    [Theory]
    [InlineData(-100, 0, null)]
    [InlineData(9, 0, null)]
    [InlineData(4.7f, 0, HitResultBannerType.Foul)]
    [InlineData(2, 0.1f, HitResultBannerType.Hit)]
    public void PitchWithoutHomeRun_EndsComboUnlessSkillSavesIt(float swingAtZ, float aimError, HitResultBannerType? banner)
    {
        foreach (var isKept in new[] { false, true })
        {
            using var match = new HeadlessMatch(GameMode.PVP);
            var board = new BannerRecorder();
            match.Controller.UiInGame = board;
            match.Controller.ControlStart();
            match.Play(() => match.Controller.Playing);
            match.Match.Combo = 3;
            var turn = match.Controller.Mine.Hitter.Skills.Turn;
            match.Play(
                new(match.Controller, new Vector2(0, aimError), swingAtZ), () => match.Server!.TurnStarts == 2, eachFrame: () =>
                {
                    if (isKept && !turn.ComboBlock)
                        turn.Add(new(SkillEFBatterType.SEbatter_bf_ComboBlock, 0, 0));
                });
            Assert.Equal((banner, isKept ? 3 : 0), (board.Banner, match.Match.Combo));
        }
    }

    [Fact]
    public void FullBoosterGauge_DoesNotRiseAboveMaximum()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        match.Controller.ControlStart();
        match.Play(new(match.Controller), () => match.Server!.Hits.Count == 1);
        var hitter = match.Controller.Mine.Hitter;
        hitter.BoosterPoint = hitter.BoosterGauge;
        match.Controller.Booster.AddGauge(HitSpot.CRITICAL);
        Assert.Equal(hitter.BoosterGauge, hitter.BoosterPoint);
    }

    /// <summary>The match clock continues during a cutscene, so a cutscene would use up the player's last seconds.</summary>
    [Theory]
    [InlineData(16, true)]
    [InlineData(14, false)]
    public void CutScene_IsSkippedInLastSecondsOfMatch(int secondsLeft, bool isShown)
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var stage = new CutSceneRecorder();
        match.Controller.Stage = stage;
        match.Controller.ControlStart();
        var hitter = match.Controller.Mine.Hitter;
        match.Play(new(match.Controller), () => match.Server!.Hits.Count == 2, eachFrame: () =>
        {
            match.Match.RemainTime = TimeSpan.FromSeconds(secondsLeft);
            hitter.BoosterPoint = hitter.BoosterGauge;
        });
        Assert.Equal(isShown, stage.Films.Exists(static cutScene => cutScene >= CutSceneType.PredictedLeft));
    }

    [Fact]
    public void PredictedHomeRun_TriggersFireworksWhenBallClearsWall()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var stage = new FireworkRecorder(match.Controller.HittingBallMgr);
        match.Controller.Stage = stage;
        match.Controller.ControlStart();
        var hitter = match.Controller.Mine.Hitter;
        match.Play(
            new(match.Controller), () => match.Controller.State == IngameState.GameResult,
            eachFrame: () => hitter.BoosterPoint = hitter.BoosterGauge);
        Assert.NotEmpty(stage.FramesPastWall);
        Assert.All(stage.FramesPastWall, static frames => Assert.Equal(0, frames));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void RepeatedServerResponse_IsHandledOnlyOnce(int copies)
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        match.Server!.Copies = copies;
        match.Controller.ControlStart();
        match.Play(new(match.Controller), () => match.Controller.State == IngameState.GameResult);
        Assert.Equal(12, match.Server.Pitches);
        Assert.Equal(12, match.Server.ReceivedMessages.Count(report => report == nameof(ITcpClient.SendTurnEndQ)));
    }

    [Fact]
    public void LostConnection_IsRestoredAndMatchContinues()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        match.Controller.ControlStart();
        match.Play(new(match.Controller), () => match.Server!.Hits.Count == 2);
        match.Server!.IsLost = true;
        match.Play(new(match.Controller), () => match.Controller.State == IngameState.Disconnect, atMost: 1);
        match.Play(new(match.Controller), () => match.Controller.State == IngameState.GameResult);
        Assert.Contains(nameof(ITcpClient.SendReconnect), match.Server.ReceivedMessages);
    }

    [Fact]
    public void ConnectionRestoredWhileMatchStarts_DoesNotStopMatch()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        match.Server!.IsLost = true;
        match.Play(() => match.Server.ReceivedMessages.Contains(nameof(ITcpClient.SendReconnect)), atMost: 5);
        match.Controller.ControlStart();
        match.Play(() => match.Controller.Playing, atMost: 5);
        Assert.Equal(IngameState.HitterView, match.Controller.State);
    }

    [Fact]
    public void PlayerWhoNeverSwings_StillGetsPitches()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        match.Controller.ControlStart();
        match.Play(new(match.Controller, swingAtZ: -100), () => match.Controller.State == IngameState.GameResult);
        Assert.Empty(match.Server!.Hits);
        Assert.Equal(12, match.Server.ReceivedMessages.Count(report => report == nameof(ITcpClient.SendHitJudgeQ)));
    }

    [Fact]
    public void Rematch_CanBePlayedToTheEnd()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        match.Controller.ControlStart();
        match.Play(new(match.Controller), () => match.Controller.State == IngameState.GameResult);
        match.Controller.GameReStart();
        Assert.Equal((0, match.Match.OpponentInfo.Score), (match.Match.BestCombo, match.Match.MyInfo.Score));
        match.Play(new(match.Controller), () => match.Controller.State == IngameState.GameResult);
        Assert.Equal(24, match.Server!.Pitches);
        Assert.Equal(2, match.Match.GameCount);
    }

    [Fact]
    public void RematchThatFailsToLoad_DoesNotStart()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var recorder = new WaitMessageRecorder();
        match.Controller.UiInGame = recorder;
        match.Server!.LastTurn = 1;
        match.Controller.ControlStart();
        match.Play(new(match.Controller), () => match.Controller.State == IngameState.GameResult);
        match.Server.OthersAreLate = true;
        match.Controller.GameReStart();
        match.Play(() => recorder.IsCutOff);
        match.Play(() => match.Controller.State == IngameState.GameExit, atMost: 100);
        match.Run(seconds: 1);
        Assert.Equal((1, false), (match.Match.GameCount, recorder.IsCutOff));
    }

    [Fact]
    public void SelectedSpecialBalls_AreUsedUpBeforeNormalBalls()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        const int Plain = BallItem.Plain;
        var special = Tables.ConsumableBallBasicTable.Container.Values
            .First(ball => ball.KeepType != BallAvailability.Unlimited).ConsumableBallBasicId;
        User.BallItems.Refill([new(Plain), new(special) { TotalCount = 2 }]);
        match.Match.NextBallId = special;
        match.Controller.ControlStart();
        match.Play(new(match.Controller), () => match.Server!.Hits.Count == 4);

        Assert.Equal([special, special, Plain, Plain], match.Server!.Hits.Select(hit => hit.ConsumableBallId));
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(1.1f)]
    public void SpecialBallSelectedBetweenPitches_IsThrownAfterwards(float time)
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var special = Tables.ConsumableBallBasicTable.Container.Values
            .First(ball => ball.KeepType != BallAvailability.Unlimited).ConsumableBallBasicId;
        User.BallItems.Refill([new(BallItem.Plain), new(special) { TotalCount = 9 }]);
        match.Controller.ControlStart();
        match.Play(new(match.Controller), () => match.Server!.TurnStarts == 2);
        match.App.Run(time);
        match.Match.NextBallId = special;
        match.Play(new(match.Controller), () => match.Server!.Hits.Count >= 4);
        Assert.Equal([special, special], match.Server!.Hits.TakeLast(2).Select(hit => hit.ConsumableBallId));
        Assert.Equal(BallItem.Plain, User.CurrentBallItemId);
    }

    [Fact]
    public void OpponentWhoDidNotSwing_IsReadyForNextPitch()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        match.Server!.HoldsTurns = true;
        match.Controller.ControlStart();
        match.Play(() => match.Controller.Playing);
        var rival = match.Controller.Opponents[0]!;
        var ball = match.Match.PitchingBallIds[0];
        for (var turn = 0; turn < 4; turn++)
        {
            rival.Hitter.TurnStart([]);
            rival.Pitcher.PitchingStart(ball, strikeZoneId: 5);
            match.Play(() => rival.PitchingBall.IsFlying, atMost: 2);
            match.Play(() => !rival.PitchingBall.IsFlying, atMost: 2);
            match.App.Run(seconds: 0.4f);
            match.Controller.OnOpponentTurnEnd(match.Match.OpponentInfo.PlayerId);
            match.App.Run(seconds: 1);
        }
    }

    [Fact]
    public void PracticeMatch_EndsAfterLastPitch()
    {
        using var match = new HeadlessMatch(GameMode.Single);
        match.Controller.ControlStart();
        match.Play(new(match.Controller), () => match.Controller.State == IngameState.MatchOver);
        Assert.Equal(0, match.Match.PitchingCount);
    }

    /// <summary>Points in practice only come from targets, and this ball hits none.</summary>
    [Fact]
    public void PracticeHomeRun_IsAnnouncedEvenIfItHitsNoTarget()
    {
        using var match = new HeadlessMatch(GameMode.Single);
        var board = new BannerRecorder();
        match.Controller.UiInGame = board;
        match.Controller.ControlStart();
        match.Play(new(match.Controller), () => board.Banner == HitResultBannerType.Homerun);
        Assert.True(match.Controller.BattedBall!.IsHomeRun);
    }

    [Fact]
    public void HitSound_MatchesQualityOfHit()
    {
        using var match = new HeadlessMatch(GameMode.Single);
        var recorder = new HitSoundRecorder();
        (match.Controller.Stage, match.Controller.UiInGame) = (recorder, recorder);
        match.Controller.ControlStart();
        var batter = new RandomBattingBot(match.Controller, match.App.Random, skill: 0.3f);
        match.Play(() => match.Controller.State == IngameState.MatchOver, atMost: 300, batter.Act);
        Assert.InRange(recorder.Ratings.Distinct().Count(), 3, 5);
        Assert.Equal(recorder.Ratings, recorder.BatSounds);
    }

    [Fact]
    public void PlayerWhoFinishesFirst_SeesThatOpponentIsStillPlaying()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        (match.Server!.LastTurn, match.Server.OthersAreLate) = (1, true);
        var recorder = new WaitMessageRecorder();
        match.Controller.UiInGame = recorder;
        match.Controller.ControlStart();
        match.Play(new(match.Controller), () => match.Controller.State == IngameState.GameEnd);
        match.Run(seconds: 25);
        Assert.Equal((true, false), (recorder.Waits, recorder.IsCutOff));
        match.Controller.OnGameEndAll(winner: 1);
        Assert.False(recorder.Waits);

        match.Play(new(match.Controller), () => match.Controller.State == IngameState.GameResult);
        match.Controller.GameReStart();
        match.Run(seconds: 4);
        Assert.True(recorder.Waits);
        match.Controller.OnLoadingEndAll();
        match.Run(seconds: 0.1f);
        Assert.False(recorder.Waits);
    }

    sealed class HitSoundRecorder : IMatchPresentation, IMatchHud
    {
        public List<HitSpot> BatSounds { get; } = [];

        public List<HitSpot> Ratings { get; } = [];

        public void PlayFXSound(SoundType sound, float delay)
        {
            if (sound is >= SoundType.Effect_SwingBAD and <= SoundType.Effect_SwingCRITICAL)
                BatSounds.Add(HitSpot.BAD - (sound - SoundType.Effect_SwingBAD));
        }

        public void PlayHitJudge(HitSpot word, MissedHomeRunReason reason)
        {
            if (word != HitSpot.Miss)
                Ratings.Add(word);
        }
    }

    sealed class CutSceneRecorder : IMatchPresentation
    {
        public List<CutSceneType> Films { get; } = [];

        public void PlayCutScene(CutSceneType type, Hitter batter, Action end)
        {
            Films.Add(type);
            end();
        }
    }

    /// <summary>Records the number of frames from the moment when a ball crosses the fence to the fireworks.</summary>
    sealed class FireworkRecorder(HittingBallManager balls) : IMatchPresentation
    {
        public List<int> FramesPastWall { get; } = [];

        public void PlayFirecracker(PredictedHomerunArea area)
        {
            var ball = Array.Find(balls.HittingBalls, static ball => ball is { IsMine: true, IsFlying: true })!.Data;
            FramesPastWall.Add(ball.Frame - ball.FenceOverFrame);
        }

        public void PlayCutScene(CutSceneType type, Hitter batter, Action end) => end();
    }

    sealed class HitRatingRecorder : IMatchHud
    {
        public AimErrorDirection? AimError { get; private set; }
        public MissedHomeRunReason? Reason { get; private set; }

        public void TimingGaugeShow(Swing? swing) => AimError = swing?.AimError;

        public void PlayHitJudge(HitSpot word, MissedHomeRunReason reason) => Reason = reason;
    }

    sealed class BannerRecorder : IMatchHud
    {
        public HitResultBannerType? Banner { get; private set; }

        public void ShowBallScore(HitResultBannerType banner, int points, in BallPoints parts) => Banner = banner;
    }

    sealed class WaitMessageRecorder : IMatchHud
    {
        public bool Waits { get; private set; }

        public bool IsCutOff { get; private set; }

        public void ShowWaitPlay(bool show) => Waits = show;

        public void DisConnect(bool show) => IsCutOff = show;
    }

    /// <summary>Adds up the score lines that the HUD shows for each ball.</summary>
    sealed class ScoreLineRecorder : IMatchHud
    {
        int sum;

        public List<(int Points, int Billed)> Balls { get; } = [];

        public void SetScoreText(SysMessageType message, params ReadOnlySpan<int> values) => sum += values[0];

        public void ShowBallScore(HitResultBannerType banner, int points, in BallPoints parts)
        {
            Balls.Add((points, sum));
            sum = 0;
        }
    }
}
