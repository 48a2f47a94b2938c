using System.Text.Json;
using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Whatever the servers allow once brings nothing after that, however often it is asked for.</summary>
public sealed class LimitTests : IDisposable
{
    const int TooOften = 3;

    readonly LobbyGround ground = new();

    public void Dispose() => ground.Dispose();

    static readonly (string What, int Allowed, Func<Caller, Account, Task<Protocol>> Prepare)[] limits =
    [
        ("the calendar's gift", 1, static (_, _) => Ready(new AttendanceRewardGetReq())),
        ("the shop's gift", 1, static (_, _) => Ready(new ShopDailyFreeGoodsBuyReq())),
        ("the first gift of the day", 1, static (_, _) => Ready(new DailyRewardGetReq())),
        ("a letter", 1, static (_, account) =>
        {
            account.Mails.Add(new() { Seq = ++account.LastMail, Kind = MailTitle.Event, Item = ItemKind.Gold, Count = 5 });
            return Ready(new MailBoxRewardAcceptReq { Seq = account.LastMail });
        }),
        ("a package's part of the day, after days away", 1, static (_, account) =>
        {
            account.Customer.Allowances.Add(new() { Item = ItemKind.Gold, Count = 5, DaysLeft = 9, NextDay = default });
            return Ready(new AccessRewardReq());
        }),
        ("the cheap gold of the day", 1, static (_, account) =>
        {
            account.Customer.RescuePark = LobbyGround.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[^1].StadiumId;
            return Ready(new InducePurchaseBuyReq { StadiumId = account.Customer.RescuePark });
        }),
        ("another quest", 1, static (_, account) => Ready(new QuestChangeReq { QuestIndex = account.Quests.Quests[0].Index })),
        ("a friend's reward", 1, static (_, account) =>
        {
            account.Friends.AddRange([1, 2, 3]);
            return Ready(new FriendInviteRewardGetReq { Id = 1 });
        }),
        ("one's own invitation", 0, static (player, _) =>
            Ready(new FriendAcceptReq { InvitationToken = FriendLink.SignIn(FriendLink.From(player.Suid)) })),
        ("a mission's reward", 1, static (_, account) =>
        {
            account.Missions[1] = OpeningMissionState.Cleared;
            return Ready(new OpeningMissionRewardReq { Id = 1 });
        }),
        ("a park's reward", 1, static (_, account) =>
        {
            var park = LobbyGround.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[0];
            account.Parks.Trophies[park.StadiumId] = park.MaxTrophy;
            return Ready(new StadiumMaxTrophyRewardGetReq { StadiumId = park.StadiumId, Language = "English" });
        }),
        ("a win box", 1, static (_, account) =>
        {
            account.Boxes.WinBox.Stars = WinBoxLimits.Stars;
            return Ready(new WinBoxOpenReq());
        }),
        ("the challenge's reward", 1, static (_, account) =>
        {
            account.Modes.Challenge.Finished = new(default, 1, 100, 901);
            return Ready(new ChallengeRewardGetReq());
        }),
        ("a film that nobody saw", 0, static (_, _) => Ready(new HomeAdRewardGetReq())),
    ];

    [Fact]
    public async Task WhatIsAllowedOnceHappensOnce()
    {
        var faults = new List<string>();
        foreach (var (what, allowed, prepare) in limits)
        {
            using var player = await ground.Enter();
            ground.Clock.Advance(TimeSpan.FromMinutes(20)); // new accounts come one by one
            await player.FinishTutorial(ground, $"P{faults.Count}{Array.FindIndex(limits, limit => limit.What == what)}");
            await player.Ask<ShopProductListGetRes>(new ShopProductListGetReq());
            var store = ground.Servers.Store;
            var prepared = store.Change(player.Suid, account =>
            {
                account.Wallet.Earn(Reason.Start, cash: 100_000);
                return prepare(player, account);
            });
            var request = await prepared;
            var times = 0;
            for (var i = 0; i < allowed + TooOften; i++)
            {
                var before = Goods();
                await player.Send(new ProtocolReq(player.Suid, request));
                times += Goods() == before ? 0 : 1;
            }
            if (times != allowed)
                faults.Add($"{what}: {times} times instead of {allowed}");

            string Goods()
            {
                var account = store.Find(player.Suid)!;
                return JsonSerializer.Serialize(account.Wallet, AccountJson.Default.Wallet)
                    + JsonSerializer.Serialize(account.Collection, AccountJson.Default.Collection)
                    + $"{account.LastMail} {account.InvitedBy} "
                    + string.Join(' ', account.Quests.Quests.Select(static quest => quest.QuestId));
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public async Task APlayerWhoHasWonNothingGetsNoBoxForTheSeason()
    {
        using var player = await ground.Enter();
        await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq());
        ground.PlayDuel(player, DuelOutcome.Lost);
        ground.Servers.Store.Change(player.Suid, static account => account.League.Gold = 1_000_000); // as after many draws
        ground.Clock.Advance(TimeSpan.FromDays(7));
        var end = await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq());
        Assert.NotNull(end.BeforeLeagueInfo);
        Assert.Null(end.Rewards);
    }

    /// <summary>A later version of the game may drop quests, cards, balls, parks, goals, packages and boxes.</summary>
    [Fact]
    public async Task WhatTheGameNoLongerHasLocksNobodyOut()
    {
        const int gone = 99_999;
        using var player = await ground.Enter();
        await player.FinishTutorial(ground);
        ground.Servers.Store.Change(player.Suid, account =>
        {
            account.Quests.Quests.ForEach(static place => place.QuestId = gone);
            account.Collection.Cards.AddRange(new[] { CardType.Batter, CardType.Equipment, CardType.Skill }.Select(static type =>
                new OwnedCard { Type = type, Id = gone, Level = 2, Count = 3 }));
            account.Collection.Balls[gone] = 5;
            (account.Collection.Ball, account.Profile.PicId) = (gone, gone);
            account.Collection.OutfitOf(account.Collection.Batter).Equipments[0] = gone;
            account.Collection.Batter = gone;
            account.Parks.Trophies[gone] = 10;
            account.Achievements.Add(new() { Id = gone, Level = 1 });
            account.Missions[gone] = OpeningMissionState.Cleared;
            account.FriendRewards.Add(gone);
            account.Customer.Bought[gone] = 1;
            account.Customer.RescuePark = gone;
            account.Modes.RoyaleBoxes[gone] = new() { Stars = 3 };
            account.Mails.Add(new()
            {
                Seq = ++account.LastMail,
                Kind = MailTitle.Package,
                Item = ItemKind.Gold,
                Count = 1,
                PackageId = gone,
            });
            return true;
        });
        Protocol[] questions =
        [
            new UserDataLoadReq(), new ProfileInfoGetReq { Suid = player.Suid }, new AchievementsGetReq(),
            new ShopProductListGetReq(), new FriendInviteRewardInfoReq(), new QuestUpdateInfoReq(), new QuestInfoReq(),
            new LeagueRankGetReq(), new GlobalRankEndCheckReq(), new MailBoxListGetReq(), new PvpStadiumGetReq(),
            new TournamentInfoGetReq(), new BattleRoyaleInfoGetReq(), new GameModeSelectInfoReq(), new RemainTimeGetReq(),
            new AttendanceRefreshReq(), new AccessRewardReq(),
        ];
        foreach (var question in questions)
        {
            Assert.Equal((question.ProtocolId, Result.OK), (
                question.ProtocolId, (await player.Send(new ProtocolReq(player.Suid, question)))!.Result));
        }

        var entrant = ground.Servers.Matches.DuelAccounts.FindPlayer(player.Pass, player.Suid)!;
        Assert.NotNull(entrant.BatterOf(LobbyGround.Tables, limit: null));
        Assert.DoesNotContain($"{gone}", entrant.Profile.PhotoUrl);
        ground.PlayDuel(player);
    }

    static Task<Protocol> Ready(Protocol request) => Task.FromResult(request);
}
