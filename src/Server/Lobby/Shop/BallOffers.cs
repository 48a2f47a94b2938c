using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>Packs of balls.</summary>
static class BallOffers
{
    /// <summary>Balls that are kept in stock, and of the rare ones another each day.</summary>
    public static List<ShopBallInfo> List(Visit visit)
    {
        var balls = visit.Tables.ConsumableBallBasicTable.Container.Values
            .OfType<ConsumableBallBasic>().Where(ball => ball.Enable).ToList();
        var rare = balls.FindAll(ball => ball.KeepType == 2);
        var offers = balls.FindAll(ball => ball.KeepType == 1);
        if (rare.Count > 0)
            offers.Add(rare[visit.Today.DayOfYear % rare.Count]);
        return [.. offers.Select(ball => Describe(visit, ball, visit.Prizes.BallPrices.Item(ball.ConsumableBallBasicId)!))];
    }

    static ShopBallInfo Describe(Visit visit, ConsumableBallBasic ball, BallPrice price) => new()
    {
        ProductId = ball.ConsumableBallBasicId,
        BasicId = ball.ConsumableBallBasicId,
        PriceType = (PriceType)price.PriceType,
        PriceValue = price.PriceValue,
        PriceBasicValue = price.PriceValue,
        ProductValue = ball.OnePackCount,
        Position = ball.ConsumableBallUiposition,
        RemainTime = ball.KeepType == 2 ? visit.UntilTomorrow : TimeSpan.Zero,
    };
}
