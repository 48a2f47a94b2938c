using System.Reflection;
using System.Text.Json;
using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests that manipulated games can't claim rewards too often or too early, or buy goods below their price.</summary>
public sealed class RewardLimitTests : IDisposable
{
    /// <summary>Types of requests that give the player nothing.</summary>
    static readonly Type[] harmless =
    [
        typeof(PhotoChangeReq), typeof(CardEquipReq), typeof(ConsumableEquipReq), typeof(OpeningMissionClearReq),
        typeof(CouponReq),
    ];

    readonly LobbyFixture fixture = new();
    int players;

    public void Dispose() => fixture.Dispose();

    [Fact]
    public async Task ManipulatedRequests_CannotClaimRewardsEarlyOrTooOften()
    {
        fixture.Clock.SetUtcNow(DateTimeOffset.UnixEpoch.AddDays((28 * 400) + 1));
        var faults = new List<string>();
        var covered = harmless.Concat(LobbyRequestTests.NeverSent).ToHashSet();
        foreach (var (name, allowed, prepare) in ExpectedRewardLimits.All)
        {
            var usual = await Try(prepare);
            covered.Add(usual.Request.GetType());
            Check(usual, allowed, "");
            if (usual.IsTimed)
                Check(await Try(prepare, missing: 1), 0, ", when it isn't due");
            if (usual.Gold > 0 || usual.Gems > 0)
                Check(await Try(prepare, money: (usual.Gold - 1, usual.Gems - 1)), 0, ", without the money");
            if (PriceOf(usual.Request) is not null)
                Check(await Try(prepare, discount: 1), 0, ", at another price");

            void Check(ManipulatedRequest trial, int expected, string condition)
            {
                if (trial.Times != expected)
                    faults.Add($"{name}{condition}: {trial.Times} times instead of {expected}");
            }
        }
        faults.AddRange(typeof(Protocol).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(IAccountChangeRequest)) && !type.IsInterface && !covered.Contains(type))
            .Select(static type => $"{type.Name}: add its reward and its limit to ExpectedRewardLimits.cs"));
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public async Task LeagueSeasonWithoutAVictory_GivesNoRewardBox()
    {
        using var player = await fixture.Enter();
        await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq());
        fixture.PlayDuel(player, DuelOutcome.Lost);
        fixture.Servers.Store.Change(player.Suid, static account => account.League.Gold = 1_000_000);
        fixture.Clock.Advance(TimeSpan.FromDays(7));
        var end = await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq());
        Assert.NotNull(end.BeforeLeagueInfo);
        Assert.Null(end.Rewards);
    }

    /// <summary>A later version of the game may remove quests, cards and balls that accounts still refer to.</summary>
    [Fact]
    public async Task AccountsWithCardsRemovedFromTheGame_StillWork()
    {
        const int gone = 99_999;
        using var player = await fixture.Enter();
        await player.FinishTutorial(fixture);
        fixture.Servers.Store.Change(player.Suid, account =>
        {
            account.Quests.Quests.ForEach(static place => place.QuestId = gone);
            account.Collection.Cards.AddRange(new[] { CardType.Batter, CardType.Equipment, CardType.Skill }.Select(static type =>
                new OwnedCard { Type = type, Id = gone, Level = 2, Count = 3 }));
            account.Collection.Balls[gone] = 5;
            (account.Collection.Ball, account.Profile.PicId) = (gone, gone);
            account.Collection.GetOrAddOutfit(account.Collection.Batter).Equipments[0] = gone;
            account.Collection.Batter = gone;
            account.Parks.Trophies[gone] = 10;
            account.Achievements.Add(new() { Id = gone, Level = 1 });
            account.Missions[gone] = OpeningMissionState.Cleared;
            account.FriendRewards.Add(gone);
            account.Customer.Bought[gone] = 1;
            account.Customer.RescuePark = gone;
            account.Modes.RoyaleBoxes[gone] = new() { Stars = 3 };
            account.Boxes.Held =
                [new() { Seq = 1, BoxId = gone, Contents = new() { Gems = 5 }, OpensAt = default(DateTimeOffset) }];
            foreach (var kind in new[] { ItemKind.Gold, ItemKind.Skill, ItemKind.Box, ItemKind.Ball })
            {
                account.Mails.Add(new()
                {
                    Seq = ++account.LastMail,
                    Kind = MailTitle.Package,
                    Item = kind,
                    ItemId = gone,
                    Count = 1,
                    PackageId = gone,
                });
            }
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

        var entrant = fixture.Servers.Matches.DuelAccounts.FindPlayer(player.Pass, player.Suid)!;
        Assert.NotNull(entrant.BatterOf(GameFiles.Tables, limit: null));
        Assert.DoesNotContain($"{gone}", entrant.Profile.PhotoUrl);
        var box = Assert.Single((await player.Load()).Player!.RewardBoxes!);
        Assert.NotNull(GameFiles.Tables.RewardBasicTable.Item(box.RewardBasicId));
        var found = await player.Ask<RewardBoxOpenRes>(new RewardBoxOpenReq { RewardBoxSeq = box.RewardBoxSeq });
        Assert.Contains(found.Items!, static item => item is { ItemType: ItemKind.Cash, Count: 5 });
        foreach (var mail in (await player.Ask<MailBoxListGetRes>(new MailBoxListGetReq())).Mails!)
            await player.Ask<MailBoxRewardAcceptRes>(new MailBoxRewardAcceptReq { Seq = mail.Seq });
        fixture.PlayDuel(player);
    }

    /// <summary>Sends a request several times and counts how often it changes the account.</summary>
    /// <param name="missing">By how many minutes or items the player misses the condition for the reward.</param>
    /// <param name="money">The player's gold and gems. If null, the player has more than enough.</param>
    async Task<ManipulatedRequest> Try(
        Func<Account, RewardConditionTestData, Protocol> prepare, int missing = 0, (long Gold, long Gems)? money = null,
        int discount = 0)
    {
        using var player = await fixture.Enter();
        fixture.Clock.Advance(TimeSpan.FromMinutes(5)); // the servers limit how many accounts can be created in a short time
        await player.FinishTutorial(fixture, $"P{players++}");
        var shop = await player.Ask<ShopProductListGetRes>(new ShopProductListGetReq());
        var due = new RewardConditionTestData(fixture.Clock.GetUtcNow(), missing, shop);
        var store = fixture.Servers.Store;
        var request = store.Change(player.Suid, account =>
        {
            var (gold, gems) = money ?? (1_000_000, 100_000);
            account.Wallet.Pay(WalletChangeReason.Start, account.Wallet.AllGold, account.Wallet.AllCash);
            account.Wallet.Earn(WalletChangeReason.Start, Math.Max(0, gold), Math.Max(0, gems));
            return prepare(account, due);
        });
        if (PriceOf(request) is { } price)
            price.SetValue(request, (int)price.GetValue(request)! - discount);

        var trial = new ManipulatedRequest(request, due.IsUsed);
        for (var attempt = 0; attempt < ExpectedRewardLimits.Attempts; attempt++)
        {
            var before = store.Find(player.Suid)!;
            await player.Send(new(player.Suid, request));
            var after = store.Find(player.Suid)!;
            if (Write(after) == Write(before))
                continue;
            var (gold, gems) = (before.Wallet.AllGold - after.Wallet.AllGold, before.Wallet.AllCash - after.Wallet.AllCash);
            trial = trial with { Times = trial.Times + 1, Gold = Math.Max(trial.Gold, gold), Gems = Math.Max(trial.Gems, gems) };
        }
        return trial;

        static string Write(Account account) => JsonSerializer.Serialize(account, AccountJsonContext.Default.Account);
    }

    /// <summary>Returns the property of a request that contains the price shown to the player, or null.</summary>
    static PropertyInfo? PriceOf(Protocol request) => request.GetType().GetProperty("Price");

    /// <param name="IsTimed">Whether the reward can only be claimed at certain times or with a certain number of items.</param>
    readonly record struct ManipulatedRequest(Protocol Request, bool IsTimed, int Times = 0, long Gold = 0, long Gems = 0);
}
