using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Time.Testing;
using Server;
using Swingvale;
using SwingvaleBattle;
using SwingvaleTable;

/// <summary>Simulates many duels against bots, without sockets or real time.</summary>
public class BotPlayerTests
{
    // The duration of a turn in seconds, by its result. It includes the wait before the pitch.
    const double HomerunTurn = 7.2;
    const double HitTurn = 6.2;
    const double FoulTurn = 4.6;
    const double MissTurn = 3.5;

    static Entrant Player => new FakeResultService().FindPlayer(FakeResultService.Pass, 7)!;

    static PitcherBasic Pitcher => GameFiles.Tables.PitcherBasicTable.Item(DuelFixture.Park.PitcherId1)!;

    [Theory]
    [InlineData(2.7f, 0.090f, 0.13f, 0.30, 0.60)]
    [InlineData(13.2f, 0.030f, 0.036f, 0.45, 0.85)]
    [InlineData(1.3f, 0.030f, 0.036f, 0.85, 1.00)]
    [InlineData(13.2f, 0.090f, 0.13f, 0.00, 0.25)]
    public void BotSkillLevel_DeterminesHowOftenThePlayerWins(float level, float timing, float aim, double least, double most)
    {
        const int Duels = 80;
        var won = Enumerable.Range(0, Duels).Select(seed => Play(seed, level, new(timing, aim)))
            .Count(static duel => duel.Person.Score > duel.Rival.Score);
        GameplayBalanceAssert.AssertShare("Duels won", (double)won / Duels, least, most);
    }

    /// <summary>The bot's level can be too high, for example after a better player has used the same account.</summary>
    [Fact]
    public void BotSkillLevel_DropsWithinAFewDuelsForAWeakerPlayer()
    {
        const float own = 2.7f;
        var (level, duels) = (13.2f, 0);
        while (level > own + 2)
            level = BattingSkillLevel.GetLevelAfter(level, Play(++duels, level, new(0.090f, 0.13f)).Verdict);
        Assert.True(
            duels <= 6, $"It takes {duels} duels until opponents are as weak as the player, expected at most 6. A value in "
                + "content/tables has changed too much.");
    }

    /// <summary>A leading bot that stops scoring would look as if it let the player win.</summary>
    [Fact]
    public void BotThatIsFarAhead_StillScoresSometimes()
    {
        const int Balls = 400;
        var services = CreateServices(seed: 3);
        var seat = services.CreateBot([Player], DuelFixture.Park).CreateSeat(services);
        var bat = new BotBatter(services, new(4), DuelFixture.Park, seat.Batter, Pitcher, ballPower: 0);
        var form = new BotAccuracyVariation(BattingSkillLevel.Lowest, new(5));
        var scored = Enumerable.Range(0, Balls).Count(_ => bat.SimulateBall(form.Next(lead: 3000, left: 60)).Points > 0);
        GameplayBalanceAssert.AssertShare("Balls with which a rival far ahead scores", (double)scored / Balls, 0.12, 0.4);
    }

    [Fact]
    public void OpponentsLevel_DoesNotChangePlayersNumberOfHomeRuns()
    {
        const int Balls = 300;
        var services = CreateServices(seed: 3);
        var newcomer = Player.CreateSeat(services);
        Assert.Equal(HomeRunsBeside(level: 1), HomeRunsBeside(level: 12));

        int HomeRunsBeside(int level)
        {
            var other = new FakeResultService { Level = level }.FindPlayer(FakeResultService.Pass, 8)!.CreateSeat(services);
            var duel = new Duel(services, new FakeResultService(), DuelFixture.Park, newcomer, other);
            var simulator = new BattingSimulator(services.Tables, services.Curves, newcomer.Batter, Pitcher, seed: 4)
            {
                BallPower = duel.BallPower,
            };
            return Enumerable.Range(0, Balls).Count(
                _ => simulator.PerformSwing(simulator.ChooseSwing(new(0.03f, 0.04f))) && simulator.Ball.IsHomeRun);
        }
    }

    [Fact]
    public void SkillsUsedAgainstABot_ReduceItsPoints()
    {
        const int Balls = 150;
        var services = CreateServices(seed: 3);
        var seat = services.CreateBot([Player], DuelFixture.Park).CreateSeat(services);
        var skills = services.Tables.SkillTable.Container.Values.Where(skill => skill.SkillLv == 1
            && services.Tables.SkillBasicTable.Item(skill.SkillBasicId)!.OperationType != Passive.PassiveOperationType);
        var free = PointsUnder(0);
        Assert.All(skills, skill => Assert.True(
            PointsUnder(skill.SkillId) < free,
            $"{services.Tables.SkillBasicTable.Item(skill.SkillBasicId)!.SkillIcon} has no effect on an opponent at level 1: "
                + "make it stronger in Skill.json."));

        int PointsUnder(int skillId)
        {
            var bat = new BotBatter(services, new(4), DuelFixture.Park, seat.Batter, Pitcher, (int)seat.Batter.Stats.Power);
            return Enumerable.Range(0, Balls).Sum(_ => bat.SimulateBall(BattingSkillLevel.SkillAt(7), skillId).Points);
        }
    }

    [Fact]
    public void SkillThatKeepsComboAfterMiss_GivesBotsMorePoints()
    {
        const int Balls = 100;
        var services = CreateServices(seed: 3);
        var seat = services.CreateBot([Player], DuelFixture.Park).CreateSeat(services);
        var basic = services.Tables.SkillBasicTable.Container.Values.Single(static skill => skill!.SkillIcon == "Sk_RedThread")!;
        var (kept, ended) = (PointsWith(chance: 1), PointsWith(chance: 0));
        Assert.All(kept.Zip(ended), static ball => Assert.True(ball.First >= ball.Second));
        Assert.True(kept.Sum() > ended.Sum());

        int[] PointsWith(float chance)
        {
            var skill = new Passive(
                new() { OperationRatio = chance }, basic, services.Tables.SkillEffectTable.GetList(basic.SkilleffectId));
            var bat = new BotBatter(
                services, new(4), DuelFixture.Park, seat.Batter with { Passives = [skill] }, Pitcher, ballPower: 0);
            return [.. Enumerable.Range(0, Balls).Select(_ => bat.SimulateBall(BattingSkillLevel.SkillAt(7)).Points)];
        }
    }

    /// <summary>The skill makes bots miss some balls that they would hit with the same swings otherwise.</summary>
    [Fact]
    public void HeckleSkill_MakesBotsMissMoreBalls()
    {
        const int Balls = 300;
        var services = CreateServices(seed: 3);
        var batter = Player.CreateSeat(services).Batter;
        var basic = services.Tables.SkillBasicTable.Container.Values.Single(static skill => skill!.SkillIcon == "Sk_Heckle")!;
        var heckling = OpponentSkill.Of(services.Tables, services.Tables.SkillTable.Get(basic.SkillBasicId, 1)!.SkillId);
        var (free, heckled) = (HitsUnder(null), HitsUnder(heckling));
        Assert.Subset(free, heckled);
        Assert.InRange(heckled.Count, 1, free.Count - 5);

        HashSet<int> HitsUnder(OpponentSkill? opponentSkill) => [.. Enumerable.Range(0, Balls).Where(seed =>
        {
            var simulator = new BattingSimulator(services.Tables, services.Curves, batter, Pitcher, seed) { BallPower = 0 };
            return simulator.PerformSwing(simulator.ChooseSwing(new(0.03f, 0.2f), opponentSkill));
        })];
    }

    /// <summary>A higher entry fee means stronger bots, even if the player is new to the game.</summary>
    [Theory]
    [InlineData(StadiumType.Tournament)]
    [InlineData(StadiumType.BattleRoyale)]
    public void MatchesWithHigherEntryFees_HaveStrongerBots(StadiumType type)
    {
        var services = CreateServices(seed: 1);
        var rivals = GameFiles.Tables.BaseballStadiumTable.GetStadiumType(type)
            .ConvertAll(park => Enumerable.Range(0, 10).Select(_ => services.CreateBot([Player], park)).ToList());
        for (var i = 1; i < rivals.Count; i++)
        {
            Assert.True(rivals[i].Min(rival => rival.Level) > rivals[i - 1].Max(rival => rival.Level));
            Assert.True(TrophiesOf(rivals[i]) > TrophiesOf(rivals[i - 1]));
        }
    }

    /// <summary>Players can open the bot's profile, which must not contradict the winning streak in the match.</summary>
    [Fact]
    public void BotsCurrentWinStreak_IsShorterThanTheRecordInItsProfile()
    {
        var clock = new FakeTimeProvider();
        var (services, simulatedPlayers) = (CreateServices(seed: 1, clock), new SimulatedPlayers(GameFiles.Tables));
        var strong = Player with { Level = BattingSkillLevel.Highest };
        var rivals = Enumerable.Range(0, 40).Select(_ => services.CreateBot([strong], DuelFixture.Park).Profile).ToList();
        Assert.Contains(rivals, static rival => rival.CurrentBattleContinueWinCount > 2);
        Assert.DoesNotContain(rivals, rival => rival.CurrentBattleContinueWinCount
            >= simulatedPlayers.Profile(rival.PlayerId, clock.GetUtcNow())!.BattleContinueWinCount);
    }

    /// <summary>Some achievements require an opponent who uses skills, and some players only meet bots.</summary>
    [Fact]
    public void Bots_SometimesUseSkillsAgainstPlayer()
    {
        const int Duels = 10;
        var count = Enumerable.Range(0, Duels)
            .Count(seed => Play(seed, 13.2f, new(0.030f, 0.036f)).Person.OpponentSkills.Count > 0);
        GameplayBalanceAssert.AssertShare("Duels in which a rival strikes a toy", (double)count / Duels, 0.3, 1);
    }

    static double TrophiesOf(List<Entrant> rivals) => rivals.Average(rival => rival.Profile.Trophy);

    static MatchServices CreateServices(int seed, TimeProvider? clock = null, Lock? gate = null) => new(
        GameFiles.CreateMatchContent(GameFiles.Tables, clock ?? new FakeTimeProvider(), seed, NullLogger.Instance), gate
            ?? new Lock());

    static (MatchParticipant Person, MatchParticipant Rival, BattingSkillRating Verdict) Play(
        int seed, float level, BattingAccuracy hand)
    {
        var (clock, gate, accounts) = (new FakeTimeProvider(), new Lock(), new FakeResultService());
        var services = CreateServices(seed, clock, gate);
        var player = Player with { Level = level };
        var person = player.CreateSeat(services);
        var rival = services.CreateBot([player], DuelFixture.Park).CreateSeat(services);
        var duel = new Duel(services, accounts, DuelFixture.Park, person, rival);
        duel.Begin();
        duel.Handle(person, new LoadingEndQ());
        duel.Handle(person, new GameStartQ());

        var simulator = new BattingSimulator(services.Tables, services.Curves, person.Batter, Pitcher, seed + 5000)
        {
            BallPower = person.Batter.Stats.Power,
        };
        clock.Advance(TimeSpan.FromSeconds(3));
        var streak = 0;
        while (duel.CanStartTurn(person))
        {
            var isHit = simulator.PerformSwing(simulator.ChooseSwing(hand));
            Pass(!isHit ? MissTurn : simulator.Ball.IsFoul ? FoulTurn : simulator.Ball.IsHomeRun ? HomerunTurn : HitTurn);
            streak = isHit && simulator.Ball.IsHomeRun ? streak + 1 : 0;
            if (!isHit || simulator.Ball.IsFoul)
                continue;
            var points = BallPoints.OfMatch(
                simulator.Ball, simulator.Swing.Spot, streak, [], predicted: null, simulator.Skills.Bonus,
                services.Tables.GameModifier);
            duel.Score(person, points.GetTotal(), (int)points.ResultType, []);
        }
        lock (gate)
        {
            duel.Handle(person, new GameEndQ());
            duel.Handle(person, new GameResultQ());
        }
        services.AccountQueue.Close();
        return (person, rival, accounts.DuelReports.Single().Report.RatedResult);

        void Pass(double seconds)
        {
            for (var left = seconds; left > 0; left -= 0.25)
            {
                clock.Advance(TimeSpan.FromSeconds(0.25));
                // Read the clock as often as the servers do. After a long gap, they would assume that the computer has slept.
                _ = services.Scheduler.Now;
            }
        }
    }
}
