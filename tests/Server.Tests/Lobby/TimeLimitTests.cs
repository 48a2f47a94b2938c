using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests that time limits end neither early nor late.</summary>
public sealed class TimeLimitTests : IDisposable
{
    static readonly TimeSpan ever = TimeSpan.FromDays(365), minute = TimeSpan.FromMinutes(1);

    static readonly Term[] terms =
    [
        new("paid goods in the mailbox", ever, static async (ground, player) =>
        {
            ground.Servers.GiveToyMoney(player.Suid);
            var shop = await player.Ask<ShopProductListGetRes>(new ShopProductListGetReq());
            var sku = shop.PackageInfos!.Find(package => package.PackageType == PackageType.Beginner)!.ProductCodeGoogle;
            var order = await player.Ask<SteamInitTransactionRes>(new SteamInitTransactionReq { Sku = sku });
            await player.Ask<SteamFinalizeTransactionRes>(new SteamFinalizeTransactionReq { OrderId = order.OrderId });
        }, HasMail),
        new("a gift in the mailbox", TimeSpan.FromDays(GameFiles.Rules.MailDays), static async (ground, player) =>
        {
            var park = DuelFixture.Park;
            ground.Servers.Store.Change(player.Suid, account => account.Parks.Trophies[park.StadiumId] = park.MaxTrophy);
            await player.Ask<StadiumMaxTrophyRewardGetRes>(new StadiumMaxTrophyRewardGetReq { StadiumId = park.StadiumId });
        }, HasMail),
        new("no stars after a royale's box", TimeSpan.FromHours(GameFiles.Rules.RoyaleBoxHours), static async (ground, player) =>
        {
            var park = RoyaleFixture.Park.StadiumId;
            ground.Servers.Store.Change(player.Suid, account =>
                account.Modes.RoyaleBoxes[park] = new() { Stars = GameFiles.Rules.RoyaleBoxStars });
            await player.Ask<BattleRoyaleStarBoxOpenRes>(new BattleRoyaleStarBoxOpenReq { StadiumId = park });
        }, static (ground, player) => Task.FromResult(ground.Servers.Matches.RoyaleAccounts.Settle(
            player.Suid, new() { StadiumId = RoyaleFixture.Park.StadiumId, Rank = 1 }).StarCount == 0)),
        new("no stars after a day's win boxes", TimeSpan.FromDays(1), static async (ground, player) =>
        {
            for (var i = 0; i < WinBoxLimits.Boxes; i++)
            {
                ground.Servers.Store.Change(player.Suid, account => account.Boxes.WinBox.Stars = WinBoxLimits.Stars);
                await player.Ask<WinBoxOpenRes>(new WinBoxOpenReq());
            }
        }, static (ground, player) => Task.FromResult(ground.PlayDuel(player).WinBoxStarTotal == 0)),
        new("the second box's wait, when films shorten the first one's", BothBoxes, static async (ground, player) =>
        {
            ground.Servers.Store.Change(player.Suid, static account => account.Boxes.Held =
            [
                new() { Seq = 1, BoxId = Box.RewardBasicId, Contents = new() },
                new() { Seq = 2, BoxId = Box.RewardBasicId, Contents = new(), Slot = 1 },
            ]);
            await player.Ask<RewardBoxUnlockRes>(new RewardBoxUnlockReq { RewardBoxSeq = 1 });
            for (var film = 0; film < 2; film++)
            {
                await player.Ask<BoxAdAbleCheckRes>(new BoxAdAbleCheckReq());
                ground.Clock.Advance(TimeSpan.FromSeconds(GameFiles.Rules.VideoSeconds));
                await player.Send(new ProtocolReq(player.Suid, new BoxAdRewardGetReq { BoxSeq = 1 })); // only the first counts
            }
        }, static async (_, player) => (await player.Load()).Player!.RewardBoxes![1].RemainTime > TimeSpan.Zero),
        new("no quest after a quest", TimeSpan.FromMinutes(GameFiles.Rules.QuestPauseMinutes), static async (ground, player) =>
        {
            var quest = (await player.Ask<QuestInfoRes>(new QuestInfoReq())).QuestInfos![0];
            ground.Servers.Store.Change(player.Suid, account => account.Quests.Quests[0].Value = quest.ConditionValue);
            await player.Ask<QuestRewardGetRes>(new QuestRewardGetReq { QuestIndex = quest.Index });
        }, static async (_, player) =>
            (await player.Ask<QuestInfoRes>(new QuestInfoReq())).QuestInfos!.Exists(place => place.QuestId == 0)),
        new("cheap gold, once it is offered", ever, static async (ground, player) =>
        {
            ground.Servers.Store.Change(player.Suid, static account =>
            {
                account.Wallet.Earn(Reason.Mail, cash: 10_000);
                return account.Parks.Trophies[LastPark] = 0;
            });
            var offer = await player.Ask<InducePurchaseCheckRes>(new InducePurchaseCheckReq { StadiumId = LastPark });
            Assert.True(offer.IsOpen);
        }, static async (_, player) =>
            await player.Send(new ProtocolReq(player.Suid, new InducePurchaseBuyReq { StadiumId = LastPark }))
                is InducePurchaseBuyRes),
    ];

    readonly LobbyFixture ground = new();

    static SwingvaleTable.RewardBasic Box =>
        GameFiles.Tables.RewardBasicTable.Get(RewardBoxType.Silver_Box, BoxSource.Shelf)!;

    static TimeSpan BothBoxes =>
        TimeSpan.FromSeconds(2 * Box.BoxCoolTime) - TimeSpan.FromMinutes(GameFiles.Rules.BoxVideoMinutes);

    static int LastPark => GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[^1].StadiumId;

    public void Dispose() => ground.Dispose();

    [Fact]
    public async Task TimeLimits_EndOnTime()
    {
        var faults = new List<string>();
        foreach (var (what, lasts, begin, isThere) in terms)
        {
            using var player = await ground.Enter();
            await begin(ground, player);
            ground.Clock.Advance(lasts - minute);
            if (!await isThere(ground, player))
                faults.Add($"{what}: expired before {lasts}");
            ground.Clock.Advance(minute);
            if (lasts != ever && await isThere(ground, player))
                faults.Add($"{what}: still valid after {lasts}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static async Task<bool> HasMail(LobbyFixture ground, LobbyClient player) =>
        (await player.Ask<MailBoxListGetRes>(new MailBoxListGetReq())).Mails!.Count > 0;

    readonly record struct Term(
        string What, TimeSpan Lasts, Func<LobbyFixture, LobbyClient, Task> Begin,
        Func<LobbyFixture, LobbyClient, Task<bool>> IsThere);
}
