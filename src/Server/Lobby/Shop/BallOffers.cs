using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>The special balls in the shop, which are sold in packs.</summary>
static class BallOffers
{
    /// <summary>
    /// Maximum number of pack sizes per ball. A product ID consists of the ball's ID and the index of the size.
    /// </summary>
    const int Sizes = 10;

    /// <summary>Returns today's offers: all regular balls, and one rare ball that changes every day.</summary>
    public static List<ShopBallInfo> List(RequestContext visit)
    {
        var balls = visit.Tables.ConsumableBallBasicTable.Container.Values
            .OfType<ConsumableBallBasic>().Where(ball => ball.Enable).ToList();
        var rare = balls.FindAll(ball => ball.KeepType == BallSupply.Rare);
        var offers = balls.FindAll(ball => ball.KeepType == BallSupply.Counted);
        if (rare.Count > 0)
            offers.Add(rare[DateOnly.FromDateTime(visit.GiftDay).DayNumber % rare.Count]);
        return
        [
            .. offers.SelectMany(
                ball => Enumerable.Range(0, visit.Rules.BallPacks.Length).Select(size => Describe(visit, ball, size))),
        ];
    }

    /// <summary>Creates the offer for one pack size. In larger packs, a ball costs less.</summary>
    static ShopBallInfo Describe(RequestContext visit, ConsumableBallBasic ball, int size)
    {
        var (packs, percent) = (visit.Rules.BallPacks[size], visit.Rules.BallPackPercent[size]);
        var one = visit.Prizes.BallPrices.Item(ball.ConsumableBallBasicId)!;
        var price = Price.Of(visit, one.PriceType, one.PriceValue * packs * (100 - percent) / 100, one.PriceValue * packs);
        return new()
        {
            ProductId = (ball.ConsumableBallBasicId * Sizes) + size,
            BasicId = ball.ConsumableBallBasicId,
            PriceType = price.Type,
            PriceValue = (int)price.Value,
            PriceBasicValue = (int)price.Basic,
            PriceDiscountRatio = price.Discount,
            PreviousNationalRank = price.NationRank,
            ProductValue = ball.OnePackCount * packs,
            StampType = size == visit.Rules.BallPacks.Length - 1 ? StampType.Great : StampType.None,
            Position = ball.ConsumableBallUiposition,
            RemainTime = visit.UntilGiftDay,
        };
    }
}
