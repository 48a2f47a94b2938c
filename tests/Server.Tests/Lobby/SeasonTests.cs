using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests rankings, seasons and gifts that change every day, week or month.</summary>
public sealed class SeasonTests : IDisposable
{
    readonly LobbyFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    [Fact]
    public async Task LeagueSeasonResult_IsShownAndRewardedOnlyOnce()
    {
        using var player = await fixture.Enter();
        var first = await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq());
        Assert.True(first.CurrentLeagueInfo!.Rank > 0 && first.BeforeLeagueInfo is null);
        for (var i = 0; i < 60; i++)
            fixture.PlayDuel(player);
        Assert.True(
            (await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq())).CurrentLeagueInfo!.Rank < first.CurrentLeagueInfo.Rank);

        Sleep(first.CurrentLeagueRemainTime);
        fixture.PlayDuel(player, DuelOutcome.Lost);
        var before = (await player.Load()).Player!.TotalFreeGold;
        var end = await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq());
        Assert.InRange(end.BeforeLeagueInfo!.Rank, 1, 10);
        Assert.Equal(LeagueGrade.Single1, end.CurrentLeagueInfo!.Grade);
        Assert.NotEqual(end.BeforeLeagueInfo.LeagueDate, end.CurrentLeagueInfo.LeagueDate);
        Assert.Equal(
            (player.Suid, 60),
            (end.BeforeLeagueInfo.Ranks![end.BeforeLeagueInfo.Rank - 1].Suid,
                end.BeforeLeagueInfo.Ranks[end.BeforeLeagueInfo.Rank - 1].WinCount));
        Assert.NotEmpty(end.Rewards!.Items!);
        Assert.Equal(before + end.Rewards.Gold, (await player.Load()).Player!.TotalFreeGold);
        var own = end.CurrentLeagueInfo.Ranks!.Single(row => row.Suid == player.Suid);
        Assert.Equal((0, 1), (own.WinCount, own.LoseCount));
        var profile = (await player.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = player.Suid })).ProfileInfo!;
        Assert.Equal(
            (end.CurrentLeagueInfo.Grade, end.CurrentLeagueInfo.Rank), (profile.LeagueBestGrade, profile.LeagueBestRank));
        var again = await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq());
        Assert.Equal(
            (end.BeforeLeagueInfo.Rank, end.Rewards.Gold, before + end.Rewards.Gold),
            (again.BeforeLeagueInfo!.Rank, again.Rewards!.Gold, (await player.Load()).Player!.TotalFreeGold));
    }

    /// <summary>Simulated players win no gold in the last minute, so they can't overtake a player at the end.</summary>
    [Fact]
    public async Task FinalLeagueRanking_EqualsTheRankingOneMinuteBeforeTheEnd()
    {
        using var player = await fixture.Enter();
        for (var i = 0; i < 10; i++)
            fixture.PlayDuel(player);
        var lastMinute = TimeSpan.FromMinutes(1);
        fixture.Clock.Advance(
            (await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq())).CurrentLeagueRemainTime - lastMinute);
        var shown = (await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq())).CurrentLeagueInfo!;
        fixture.Clock.Advance(lastMinute);
        var end = (await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq())).BeforeLeagueInfo!;
        Assert.Equal(shown.Ranks!.Select(Standing), end.Ranks!.Select(Standing));
        Assert.Equal(shown.Rank, end.Rank);

        static (long Suid, long Gold) Standing(LeagueRank row) => (row.Suid, row.Gold);
    }

    [Fact]
    public async Task UnclaimedLeagueRewardBox_IsSentByMail()
    {
        using var player = await fixture.Enter();
        for (var i = 0; i < 60; i++)
            fixture.PlayDuel(player);
        Sleep((await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq())).CurrentLeagueRemainTime);
        fixture.PlayDuel(player);
        Sleep(LeagueService.Season);
        for (var i = 0; i < 2; i++)
            await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq());
        var letter = (await player.Ask<MailBoxListGetRes>(new MailBoxListGetReq())).Mails!
            .Single(static mail => mail.MailTitle == MailTitle.UnpaidReward);
        Assert.NotEmpty((await player.Ask<MailBoxRewardAcceptRes>(new MailBoxRewardAcceptReq { Seq = letter.Seq })).Items!);
    }

    [Fact]
    public async Task LeagueSeasonEnd_IsAnnouncedDuringItsLastHour()
    {
        using var player = await fixture.Enter();
        Assert.Equal(0, (await Listen()).Seq);
        Sleep((await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq())).CurrentLeagueRemainTime - TimeSpan.FromMinutes(31));
        var response = await Listen();
        Assert.Equal((BannerType.Normal, TimeSpan.FromMinutes(30)), (response.Type, response.RemainedTime));
        Assert.Contains("Liga", response.Title, StringComparison.OrdinalIgnoreCase);
        Sleep(response.RemainedTime);
        Assert.Equal(0, (await Listen()).Seq);

        Task<AliveRes> Listen() => player.Ask<AliveRes>(new AliveReq { Language = nameof(Language.Spanish) });
    }

    [Fact]
    public async Task Player_EntersWorldRankingAfterWinningTrophies()
    {
        using var player = await fixture.Enter();
        await player.Ask<WorldFlagChangeRes>(new WorldFlagChangeReq { Country = "KR" });
        Assert.Equal(0, (await player.Ask<GlobalRankGetRes>(new GlobalRankGetReq())).MyRank);
        await player.Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
        for (var i = 0; i < 5; i++)
            fixture.PlayDuel(player);

        var world = await player.Ask<GlobalRankGetRes>(new GlobalRankGetReq());
        Assert.Equal(player.Suid, world.MyRanks!.Single(row => row.Rank == world.MyRank).Suid);
        Assert.Equal(
            world.TopRanks!.Concat(world.MyRanks!).OrderByDescending(row => row.Trophy), world.TopRanks!.Concat(world.MyRanks!));
        Assert.Contains(
            (await player.Ask<NationalRankGetRes>(new NationalRankGetReq())).TopRanks!, nation => nation.Country == "KR");
        var team = await player.Ask<NationalUserRankGetRes>(new NationalUserRankGetReq { Country = "KR" });
        Assert.Contains(team.MyRanks!, row => row.Suid == player.Suid);
        var own = (await player.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = player.Suid })).ProfileInfo!;
        Assert.Equal(((await player.Load()).Player!.TotalFreeGold, false), (own.Gold, own.IsNationalTeam));
        var best = await player.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = world.TopRanks![0].Suid });
        Assert.NotNull(best.ProfileInfo!.Batter);

        Sleep(world.RemainTime);
        var (isEnded, rank) = await End();
        Assert.True(isEnded);
        Assert.InRange(rank, world.MyRank * 0.95, world.MyRank * 1.05);
        Assert.Equal((true, rank), await End());
        var mails = (await player.Ask<MailBoxListGetRes>(new MailBoxListGetReq())).Mails!;
        Assert.Single(mails, static mail => mail.MailTitle == MailTitle.GlobalRankReward);

        async Task<(bool, int)> End()
        {
            var answer = await player.Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
            return (answer.IsEnded, answer.PreviousGlobalRank);
        }
    }

    /// <summary>The best players of a country are its national team. In a tie, a real player precedes a simulated one.</summary>
    [Fact]
    public async Task NationalTeam_IncludesPlayerTiedInTrophiesWithLastMember()
    {
        using var player = await fixture.Enter();
        await player.Ask<WorldFlagChangeRes>(new WorldFlagChangeReq { Country = "KR" });
        var team = (await AskForTeam()).TopRanks!;
        fixture.Servers.Store.Change(
            player.Suid, account => account.Parks.Trophies[DuelFixture.Park.StadiumId] = (int)team[^1].Trophy);

        var place = (await player.Ask<NationalRankGetRes>(new NationalRankGetReq())).MyRanking;
        Assert.Equal(place, (await AskForTeam()).TopRanks!.Find(row => row.Suid == player.Suid)?.Rank);
        var own = await player.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = player.Suid });
        Assert.True(own.ProfileInfo!.IsNationalTeam);

        Task<NationalUserRankGetRes> AskForTeam() =>
            player.Ask<NationalUserRankGetRes>(new NationalUserRankGetReq { Country = "KR" });
    }

    /// <summary>In the last ballpark, players can exceed the maximum of trophies until a new season removes the excess.</summary>
    [Fact]
    public async Task NewWorldSeason_ReducesAllTopPlayersToTheSameTrophies()
    {
        using var player = await fixture.Enter();
        await player.Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
        var parks = GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp);
        var kept = parks.Sum(static park => park.MaxTrophy);
        fixture.Servers.Store.Change(player.Suid, account =>
        {
            parks.ForEach(park => account.Parks.Trophies[park.StadiumId] = park.MaxTrophy);
            return account.Parks.Trophies[parks[^1].StadiumId] += kept;
        });
        Sleep((await Look()).RemainTime - TimeSpan.FromHours(1));
        var last = await Look();
        Assert.Equal(1, last.MyRank);
        Assert.True(last.TopRanks![1].Trophy > kept);
        Sleep(last.RemainTime);
        await player.Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
        var first = await Look();
        Assert.Equal((1, kept, kept), (first.MyRank, first.TopRanks![0].Trophy, first.TopRanks[1].Trophy));

        Task<GlobalRankGetRes> Look() => player.Ask<GlobalRankGetRes>(new GlobalRankGetReq());
    }

    [Fact]
    public async Task WorldSeasonResult_IgnoresDuelsPlayedAfterItsEnd()
    {
        using var player = await fixture.Enter();
        var trophies = await PlayAWorldSeason(player);
        fixture.PlayDuel(player);
        Assert.True((await player.Load()).Player!.Trophy > trophies);
        Assert.True((await player.Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq())).IsEnded);
        Assert.Equal(trophies, fixture.Servers.Store.Find(player.Suid)!.World.LastTrophies);
    }

    /// <summary>An interrupted duel can count as a defeat at the next login, but not for the previous season.</summary>
    [Fact]
    public async Task DefeatAfterSeasonEnd_DoesNotChangeLastSeasonsResult()
    {
        using var player = await fixture.Enter();
        var trophies = await PlayAWorldSeason(player);
        fixture.Servers.Store.Change(player.Suid, account =>
        {
            account.Entrances.Add(new(Id: 1, Gold: 0, Launch: -1, Park: DuelFixture.Park.StadiumId));
            return account.Modes.PaidBackOn = fixture.Clock.GetUtcNow().UtcDateTime.Date;
        });
        using var again = await fixture.Enter(player.Pass);
        Assert.True((await again.Load()).Player!.Trophy < trophies);
        await again.Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
        Assert.Equal(trophies, fixture.Servers.Store.Find(player.Suid)!.World.LastTrophies);
    }

    [Fact]
    public async Task LastSeasonsCountryRanking_IsUnaffectedByCountryChange()
    {
        using var player = await fixture.Enter();
        await player.Ask<WorldFlagChangeRes>(new WorldFlagChangeReq { Country = "AQ" });
        await player.Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
        var park = GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[^1];
        fixture.Servers.Store.Change(player.Suid, account =>
        {
            account.Wallet.Earn(WalletChangeReason.Start, cash: NicknameAndFlagRules.GetFlagPrice(1));
            return account.Parks.Trophies[park.StadiumId] = park.MaxTrophy + 500;
        });
        fixture.PlayDuel(player);
        var trophies = (await player.Load()).Player!.Trophy;
        Sleep((await player.Ask<GlobalRankGetRes>(new GlobalRankGetReq())).RemainTime);
        await player.Ask<WorldFlagChangeRes>(new WorldFlagChangeReq { Country = "KR" });
        await player.Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
        fixture.PlayDuel(player);
        var last = await player.Ask<NationalUserPreviousRankGetRes>(new NationalUserPreviousRankGetReq());
        Assert.Equal(
            (player.Suid, 1, trophies, "AQ"),
            last.TopRanks!.Select(row => (row.Suid, row.Rank, row.Trophy, row.Country)).Single());
    }

    [Fact]
    public async Task DailyLoginGifts_StartOverAfterTheLastOne()
    {
        using var player = await fixture.Enter();
        var days = (await player.Load()).AttendanceInfos!.Count;
        for (var day = 0; day <= days; day++)
        {
            var board = await player.Ask<AttendanceRefreshRes>(new AttendanceRefreshReq());
            Assert.Equal((day % days, true), (board.AttendanceCount, board.AttendanceReward));
            await player.Ask<AttendanceRewardGetRes>(new AttendanceRewardGetReq());
            await player.Refuse(Result.DailyPresentCoolTime, new AttendanceRewardGetReq());
            Sleep((await player.Load()).AttendanceRewardTime);
        }
    }

    [Fact]
    public async Task WatchedRewardVideos_AreAvailableAgainAfterACountdown()
    {
        using var player = await fixture.Enter();
        var videoCount = (await Look()).ShopAdRewardAbleCount;
        for (var left = videoCount; left > 0; left = (await Look()).ShopAdRewardAbleCount)
        {
            fixture.Clock.Advance(TimeSpan.FromSeconds(GameFiles.Rules.VideoSeconds));
            await player.Ask<ShopAdRewardGetRes>(new ShopAdRewardGetReq());
        }
        fixture.Clock.Advance((await Look()).ShopAdRemainTime - TimeSpan.FromMinutes(1));
        Assert.Equal(0, (await Look()).ShopAdRewardAbleCount);
        Sleep(TimeSpan.Zero);
        Assert.Equal(videoCount, (await Look()).ShopAdRewardAbleCount);

        Task<ShopAdAbleCheckRes> Look() => player.Ask<ShopAdAbleCheckRes>(new ShopAdAbleCheckReq());
    }

    [Fact]
    public async Task AllDailyGifts_CanBeClaimedEvenShortlyBeforeTheNextDay()
    {
        using var player = await fixture.Enter();
        var untilNext = (await player.Ask<QuestUpdateInfoRes>(new QuestUpdateInfoReq())).DailyRewardRemainTime;
        Sleep(untilNext - TimeSpan.FromMinutes(20));
        for (var taken = 1; ; taken++)
        {
            var answer = await player.Ask<DailyRewardGetRes>(new DailyRewardGetReq());
            Assert.Equal(taken, answer.Rewards!.Count(static gift => gift.State == DailyRewardState.AlreadyRewarded));
            if (answer.Rewards!.Find(static gift => gift.State == DailyRewardState.Waiting) is not { } next)
                break;
            Assert.True(next.RemainTime < answer.DailyRewardRemainTime);
            Sleep(next.RemainTime);
        }
    }

    [Fact]
    public async Task CompletedQuestsAndDailyGifts_FillTheQuestRewardBox()
    {
        using var player = await fixture.Enter();
        for (var day = 0; ; day++)
        {
            Assert.True(day < 30, "The quest box wasn't filled within 30 days.");
            var data = await player.Load();
            Assert.Equal(3, data.QuestSlimInfos!.Count);
            if (data.QuestBoxPoint >= data.QuestBoxMaxPoint)
                break;
            for (var i = 0; i < 5; i++)
                fixture.PlayDuel(player, homeruns: 40);
            var quests = (await player.Ask<QuestInfoRes>(new QuestInfoReq())).QuestInfos!;
            var done = quests.Find(quest => quest.ConditionValue > 0 && quest.Value >= quest.ConditionValue);
            if (done is not null)
            {
                var after = (await player.Ask<QuestRewardGetRes>(new QuestRewardGetReq { QuestIndex = done.Index })).QuestInfos!;
                Assert.True(after[^1].NextQuestTime > TimeSpan.Zero);
            }
            await player.Send(new ProtocolReq(player.Suid, new DailyRewardGetReq()));
            Sleep(TimeSpan.FromDays(1));
        }
        await player.Refuse(Result.DailyPresentCoolTime, new DailyRewardGetReq());
        var box = (await player.Ask<QuestBoxRewardInfoRes>(new QuestBoxRewardInfoReq())).QuestBoxRewardInfo!;
        var opened = await player.Ask<QuestBoxGetRes>(new QuestBoxGetReq());
        Assert.True(opened.Point < opened.MaxPoint);
        var gold = opened.Items!.Find(item => item.ItemType == ItemKind.Gold)!;
        Assert.InRange(gold.Count, box.AcquisitionGoldMin, box.AcquisitionGoldMax);
    }

    /// <summary>The player may complete the quest while the request to replace it is being sent.</summary>
    [Fact]
    public async Task CompletedQuest_CannotBeReplacedByAnother()
    {
        using var player = await fixture.Enter();
        var quest = (await player.Ask<QuestInfoRes>(new QuestInfoReq())).QuestInfos![0];
        fixture.Servers.Store.Change(player.Suid, account => account.Quests.Quests[0].Value = quest.ConditionValue);
        var kept = (await player.Ask<QuestChangeRes>(new QuestChangeReq { QuestIndex = quest.Index })).QuestInfos![0];
        Assert.Equal((quest.QuestId, quest.ConditionValue), (kept.QuestId, kept.Value));
        Assert.True((await player.Ask<QuestInfoRes>(new QuestInfoReq())).IsQuestChange);
        await player.Ask<QuestRewardGetRes>(new QuestRewardGetReq { QuestIndex = quest.Index });
    }

    [Fact]
    public async Task NewPlayers_GetNoBattleRoyaleOrChallengeQuests()
    {
        for (var i = 0; i < 12; i++)
        {
            using var player = await fixture.Enter();
            var quests = (await player.Ask<QuestInfoRes>(new QuestInfoReq())).QuestInfos!;
            foreach (var quest in quests.Where(static quest => quest.QuestId > 0))
            {
                var type = (QuestType)GameFiles.Tables.QuestTable.Item(quest.QuestId)!.QuestType;
                Assert.DoesNotMatch("Royale|Challenge", type.ToString());
            }
        }
    }

    [Fact]
    public async Task CompletingAllBeginnerMissions_GivesAFinalReward()
    {
        using var player = await fixture.Enter();
        await player.Refuse(Result.OpeningMissionNotCleared, new OpeningMissionRewardReq { Id = 0 });
        var missions = GameFiles.Tables.OpeningmissionTable.Container.Where(row => row.OpmissionType > 0).ToList();
        await player.Refuse(Result.OpeningMissionWrongId, new OpeningMissionClearReq { Id = missions[^1].OpmissionType });
        foreach (var mission in missions)
        {
            var id = mission.OpmissionType;
            var start = await player.Ask<OpeningMissionGameStartRes>(new OpeningMissionGameStartReq { OpMissionType = id });
            Assert.NotEmpty(start.PitchingBalls!);
            await player.Refuse(Result.OpeningMissionNotCleared, new OpeningMissionRewardReq { Id = id });
            await player.Ask<OpeningMissionClearRes>(new OpeningMissionClearReq { Id = id });
            var reward = (await player.Ask<OpeningMissionRewardRes>(new OpeningMissionRewardReq { Id = id })).Rewards!;
            Assert.Equal(mission.RewardItemCount, reward.Gold + reward.Cash);
            await player.Ask<OpeningMissionClearRes>(new OpeningMissionClearReq { Id = id });
            await player.Refuse(Result.OpeningMissionAlreadyRewarded, new OpeningMissionRewardReq { Id = id });
        }
        Assert.NotEmpty((await player.Ask<OpeningMissionRewardRes>(new OpeningMissionRewardReq { Id = 0 })).Rewards!.Items!);
    }

    /// <summary>Wins some duels, waits until the season ends and returns the player's trophies.</summary>
    async Task<int> PlayAWorldSeason(LobbyClient player)
    {
        await player.Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
        for (var i = 0; i < 5; i++)
            fixture.PlayDuel(player);
        Sleep((await player.Ask<GlobalRankGetRes>(new GlobalRankGetReq())).RemainTime);
        return (await player.Load()).Player!.Trophy;
    }

    /// <summary>Advances the clock by a time span, and by one more minute to make sure that a season has ended.</summary>
    void Sleep(TimeSpan time) => fixture.Clock.Advance(time + TimeSpan.FromMinutes(1));
}
