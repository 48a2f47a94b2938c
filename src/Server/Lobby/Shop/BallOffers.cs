using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>The special balls in the shop, which are sold in packs.</summary>
static class BallOffers
{
    /// <summary>Maximum number of pack sizes per ball. Product IDs consist of the ball's ID and the index of the size.</summary>
    const int MaxSizes = 10;

    /// <summary>Returns today's offers: all regular balls, and one rare ball that changes every day.</summary>
    public static List<ShopBallInfo> List(RequestContext context)
    {
        var balls = context.Tables.ConsumableBallBasicTable.Container.Values
            .OfType<ConsumableBallBasic>().Where(ball => ball.Enable).ToList();
        var rare = balls.FindAll(ball => ball.KeepType == BallAvailability.Rare);
        var offers = balls.FindAll(ball => ball.KeepType == BallAvailability.Counted);
        if (rare.Count > 0)
            offers.Add(rare[DateOnly.FromDateTime(context.GiftDay).DayNumber % rare.Count]);
        return
        [
            .. offers.SelectMany(
                ball => Enumerable.Range(0, context.Rules.BallPacks.Length).Select(size => Describe(context, ball, size))),
        ];
    }

    /// <summary>Creates the offer for one pack size. In larger packs, a ball costs less.</summary>
    static ShopBallInfo Describe(RequestContext context, ConsumableBallBasic ball, int size)
    {
        var (packs, percent) = (context.Rules.BallPacks[size], context.Rules.BallPackPercent[size]);
        var one = context.ServerTables.BallPrices.Item(ball.ConsumableBallBasicId)!;
        var price = ShopPrice.Of(context, one.PriceType, one.PriceValue * packs * (100 - percent) / 100, one.PriceValue * packs);
        return new()
        {
            ProductId = (ball.ConsumableBallBasicId * MaxSizes) + size,
            BasicId = ball.ConsumableBallBasicId,
            PriceType = price.Type,
            PriceValue = (int)price.Value,
            PriceBasicValue = (int)price.Basic,
            PriceDiscountRatio = price.Discount,
            PreviousNationalRank = price.NationRank,
            ProductValue = ball.OnePackCount * packs,
            StampType = size == context.Rules.BallPacks.Length - 1 ? StampType.Great : StampType.None,
            Position = ball.ConsumableBallUiposition,
            RemainTime = context.UntilGiftDay,
        };
    }
}
