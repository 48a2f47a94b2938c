using SwingvaleTable;

/// <summary>
/// Checks that exactly one kind of ball never runs out, and that the prices of the others rise with their strength.
/// </summary>
sealed class BallsValidator : IContentValidator
{
    public void Check(GameTablesAndTexts content)
    {
        var balls = content.Tables.ConsumableBallBasicTable.Container.Values.Where(ball => ball.Enable)
            .ToLookup(ball => ball.KeepType == BallAvailability.Unlimited);
        var endless = balls[true].ToList();
        if (endless.Count != 1)
        {
            content.ReportTable(
                "ConsumableBallBasic",
                $"There must be one enabled ball with KeepType {BallAvailability.Unlimited}, but there are {endless.Count}.");
        }
        foreach (
            var ball in balls[false].Where(
                ball => content.Server.BallPrices.Item(ball.ConsumableBallBasicId) is not { PriceValue: > 0 }))
        {
            content.Report(ball, "This ball has no price: add it to the table BallPrice.");
        }
        CheckPrices(content, balls[false]);
    }

    /// <summary>Checks that stronger balls cost more.</summary>
    static void CheckPrices(GameTablesAndTexts content, IEnumerable<ConsumableBallBasic> balls)
    {
        var prices = content.Server.BallPrices;
        var offers = balls.Select(ball => (Price: prices.Item(ball.ConsumableBallBasicId), Marks: MarksOf(ball)))
            .Where(static offer => offer.Price is not null).ToList();
        foreach (var (price, marks) in offers)
        {
            if (offers.Exists(other => other.Marks < marks && CostsAsMuch(other.Price!, price!)))
                content.Report(price!, $"A ball with fewer than {marks} marks costs as much: stronger balls must cost more.");
        }

        int MarksOf(ConsumableBallBasic ball) =>
            new[] { ball.ConsumableBallStatusId1, ball.ConsumableBallStatusId2, ball.ConsumableBallStatusId3 }
                .Sum(id => content.Tables.ConsumableBallStatusTable.Item(id)?.ConsumableBallEffectLv ?? 0);

        static bool CostsAsMuch(BallPrice other, BallPrice price) => // prices in gold and in gems can't be compared
            other.PriceType == price.PriceType && other.PriceValue >= price.PriceValue;
    }
}
