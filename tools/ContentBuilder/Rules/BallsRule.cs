/// <summary>One ball never runs out, so that nobody is left without. The shop sells all others.</summary>
sealed class BallsRule : IContentRule
{
    public void Check(Content content)
    {
        var balls = content.Tables.ConsumableBallBasicTable.Container.Values.Where(ball => ball.Enable)
            .ToLookup(ball => ball.KeepType == BallKeep.Unlimited);
        var endless = balls[true].ToList();
        if (endless.Count != 1)
        {
            content.ReportTable(
                "ConsumableBallBasic",
                $"There must be one enabled ball with KeepType {BallKeep.Unlimited}, but there are {endless.Count}.");
        }
        foreach (
            var ball in balls[false].Where(
                ball => content.Server.BallPrices.Item(ball.ConsumableBallBasicId) is not { PriceValue: > 0 }))
        {
            content.Report(ball, "This ball has no price: add it to the table BallPrice.");
        }
    }
}
