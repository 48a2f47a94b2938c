using Server;
using Swingvale;
using SwingvaleChallenge;
using SwingvaleGame;
using GameResultQ = SwingvaleChallenge.GameResultQ;

public sealed class ChallengeTests : IDisposable
{
    readonly ChallengeFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    [Fact]
    public async Task ChallengeResult_GivesADailyRankAndARewardBox()
    {
        using var caller = await fixture.Enter();
        var balances = (await caller.Load()).Player!;
        var player = await fixture.Run(caller);
        var challengeObjects = fixture.Await<GameStartA>(player).ChallengeObjects!;
        var gold = 0L;
        for (var id = 0; id < 20; id++)
        {
            fixture.AdvanceTime(3);
            player.Send(Ball(id, 900));
            gold += fixture.Await<ScoreResultA>(player).Gold;
        }
        var clock = challengeObjects.Single(challengeObject => challengeObject.ObjectType == ChallengeObjectType.Clock);
        Assert.InRange(Strike(player, ChallengeObjectType.Clock).RewardCount, clock.RewardMin, clock.RewardMax);
        fixture.AdvanceTime(1);
        var zone = Strike(player, ChallengeObjectType.GoldZone);
        Assert.Equal(RewardType.Gold, zone.RewardType);
        gold += zone.RewardCount;

        player.Send(new GameResultQ());
        var result = fixture.Await<GameResultA>(player);
        Assert.Equal((zone.TotalScore, gold), (result.TotalScore, result.PlayGold));
        Assert.Equal(
            (balances.TotalFreeGold + gold, balances.TotalFreeCash + result.PlayCash),
            (result.TotalFreeGold, result.TotalFreeCash));
        player.Send(new GameResultQ()); // the game repeats this message if the response was lost
        Assert.Equal(gold, fixture.Await<GameResultA>(player).PlayGold);
        Assert.Equal(balances.TotalFreeGold + gold, (await caller.Load()).Player!.TotalFreeGold);

        var today = await Show(caller);
        Assert.Equal((gold, result.TotalScore, false), (today.CurrentGold, today.CurrentMyRank!.Point, today.IsUpdated));
        Assert.Equal(PriceType.Gold, today.EnterTickets![0].Type);
        await caller.Refuse(Result.ChallengeEnded, new ChallengeConnectReq
        {
            ChallengeDate = (await caller.Ask<GameModeSelectInfoRes>(new GameModeSelectInfoReq())).ChallengeDate,
            SelectBatterId = balances.CurrentBatter,
        });

        fixture.Clock.Advance(today.RemainTime + TimeSpan.FromMinutes(2));
        var tomorrow = await Show(caller);
        Assert.Equal((true, 0L, 0L), (tomorrow.IsUpdated, tomorrow.CurrentGold, tomorrow.CurrentMyRank!.Point));
        Assert.Equal(today.CurrentMyRank.Rank, tomorrow.BeforeMyRank!.Rank);
        Assert.NotEqual(today.CurrentRank![0].Suid, tomorrow.CurrentRank![0].Suid);
        Assert.Equal(PriceType.None, tomorrow.EnterTickets![0].Type);
        Assert.True((await caller.Ask<ChallengeRewardGetRes>(new ChallengeRewardGetReq())).IsRewarded);
        Assert.False((await Show(caller)).IsUpdated);
    }

    [Fact]
    public async Task WinningBatterCard_KeepsCurrentBatterInDailyChallenge()
    {
        using var caller = await fixture.Enter();
        var own = (await caller.Load()).Player!.CurrentBatter;
        while (ChallengeService.BattersOf(GameFiles.Tables, fixture.Clock.GetUtcNow().UtcDateTime.Date).Contains(own))
            fixture.Clock.Advance(TimeSpan.FromDays(1));
        await fixture.Run(caller);
        var won = (await FindBatters()).First(batter => batter != own);
        fixture.Accounts.Change(caller.Suid, account =>
        {
            account.Collection.Cards.Add(new() { Type = CardType.Batter, Id = won, Level = 1, Count = 1 });
            return true;
        });
        Assert.Empty(new[] { own, won }.Except(await FindBatters()));
        await fixture.Run(caller, PriceType.Gold);

        async Task<List<int>> FindBatters() =>
            (await caller.Ask<GameModeSelectInfoRes>(new GameModeSelectInfoReq())).BatterIds!;
    }

    [Fact]
    public async Task RepeatedOrForgedHits_GiveNoChallengeRewards()
    {
        using var caller = await fixture.Enter();
        var player = await fixture.Run(caller);
        fixture.Await<GameStartA>(player);
        Assert.NotEqual(RewardType.None, Strike(player, ChallengeObjectType.RandomBox).RewardType);
        fixture.AdvanceTime(1);
        var score = 0;
        foreach (var absent in (ChallengeObjectType[])[ChallengeObjectType.RandomBox, (ChallengeObjectType)77])
        {
            var answer = Strike(player, absent);
            Assert.Equal((RewardType.None, 0), (answer.RewardType, answer.RewardCount));
            score = answer.TotalScore;
        }
        player.Send(Ball(id: 1, 500));
        score += 500;
        Assert.Equal(score, fixture.Await<ScoreResultA>(player).TotalScore);
        var forged = Ball(id: 2, 500);
        forged.AddScore *= 10;
        foreach (var worthless in (ScoreResultQ[])[Ball(id: 1, 500), forged])
        {
            player.Send(worthless);
            var answer = fixture.Await<ScoreResultA>(player);
            Assert.Equal((score, 0), (answer.TotalScore, answer.Gold));
        }
        Assert.Equal(ChallengeObjectType.RandomBox, fixture.Await<ObjectMake>(player).NewObject!.ObjectType);
        Assert.NotEqual(RewardType.None, Strike(player, ChallengeObjectType.RandomBox).RewardType);
    }

    /// <summary>The gold zone is a part of the field that pays gold. Quests count hits there even if it pays none.</summary>
    [Fact]
    public async Task GoldZone_CanStillBeHitAfterReachingTheDailyGoldLimit()
    {
        using var caller = await fixture.Enter();
        var most = (await Show(caller)).MaxGold;
        fixture.Accounts.Change(caller.Suid, account => account.Modes.Challenge.Gold = most);
        var player = await fixture.Run(caller);
        fixture.Await<GameStartA>(player);
        for (var strike = 0; strike < 2; strike++)
        {
            var answer = Strike(player, ChallengeObjectType.GoldZone);
            Assert.Equal((RewardType.Gold, 0), (answer.RewardType, answer.RewardCount));
            fixture.AdvanceTime(3);
        }
    }

    [Theory]
    [InlineData(ChallengeObjectType.Statue)]
    [InlineData(ChallengeObjectType.Pole)]
    public async Task HittingStadiumObjects_SometimesGivesALittleGold(ChallengeObjectType type)
    {
        using var caller = await fixture.Enter();
        var player = await fixture.Run(caller);
        var finds = new List<int>();
        for (var strike = 0; strike < 28; strike++)
        {
            fixture.AdvanceTime(3);
            var answer = Strike(player, type);
            Assert.Equal(answer.RewardCount > 0 ? RewardType.Gold : RewardType.None, answer.RewardType);
            finds.Add(answer.RewardCount);
        }
        Assert.InRange(finds.Count(static gold => gold > 0), 2, 18);
        player.Send(new GameResultQ());
        Assert.Equal(finds.Sum(), fixture.Await<GameResultA>(player).PlayGold);
    }

    [Fact]
    public async Task PlayerWhoLosesConnection_KeepsRewardsEarnedSoFar()
    {
        using var caller = await fixture.Enter();
        var before = (await caller.Load()).Player!.TotalFreeGold;
        var player = await fixture.Run(caller);
        player.Send(Ball(id: 0, 1500));
        var gold = fixture.Await<ScoreResultA>(player).Gold;
        fixture.Disconnect(player);
        Assert.True(gold > 0);
        Assert.Equal(before + gold, (await caller.Load()).Player!.TotalFreeGold);
        var day = await Show(caller);
        Assert.Equal((1500L, gold, PriceType.Gold), (day.CurrentMyRank!.Point, (int)day.CurrentGold, day.EnterTickets![0].Type));

        Assert.Equal(PriceType.AD, day.EnterTickets[1].Type);
        player = await fixture.Run(caller, PriceType.AD);
        fixture.Await<GameStartA>(player);
        fixture.Disconnect(player);
        Assert.Single((await Show(caller)).EnterTickets!);
    }

    [Fact]
    public async Task StartingASecondChallenge_EndsTheFirstAndKeepsItsGold()
    {
        using var caller = await fixture.Enter();
        var first = await fixture.Run(caller);
        first.Send(Ball(id: 0, 1500));
        var gold = fixture.Await<ScoreResultA>(first).Gold;
        var second = await fixture.Run(caller, PriceType.AD);
        fixture.Await<GameStartA>(second);
        Assert.False(first.IsConnected);
        Assert.Equal(gold, (await Show(caller)).CurrentGold);
    }

    [Fact]
    public async Task ReportedScore_IsLimitedToWhatIsPossibleInTheTime()
    {
        using var caller = await fixture.Enter();
        var player = await fixture.Run(caller);
        fixture.Await<GameStartA>(player);
        var scores = new List<int>();
        for (var id = 0; id < 100; id++)
        {
            player.Send(Ball(id, id < 2 ? 1_000_000 : 300));
            scores.Add(fixture.Await<ScoreResultA>(player).TotalScore);
            fixture.AdvanceTime(3);
        }
        Assert.InRange(scores[0], 1_500, 2_200);
        Assert.InRange(scores[1] - scores[0], scores[0], 3_000);
        Assert.Equal(300, scores[20] - scores[19]);
        Assert.Equal(scores[60], scores[99]);
    }

    /// <summary>The game has already shown the bonus points to the player, so the server must accept them.</summary>
    [Fact]
    public async Task HighestPossibleScoreWithSkillBonuses_IsAccepted()
    {
        var tables = GameFiles.Tables;
        var (batter, level, skills) = tables.BatterBasicTable.Container.Values.OfType<SwingvaleTable.BatterBasic>()
            .Where(static row => row.Enable)
            .Select(row => (Id: row.BatterBasicId, Level: CardLevelCalculator.GetMaxLevel(tables, (GradeType)row.GradeType)))
            .Select(card => (card.Id, card.Level, Skills: new BatterSkills(
                MatchBatter.Of(tables, card.Id, card.Level, [], []).Passives).Bonus))
            .MaxBy(static card => card.Skills.CyclingPointUP + card.Skills.ComboPointUP);
        using var caller = await fixture.Enter();
        while (!ChallengeService.BattersOf(tables, fixture.Clock.GetUtcNow().UtcDateTime.Date).Contains(batter))
            fixture.Clock.Advance(TimeSpan.FromDays(1));
        fixture.Accounts.Change(caller.Suid, account =>
        {
            account.Collection.Cards.Add(new() { Type = CardType.Batter, Id = batter, Level = level });
            return account.Collection.Batter = batter;
        });
        var player = await fixture.Run(caller);
        fixture.Await<GameStartA>(player);
        var ball = new BallData { BallCheckResult = BallData.FenceResult.HomeRun, BoundFrame = 0, Distance = 200 };
        var shown = 0;
        for (var row = 1; row <= 3; row++)
        {
            ball.CyclingHR = row == 3;
            var points = BallPoints.OfScuffle(ball, HitSpot.CRITICAL, row, skills, tables.GameModifier).GetTotal();
            player.Send(Ball(id: row, points));
            Assert.Equal(shown += points, fixture.Await<ScoreResultA>(player).TotalScore);
            fixture.AdvanceTime(3);
        }
    }

    [Fact]
    public async Task ReportedHomeRuns_CannotExceedTheNumberOfPitches()
    {
        using var caller = await fixture.Enter();
        var quest = GameFiles.Tables.QuestTable.Container.Values.First(row => row!.QuestType == (int)QuestType.AllModeHomerun)!;
        fixture.Accounts.Change(caller.Suid, account => account.Quests.Quests =
            [new QuestSlot { Index = 1, QuestId = quest.QuestId, Since = fixture.Clock.GetUtcNow() }]);
        var player = await fixture.Run(caller);
        fixture.Await<GameStartA>(player);
        fixture.AdvanceTime(3);
        player.Send(new GameResultQ
        {
            QuestCounts = new() { [QuestType.AllModeHomerun] = 200 },
            AchievementCounts = new() { [AchievementType.TotalAllHomerun] = 200 },
        });
        fixture.Await<GameResultA>(player);
        var account = fixture.Accounts.Find(caller.Suid)!;
        var goal = account.Achievements.Find(static goal => goal.Id == (int)AchievementType.TotalAllHomerun)!;
        Assert.Equal((2, 2), (account.Quests.Quests[0].Value, goal.Count));
    }

    [Fact]
    public async Task HitsReportedFasterThanPossible_ScoreNoPoints()
    {
        using var caller = await fixture.Enter();
        var player = await fixture.Run(caller);
        fixture.Await<GameStartA>(player);
        fixture.AdvanceTime(7);
        for (var id = 0; id < 5; id++)
            player.Send(Ball(id, 300));
        fixture.AdvanceTime(0.1);
        Assert.Equal([300, 600, 900, 900, 900], player.Messages.OfType<ScoreResultA>().Select(ball => ball.TotalScore));
    }

    [Fact]
    public async Task ChallengePlayedOverMidnight_IsRankedOnTheDayItStarted()
    {
        using var caller = await fixture.Enter();
        fixture.Clock.Advance((await Show(caller)).RemainTime - TimeSpan.FromSeconds(3));
        var player = await fixture.Run(caller);
        player.Send(Ball(id: 0, 1500));
        fixture.Await<ScoreResultA>(player);
        fixture.AdvanceTime(6);
        player.Send(Ball(id: 1, 1500));
        player.Send(new GameResultQ());
        Assert.Equal(3_000, fixture.Await<GameResultA>(player).TotalScore);
        var day = await Show(caller);
        Assert.Equal((3_000L, 0L, 0L), (day.BeforeMyRank!.Point, day.CurrentMyRank!.Point, day.CurrentGold));
        Assert.Equal((true, PriceType.None), (day.IsUpdated, day.EnterTickets![0].Type));
    }

    static ScoreResultQ Ball(int id, int points) => new()
    {
        Id = id,
        AddScore = points,
        HitSpot = 2,
        SecureScore = ScoreResult.ComputeChecksum(points, 0, 2, id),
    };

    static async Task<ChallengeInfoGetRes> Show(LobbyClient caller) =>
        await caller.Ask<ChallengeInfoGetRes>(new ChallengeInfoGetReq());

    ObjectCrashA Strike(TestMatchClient<SwingvaleChallenge.Protocol> player, ChallengeObjectType type)
    {
        player.Send(new ObjectCrashQ { ObjectType = type });
        return fixture.Await<ObjectCrashA>(player);
    }
}
