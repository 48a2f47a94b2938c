using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>Packs of balls. What a ball costs follows from what it can do.</summary>
static class BallOffers
{
    const int GoldForAMark = 8;

    /// <summary>Balls that are kept in stock, and of the rare ones another each day.</summary>
    public static List<ShopBallInfo> List(Visit visit)
    {
        var balls = visit.Tables.ConsumableBallBasicTable.Container.Values
            .OfType<ConsumableBallBasic>().Where(ball => ball.Enable).ToList();
        var rare = balls.FindAll(ball => ball.KeepType == 2);
        var offers = balls.FindAll(ball => ball.KeepType == 1);
        if (rare.Count > 0)
            offers.Add(rare[visit.Today.DayOfYear % rare.Count]);
        return [.. offers.Select(ball => new ShopBallInfo
        {
            ProductId = ball.ConsumableBallBasicId,
            BasicId = ball.ConsumableBallBasicId,
            PriceType = PriceType.Gold,
            PriceValue = Price(visit.Tables, ball),
            PriceBasicValue = Price(visit.Tables, ball),
            ProductValue = ball.OnePackCount,
            Position = ball.ConsumableBallUiposition,
            RemainTime = ball.KeepType == 2 ? visit.UntilTomorrow : TimeSpan.Zero,
        })];
    }

    /// <summary>Each mark of a ball makes it dearer than the one before did.</summary>
    static int Price(TableManager tables, ConsumableBallBasic ball)
    {
        var marks = new[] { ball.ConsumableBallStatusId1, ball.ConsumableBallStatusId2, ball.ConsumableBallStatusId3 }
            .Sum(status => tables.ConsumableBallStatusTable.Item(status)?.ConsumableBallEffectLv ?? 0);
        return ball.OnePackCount * GoldForAMark * marks * marks;
    }
}
