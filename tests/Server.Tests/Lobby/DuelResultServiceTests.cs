using Server;
using Swingvale;
using SwingvaleBattle;
using SwingvaleGame;

public sealed class DuelResultServiceTests : IDisposable
{
    readonly LobbyFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    [Fact]
    public async Task WonDuel_AddsGoldTrophiesAndARewardBoxToTheAccount()
    {
        using var player = await fixture.Enter();
        var before = (await player.Ask<UserDataLoadRes>(new UserDataLoadReq())).Player!;
        var park = GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[0];

        Assert.Null(fixture.Servers.Matches.DuelAccounts.FindPlayer("guessed", player.Suid));
        Assert.Equal(
            before.CurrentBatter,
            fixture.Servers.Matches.DuelAccounts.FindPlayer(player.Pass, player.Suid)!.Profile.Batter!.BesBasicId);
        var balance = fixture.Servers.Matches.DuelAccounts.PayEntrance(player.Suid, park.StadiumId)!.Value.Purse;
        Assert.Equal(before.TotalFreeGold - park.EntranceFee, balance.FreeGold);
        var result = fixture.Servers.Matches.DuelAccounts.Settle(player.Suid, new()
        {
            StadiumId = park.StadiumId,
            Outcome = DuelOutcome.Won,
            Score = park.Star2Score,
            OpponentScore = 0,
            Trophies = park.WinTrophy,
        });

        var after = (await player.Ask<UserDataLoadRes>(new UserDataLoadReq())).Player!;
        Assert.Equal(before.TotalFreeGold - park.EntranceFee + park.WinGold, after.TotalFreeGold);
        Assert.Equal((park.WinTrophy, 2), (after.Trophy, after.WinBoxStarCount));
        Assert.Equal(result.RewardBox!.RewardBoxSeq, after.RewardBoxes![^1].RewardBoxSeq);
        Assert.True(after.RewardBoxes[^1] is { IsLocked: true, NormalGradeCount: > 0 });
        var profile = await player.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = player.Suid });
        Assert.Equal(1, profile.ProfileInfo!.BattleWinCount);
    }

    [Fact]
    public async Task WinStreak_EndsWithADefeatButNotWithADraw()
    {
        using var player = await fixture.Enter();
        DuelOutcome[] duels =
            [DuelOutcome.Won, DuelOutcome.Won, DuelOutcome.Draw, DuelOutcome.Won, DuelOutcome.Lost, DuelOutcome.Won];
        var profiles = duels.Select(outcome => fixture.PlayDuel(player, outcome).ProfileInfo!).ToList();
        Assert.Equal([1, 2, 2, 3, 0, 1], profiles.Select(profile => profile.CurrentBattleContinueWinCount));
        Assert.Equal(3, profiles[^1].BattleContinueWinCount);
    }

    /// <summary>Players who reach a ballpark's maximum of trophies can lose a rematch before they claim the reward.</summary>
    [Fact]
    public async Task BallparkReward_CanStillBeClaimedAfterLosingARematch()
    {
        using var player = await fixture.Enter();
        var park = DuelFixture.Park;
        fixture.Servers.Store.Change(
            player.Suid, account => account.Parks.Trophies[park.StadiumId] = park.MaxTrophy - park.WinTrophy);
        fixture.PlayDuel(player);
        fixture.PlayDuel(player, DuelOutcome.Lost);
        var left = (await player.Ask<UserDataLoadRes>(new UserDataLoadReq())).Player!.Trophy;
        Assert.Equal(park.MaxTrophy - park.DefeatTrophy, left);
        await player.Ask<StadiumMaxTrophyRewardGetRes>(
            new StadiumMaxTrophyRewardGetReq { StadiumId = park.StadiumId, Language = "English" });
    }

    /// <summary>Players can lose a rematch before they see that a battle royale is unlocked. It must stay unlocked.</summary>
    [Fact]
    public async Task UnlockedBattleRoyale_StaysUnlockedAfterLosingTrophies()
    {
        using var player = await fixture.Enter();
        var parks = GameFiles.Tables.BaseballStadiumTable;
        var (first, second) = (parks.GetStadiumType(StadiumType.Pvp)[0], parks.GetStadiumType(StadiumType.Pvp)[1]);
        var royale = parks.GetStadiumType(StadiumType.BattleRoyale)[1];
        fixture.Servers.Store.Change(player.Suid, account =>
        {
            account.Parks.Trophies[first.StadiumId] = first.MaxTrophy - first.WinTrophy;
            return account.Parks.Trophies[second.StadiumId] = royale.StadiumOpenTrophy - first.MaxTrophy;
        });

        Assert.True(await IsLocked());
        Assert.Contains(royale.StadiumId, fixture.PlayDuel(player).OpenedStadiums!);
        Assert.False(await IsLocked());
        Assert.DoesNotContain(royale.StadiumId, fixture.PlayDuel(player, DuelOutcome.Lost).OpenedStadiums!);
        Assert.False(await IsLocked());
        Assert.Equal(Result.OK, fixture.Servers.Matches.RoyaleAccounts.CheckEntry(player.Suid, royale.StadiumId));

        async Task<bool> IsLocked() =>
            (await player.Ask<BattleRoyaleInfoGetRes>(new BattleRoyaleInfoGetReq())).BattleRoyaleInfos![1].Lock;
    }

    /// <summary>The same streak also counts towards the next level of the achievement, which requires more victories.</summary>
    [Fact]
    public async Task ClaimingWinStreakAchievement_DoesNotResetTheStreak()
    {
        using var player = await fixture.Enter();
        var first = GameFiles.Tables.AchievementTable.Container.Values.First(static row =>
            row!.AchievementType == (int)AchievementType.MatchCountWinning)!;
        for (var duel = 0; duel < first.AchievementCondition; duel++)
            fixture.PlayDuel(player);
        await player.Ask<AchievementRewardRes>(new AchievementRewardReq { AchievementId = first.AchievementId });
        var goals = await player.Ask<AchievementsGetRes>(new AchievementsGetReq());
        var next = goals.Achievements!.Find(goal => goal.Id == first.AchievementBasicId)!;
        Assert.Equal((2, first.AchievementCondition), (next.Level, next.Count));
    }

    [Fact]
    public async Task ProgressBeyondAnAchievement_CountsTowardsItsNextLevel()
    {
        using var player = await fixture.Enter();
        var first = GameFiles.Tables.AchievementTable.Container.Values.First(static row =>
            row!.AchievementType == (int)AchievementType.MatchStar)!;
        var stars = 0;
        while (stars <= first.AchievementCondition + 5)
            stars += fixture.PlayDuel(player).WinBoxStarCount;
        await player.Ask<AchievementRewardRes>(new AchievementRewardReq { AchievementId = first.AchievementId });
        var goals = await player.Ask<AchievementsGetRes>(new AchievementsGetReq());
        var next = goals.Achievements!.Find(goal => goal.Id == first.AchievementBasicId)!;
        Assert.Equal((2, stars - first.AchievementCondition), (next.Level, next.Count));
    }

    [Fact]
    public async Task Defeat_ResetsWinStreakGoalsThatAreNotYetReached()
    {
        using var player = await fixture.Enter();
        var goal = GameFiles.Tables.AchievementTable.Container.Values.First(static row =>
            row!.AchievementType == (int)AchievementType.MatchCountWinning)!;
        var quest = GameFiles.Tables.QuestTable.Container.Values.First(static row =>
            row!.QuestType == (int)QuestType.BattleMatchCountWinning)!;
        fixture.Servers.Store.Change(player.Suid, account => account.Quests.Quests =
            [new QuestSlot { Index = 1, QuestId = quest.QuestId, Since = fixture.Clock.GetUtcNow() }]);

        fixture.PlayDuel(player);
        Assert.Equal((1, 1), Rows());
        fixture.PlayDuel(player, DuelOutcome.Lost);
        Assert.Equal((0, 0), Rows());
        for (var duel = 0; duel < 10; duel++)
            fixture.PlayDuel(player);
        var full = Rows();
        fixture.PlayDuel(player, DuelOutcome.Lost);
        Assert.Equal(full, Rows());

        (int Goal, int Quest) Rows()
        {
            var account = fixture.Servers.Store.Find(player.Suid)!;
            return (account.Achievements.Find(own => own.Id == goal.AchievementBasicId)!.Count, account.Quests.Quests[0].Value);
        }
    }

    [Fact]
    public async Task BetterRewardBoxes_AreWonLessOften()
    {
        const int duels = 200;
        using var player = await fixture.Enter();
        var won = new List<int>();
        for (var i = 0; i < duels; i++)
        {
            fixture.Servers.Store.Change(player.Suid, static account => account.Boxes.Held = []);
            fixture.PlayDuel(player);
            won.Add(fixture.Servers.Store.Find(player.Suid)!.Boxes.Held.Single().BoxId);
        }
        var (silver, gold) = (GameFiles.Rules.BoxPercent[0], GameFiles.Rules.BoxPercent[1]);
        var expected = duels * silver / (silver + gold);
        Assert.InRange(won.Count(static box => box == DuelFixture.Park.RewardBasicId1), expected - 25, expected + 25);
    }

    [Fact]
    public async Task RewardBox_ContainsCardsOfItsBallparkAndALeagueBonus()
    {
        using var player = await fixture.Enter();
        var (season, bonus) = (LeagueService.SeasonOf(fixture.Clock.GetUtcNow()), 0);
        for (var i = 0; i < 10; i++)
        {
            fixture.Servers.Store.Change(player.Suid, account =>
            {
                account.Wallet.Earn(WalletChangeReason.Start, cash: 100);
                return (account.League.Date, account.League.Grade) = (season, LeagueGrade.World1);
            });
            var box = fixture.PlayDuel(player).RewardBox!;
            var items = (await player.Ask<RewardBoxOpenCashRes>(
                new RewardBoxOpenCashReq { RewardBoxSeq = box.RewardBoxSeq })).Items!;
            bonus += items.Count(static item => item.IsBonus);
            foreach (var item in items.Where(static item => item.BesBasicId > 0))
            {
                var card = CardInfo.Of(GameFiles.Tables, (CardType)item.ItemType, item.BesBasicId);
                Assert.True(card.StadiumId == DuelFixture.Park.StadiumId || card.Grade > GradeType.Major, $"{card}");
            }
        }
        Assert.True(bonus > 0);
    }

    [Fact]
    public async Task BoxFromFirstBallpark_CanContainCardsFromLaterBallparks()
    {
        using var player = await fixture.Enter();
        int[] parks = [.. GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)
            .Take(3).Select(static park => park.StadiumId)];
        fixture.Servers.Store.Change(player.Suid, account =>
        {
            foreach (var park in parks)
                account.Parks.Trophies.TryAdd(park, 0);
            account.Mails.Add(new()
            {
                Seq = 1,
                Kind = MailTitle.Event,
                Item = ItemKind.Box,
                ItemId = DuelFixture.Park.RewardBasicId1,
                Count = 50,
            });
            return account.LastMail = 1;
        });
        var cards = (await player.Ask<MailBoxRewardAcceptRes>(new MailBoxRewardAcceptReq { Seq = 1 })).Items!
            .Where(static item => item.BesBasicId > 0)
            .Select(static item => CardInfo.Of(GameFiles.Tables, (CardType)item.ItemType, item.BesBasicId));
        Assert.Equal(parks.Order(), cards.Select(static card => card.StadiumId).Distinct().Order());
    }

    /// <summary>A bonus of 2% is less than one card per box, so the test adds up the cards of many boxes.</summary>
    [Fact]
    public async Task SmallestLeagueBonus_StillAddsCardsToRewardBoxes()
    {
        using var player = await fixture.Enter();
        var (cards, bonus) = (0, 0);
        for (var i = 0; i < 200; i++)
        {
            fixture.Servers.Store.Change(player.Suid, account =>
            {
                account.Boxes.Held = [];
                return (account.League.Date, account.League.Grade) =
                    (LeagueService.SeasonOf(fixture.Clock.GetUtcNow()), LeagueGrade.Single1);
            });
            var box = fixture.PlayDuel(player).RewardBox!;
            cards += box.NormalGradeCount + box.MinorGradeCount;
            bonus += box.BonusNormalGradeCount + box.BonusMinorGradeCount;
        }
        var promised = cards * GameFiles.Tables.LeagueGradeTable.Get(LeagueGrade.Single1)!.BonusCard;
        Assert.InRange(bonus, promised * 0.5f, promised * 1.5f);
    }

    [Fact]
    public async Task LeavingADuel_IsSavedAsDefeatBeforeTheNextLogin()
    {
        using var player = await fixture.Enter();
        var line = await LookForDuel(player);
        fixture.Clock.Advance(TimeSpan.FromSeconds(2));
        AwaitMatch(line);
        // This message confirms that the game has received the match. From now on, a disconnect can lead to a defeat.
        line.Send(new LoadingEndQ());
        var connection = line.Connection!;
        line.Disconnect();
        Assert.True(SpinWait.SpinUntil(() => fixture.Servers.HasNoMessagesInTransit(connection), 60_000));

        using var again = await fixture.Enter(player.Pass);
        var profile = await again.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = player.Suid });
        Assert.Equal(1, profile.ProfileInfo!.BattleLoseCount);
    }

    /// <summary>Friends who want to play against each other don't start their search at exactly the same moment.</summary>
    [Fact]
    public async Task Matchmaking_WaitsAFewSecondsForAnotherPlayer()
    {
        using var first = await fixture.Enter();
        using var second = await fixture.Enter();
        var line = await LookForDuel(first);
        fixture.Clock.Advance(TimeSpan.FromSeconds(2));
        var other = await LookForDuel(second);
        fixture.Clock.Advance(TimeSpan.FromSeconds(4));
        Assert.Equal(AwaitMatch(line).BattleId, AwaitMatch(other).BattleId);
    }

    [Fact]
    public async Task DuelInterruptedByServerStop_IsRefunded()
    {
        var file = LobbyFixture.NewFile();
        string pass;
        long gold;
        using (var before = new LobbyFixture(accounts: file))
        {
            using var player = await before.Enter();
            (pass, gold) = (player.Pass, (await player.Load()).Player!.TotalFreeGold);
            before.Servers.Matches.DuelAccounts.PayEntrance(player.Suid, DuelFixture.Park.StadiumId);
            using var again = await before.Enter(pass);
            Assert.Equal(gold - DuelFixture.Park.EntranceFee, (await again.Load()).Player!.TotalFreeGold);
        }
        using var after = new LobbyFixture(accounts: file);
        for (var i = 0; i < 2; i++)
        {
            using var player = await after.Enter(pass);
            Assert.Equal(gold, (await player.Load()).Player!.TotalFreeGold);
        }
    }

    /// <summary>Closing the host's game stops the servers. If this always refunded duels, hosts would never lose.</summary>
    [Theory]
    [InlineData(false, 0, 0, 1, 2)]
    [InlineData(true, 0, 0, 0, 0)]
    public async Task RepeatedlyQuittingDuringDuels_CountsAsDefeatForServerHost(bool isGuest, params int[] lost)
    {
        var (file, fee) = (LobbyFixture.NewFile(), DuelFixture.Park.EntranceFee);
        var (pass, gold) = ((string?)null, 0L);
        foreach (var defeats in lost)
        {
            using var fixture = new LobbyFixture(accounts: file);
            using var player = await fixture.Enter(pass, isGuest);
            var now = (await player.Load()).Player!.TotalFreeGold;
            gold = pass is null ? now : gold;
            pass = player.Pass;
            var profile = (await player.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = player.Suid })).ProfileInfo!;
            Assert.Equal((gold - (defeats * fee), defeats), (now, profile.BattleLoseCount));
            Assert.Equal(defeats, fixture.Servers.Store.Find(player.Suid)!.League.Losses);
            fixture.Servers.Matches.DuelAccounts.PayEntrance(player.Suid, DuelFixture.Park.StadiumId);
        }
    }

    static async Task<TestMatchClient<SwingvaleBattle.Protocol>> LookForDuel(LobbyClient player)
    {
        var response = await player.Ask<BattleConnectRes>(new BattleConnectReq());
        var line = new TestMatchClient<SwingvaleBattle.Protocol>(
            player.Suid, new(response.BattleHost!, response.BattlePort, response.BattleKey!));
        Assert.True(SpinWait.SpinUntil(() => DuelFixture.Process(line).IsConnected, 60_000));
        line.Send(new AuthQ { AccountPass = player.Pass, Suid = player.Suid, StadiumId = DuelFixture.Park.StadiumId });
        Assert.True(SpinWait.SpinUntil(() => DuelFixture.Process(line).TryTake<AuthA>(out _), 60_000));
        return line;
    }

    static BattleMatch AwaitMatch(TestMatchClient<SwingvaleBattle.Protocol> line)
    {
        BattleMatch? match = null;
        Assert.True(SpinWait.SpinUntil(() => DuelFixture.Process(line).TryTake(out match), 60_000));
        return match!;
    }
}
