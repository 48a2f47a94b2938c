using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests that time limits end exactly when they should.</summary>
public sealed class ExpiryAndCooldownTests : IDisposable
{
    static readonly TimeSpan unlimited = TimeSpan.FromDays(365), minute = TimeSpan.FromMinutes(1);

    static readonly TimeLimit[] terms =
    [
        new("paid goods in the mailbox", unlimited, static async (fixture, player) =>
        {
            fixture.Servers.GiveToyMoney(player.Suid);
            var shop = await player.Ask<ShopProductListGetRes>(new ShopProductListGetReq());
            var sku = shop.PackageInfos!.Find(package => package.PackageType == PackageType.Beginner)!.ProductCodeGoogle;
            var order = await player.Ask<SteamInitTransactionRes>(new SteamInitTransactionReq { Sku = sku });
            await player.Ask<SteamFinalizeTransactionRes>(new SteamFinalizeTransactionReq { OrderId = order.OrderId });
        }, HasMail),
        new("a gift in the mailbox", TimeSpan.FromDays(GameFiles.Rules.MailDays), static async (fixture, player) =>
        {
            var park = DuelFixture.Park;
            fixture.Servers.Store.Change(player.Suid, account => account.Parks.Trophies[park.StadiumId] = park.MaxTrophy);
            await player.Ask<StadiumMaxTrophyRewardGetRes>(new StadiumMaxTrophyRewardGetReq { StadiumId = park.StadiumId });
        }, HasMail),
        new("no stars after a royale's box", TimeSpan.FromHours(GameFiles.Rules.RoyaleBoxHours), static async (fixture, player) =>
        {
            var park = RoyaleFixture.Park.StadiumId;
            fixture.Servers.Store.Change(player.Suid, account =>
                account.Modes.RoyaleBoxes[park] = new() { Stars = GameFiles.Rules.RoyaleBoxStars });
            await player.Ask<BattleRoyaleStarBoxOpenRes>(new BattleRoyaleStarBoxOpenReq { StadiumId = park });
        }, static (fixture, player) => Task.FromResult(fixture.Servers.Matches.RoyaleAccounts.Settle(
            player.Suid, new() { StadiumId = RoyaleFixture.Park.StadiumId, Rank = 1 }).StarCount == 0)),
        new("no stars after a day's win boxes", TimeSpan.FromDays(1), static async (fixture, player) =>
        {
            for (var i = 0; i < DuelWinBoxLimits.MaxBoxes; i++)
            {
                fixture.Servers.Store.Change(player.Suid, account => account.Boxes.WinBox.Stars = DuelWinBoxLimits.StarsPerBox);
                await player.Ask<WinBoxOpenRes>(new WinBoxOpenReq());
            }
        }, static (fixture, player) => Task.FromResult(fixture.PlayDuel(player).WinBoxStarTotal == 0)),
        new("the second box's wait, when films shorten the first one's", BothBoxes, static async (fixture, player) =>
        {
            fixture.Servers.Store.Change(player.Suid, static account => account.Boxes.Held =
            [
                new() { Seq = 1, BoxId = Box.RewardBasicId, Contents = new() },
                new() { Seq = 2, BoxId = Box.RewardBasicId, Contents = new(), Slot = 1 },
            ]);
            await player.Ask<RewardBoxUnlockRes>(new RewardBoxUnlockReq { RewardBoxSeq = 1 });
            for (var i = 0; i < 2; i++)
            {
                await player.Ask<BoxAdAbleCheckRes>(new BoxAdAbleCheckReq());
                fixture.Clock.Advance(TimeSpan.FromSeconds(GameFiles.Rules.VideoSeconds));
                await player.Send(new ProtocolReq(player.Suid, new BoxAdRewardGetReq { BoxSeq = 1 }));
            }
        }, static async (_, player) => (await player.Load()).Player!.RewardBoxes![1].RemainTime > TimeSpan.Zero),
        new("no quest after a quest", TimeSpan.FromMinutes(GameFiles.Rules.QuestPauseMinutes), static async (fixture, player) =>
        {
            var quest = (await player.Ask<QuestInfoRes>(new QuestInfoReq())).QuestInfos![0];
            fixture.Servers.Store.Change(player.Suid, account => account.Quests.Quests[0].Value = quest.ConditionValue);
            await player.Ask<QuestRewardGetRes>(new QuestRewardGetReq { QuestIndex = quest.Index });
        }, static async (_, player) =>
            (await player.Ask<QuestInfoRes>(new QuestInfoReq())).QuestInfos!.Exists(place => place.QuestId == 0)),
        new("cheap gold, once it is offered", unlimited, static async (fixture, player) =>
        {
            fixture.Servers.Store.Change(player.Suid, static account =>
            {
                account.Wallet.Earn(WalletChangeReason.Mail, cash: 10_000);
                return account.Parks.Trophies[LastPark] = 0;
            });
            var offer = await player.Ask<InducePurchaseCheckRes>(new InducePurchaseCheckReq { StadiumId = LastPark });
            Assert.True(offer.IsOpen);
        }, static async (_, player) =>
            await player.Send(new ProtocolReq(player.Suid, new InducePurchaseBuyReq { StadiumId = LastPark }))
                is InducePurchaseBuyRes),
    ];

    readonly LobbyFixture fixture = new();

    static SwingvaleTable.RewardBasic Box =>
        GameFiles.Tables.RewardBasicTable.Get(RewardBoxType.Silver_Box, RewardBoxOccasion.General)!;

    static TimeSpan BothBoxes =>
        TimeSpan.FromSeconds(2 * Box.BoxCoolTime) - TimeSpan.FromMinutes(GameFiles.Rules.BoxVideoMinutes);

    static int LastPark => GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[^1].StadiumId;

    public void Dispose() => fixture.Dispose();

    [Fact]
    public async Task MailsOffersAndWaitingTimes_LastExactlyAsLongAsStated()
    {
        var faults = new List<string>();
        foreach (var (name, lasts, begin, isThere) in terms)
        {
            using var player = await fixture.Enter();
            await begin(fixture, player);
            fixture.Clock.Advance(lasts - minute);
            if (!await isThere(fixture, player))
                faults.Add($"{name}: expired before {lasts}");
            fixture.Clock.Advance(minute);
            if (lasts != unlimited && await isThere(fixture, player))
                faults.Add($"{name}: still valid after {lasts}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public async Task VideoThatEndsABoxCountdown_StartsCountdownOfNextBox()
    {
        using var player = await fixture.Enter();
        fixture.Servers.Store.Change(player.Suid, static account =>
        {
            account.Wallet.Earn(WalletChangeReason.Mail, cash: 100);
            return account.Boxes.Held =
            [
                .. Enumerable.Range(0, 3).Select(static slot => new OwnedRewardBox
                {
                    Seq = slot + 1,
                    Slot = slot,
                    BoxId = Box.RewardBasicId,
                    Contents = new(),
                }),
            ];
        });
        await player.Ask<RewardBoxUnlockRes>(new RewardBoxUnlockReq { RewardBoxSeq = 1 });
        await player.Ask<RewardBoxOpenCashRes>(new RewardBoxOpenCashReq { RewardBoxSeq = 1 });
        await player.Ask<RewardBoxUnlockRes>(new RewardBoxUnlockReq { RewardBoxSeq = 2 });
        await player.Ask<BoxAdAbleCheckRes>(new BoxAdAbleCheckReq());
        fixture.Clock.Advance(TimeSpan.FromSeconds(GameFiles.Rules.VideoSeconds));
        await player.Ask<BoxAdRewardGetRes>(new BoxAdRewardGetReq { BoxSeq = 2 });
        var boxes = (await player.Load()).Player!.RewardBoxes!;
        Assert.Equal([false, false], boxes.Select(static box => box.IsLocked));
    }

    static async Task<bool> HasMail(LobbyFixture fixture, LobbyClient player) =>
        (await player.Ask<MailBoxListGetRes>(new MailBoxListGetReq())).Mails!.Count > 0;

    readonly record struct TimeLimit(
        string What, TimeSpan Lasts, Func<LobbyFixture, LobbyClient, Task> Begin,
        Func<LobbyFixture, LobbyClient, Task<bool>> IsThere);
}
