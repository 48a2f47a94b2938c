using SwingvaleTable;

/// <summary>Checks that every pitcher has a ball to throw, and that every ball has a speed and a curve.</summary>
sealed class PitchersValidator : IContentValidator
{
    public void Check(GameTablesAndTexts content)
    {
        foreach (var pitcher in content.Tables.PitcherBasicTable.Container.Values)
        {
            if (pitcher.GetBallIds().Count == 0)
                content.Report(pitcher, "This pitcher has no balls: name one in PitchingBallId1.");
        }
        foreach (var ball in content.Tables.PitchingBallTable.Container.Values)
        {
            if (ball.BallSpeedMin < 1)
                content.Report(ball, "BallSpeedMin must be 1 or more, or the ball never arrives.");
            if (!content.HasSource($"curves/{ball.PrefabName}.json"))
            {
                content.Report(
                    ball, $"There is no path for this ball: draw content/curves/{ball.PrefabName}.json or correct PrefabName.");
            }
        }
    }
}
