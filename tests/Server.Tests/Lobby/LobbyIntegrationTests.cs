using Swingvale;
using SwingvaleGame;

public sealed class LobbyIntegrationTests : IDisposable
{
    readonly LobbyFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    [Fact]
    public async Task LobbySession_PaysRewardsAndChargesPrices()
    {
        using var player = await fixture.Enter();
        var start = await player.FinishTutorial(fixture);
        Assert.Equal(TutorialStepServer.AssignRookieEnd, (TutorialStepServer)start.TutorialStep);

        for (var i = 0; i < 6; i++)
            fixture.PlayDuel(player, homeruns: 30);
        var boxes = (await player.Load()).Player!.RewardBoxes!;
        Assert.Equal([0, 1, 2, 3], boxes.Select(box => box.SlotIndex).Order());

        await player.Ask<RewardBoxUnlockRes>(new RewardBoxUnlockReq { RewardBoxSeq = boxes[0].RewardBoxSeq });
        await player.Refuse(Result.RewardBoxCoolTime, new RewardBoxUnlockReq { RewardBoxSeq = boxes[1].RewardBoxSeq });
        await player.Refuse(Result.RewardBoxCoolTime, new RewardBoxOpenReq { RewardBoxSeq = boxes[0].RewardBoxSeq });
        fixture.Clock.Advance(boxes[0].RemainTime);
        var opened = await player.Ask<RewardBoxOpenRes>(new RewardBoxOpenReq { RewardBoxSeq = boxes[0].RewardBoxSeq });
        var normal = opened.Items!.Where(item => GradeOf(item) == GradeType.Normal);
        Assert.Equal(boxes[0].NormalGradeCount, normal.Sum(item => item.Count));
        var price = GameFiles.Tables.RewardBasicTable.Item(boxes[1].RewardBasicId)!.BoxOpenCash;
        var bought = await player.Ask<RewardBoxOpenCashRes>(new RewardBoxOpenCashReq { RewardBoxSeq = boxes[1].RewardBoxSeq });
        Assert.Equal(opened.TotalFreeCash - price + Amount(bought.Items, ItemKind.Cash), bought.TotalFreeCash);

        var data = (await player.Load()).Player!;
        var ready = data.Equipments!.Concat(data.Skills!).First(
            card => CostOf(data, card) is { } cost && card.Count >= cost.Cards);
        var type = data.Skills!.Contains(ready) ? CardType.Skill : CardType.Equipment;
        var risen = await player.Ask<CardLevelUpRes>(new CardLevelUpReq { CardType = type, BasicId = ready.BesBasicId });
        Assert.Equal((ready.Level + 1, ready.Count - CostOf(data, ready)!.Value.Cards), (risen.CardLevel, risen.CardCount));
        Assert.Equal(data.TotalFreeGold - CostOf(data, ready)!.Value.Gold, risen.TotalFreeGold);

        var shop = await player.Ask<ShopProductListGetRes>(new ShopProductListGetReq { Language = Language.English });
        var balls = shop.ShopBallInfos![0];
        await player.Refuse(Result.SuggestedPriceDifferent, new ShopBallBuyReq { ProductId = balls.ProductId, Price = 1 });
        var pack = await player.Ask<ShopBallBuyRes>(new ShopBallBuyReq { ProductId = balls.ProductId, Price = balls.PriceValue });
        Assert.Equal(balls.ProductValue, pack.TotalCount);

        fixture.PlayDuel(player, homeruns: 100);
        var quests = (await player.Ask<QuestInfoRes>(new QuestInfoReq())).QuestInfos!;
        Assert.Equal(2, quests.Count);
        Assert.Contains(quests, quest => quest.Value > 0);
        Assert.Equal(
            GameFiles.Rules.DailyGiftPoints, (await player.Ask<DailyRewardGetRes>(new DailyRewardGetReq())).QuestBoxPoint);
        await player.Refuse(Result.DailyPresentCoolTime, new DailyRewardGetReq());

        var goals = (await player.Ask<AchievementsGetRes>(new AchievementsGetReq())).Achievements!;
        Assert.Equal(7 * 401, goals.Find(goal => goal.Id == (int)AchievementType.DrivingDistance)!.Count);

        fixture.Servers.GiveToyMoney(player.Suid);
        var code = shop.PackageInfos![0].ProductCodeGoogle;
        var order = await player.Ask<SteamInitTransactionRes>(new SteamInitTransactionReq { Sku = code });
        await player.Ask<SteamFinalizeTransactionRes>(new SteamFinalizeTransactionReq { OrderId = order.OrderId });
        await player.Ask<SteamFinalizeTransactionRes>(new SteamFinalizeTransactionReq { OrderId = order.OrderId });
        var mails = (await player.Ask<MailBoxListGetRes>(new MailBoxListGetReq())).Mails!.FindAll(
            mail => mail.MailTitle == MailTitle.Package);
        Assert.Equal(shop.PackageInfos[0].PackageItemInfos!.Count, mails.Count);
        var gems = mails.Find(mail => mail.ItemType == ItemKind.Cash)!;
        var taken = await player.Ask<MailBoxRewardAcceptRes>(new MailBoxRewardAcceptReq { Seq = gems.Seq });
        Assert.Equal(gems.ItemCount, taken.TotalCash);
        await player.Refuse(Result.MailAlreadyAccepted, new MailBoxRewardAcceptReq { Seq = gems.Seq });
    }

    static GradeType GradeOf(ItemData item) => CardInfo.Of(GameFiles.Tables, (CardType)item.ItemType, item.BesBasicId).Grade;

    static long Amount(List<ItemData>? items, ItemKind type) =>
        items!.Where(item => item.ItemType == type).Sum(item => (long)item.Count);

    static LevelCost? CostOf(PlayerInfo data, CardData card) => CardLevelCalculator.GetCost(
        GameFiles.Tables, data.Skills!.Contains(card) ? CardType.Skill : CardType.Equipment, card.BesBasicId, card.Level + 1);
}
