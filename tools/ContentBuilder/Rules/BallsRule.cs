/// <summary>One ball never runs out, so that nobody is left without.</summary>
sealed class BallsRule : IContentRule
{
    const int NeverRunsOut = 0;

    public void Check(Content content)
    {
        var endless = content.Tables.ConsumableBallBasicTable.Container.Values.Where(ball => ball.Enable && ball.KeepType == NeverRunsOut).ToList();
        if (endless.Count != 1)
        {
            content.ReportTable("ConsumableBallBasic", $"There must be one enabled ball with KeepType {NeverRunsOut}, but there are {endless.Count}.");
        }
    }
}
