/*
 * Plays the daily challenge 1,000 times for each pair of player skill and batter, and shows how
 * the points spread. Write pairs them, Play returns the sorted points of all runs, and Row picks
 * its columns from them by position.
 */
using SwingvaleTable;

/// <summary>Lists the points that players of different skill reach in the daily challenge.</summary>
sealed class ChallengeStatisticsPage(TableManager tables, LobbyRules rules, PitchCurves curves)
{
    const int Runs = 1000;

    /// <summary>
    /// Row looks these names up in the batter table and relies on finding them, so they must change
    /// together with it.
    /// </summary>
    static readonly (string Batter, int Level)[] batters = [("Pippa", 1), ("Malia", 4), ("Noor", 4)];

    public string Write() => new MarkdownBuilder()
        .Heading("The daily challenge")
        .Paragraph($"Points in {Runs} simulated runs, and the gold for the median run. Toys and landmarks that the ball hits "
            + "would add to it.")
        .Table(
            ["skill", "batter", "lowest 10 %", "median", "highest 10 %", "best", "gold"],
            SimulatedPlayerProfile.BattingSkills.SelectMany(player =>
                batters.Select(batter => Row(player.Name, player.Hand, batter.Batter, batter.Level))))
        .ToString();

    object[] Row(string player, BattingAccuracy skill, string batter, int level)
    {
        var card = tables.BatterBasicTable.FindByName(batter)!;
        var points = Play(card, level, skill);
        // Half of the 1,000 runs lie below index 500. In the same way, index 100 bounds the lowest
        // tenth and 900 the highest.
        var middle = points[Runs / 2];
        return
        [
            player, card.BatterResource, points[Runs / 10], middle, points[Runs * 9 / 10], points[^1],
            middle * rules.ChallengeGoldPercent / 100,
        ];
    }

    int[] Play(BatterBasic card, int level, BattingAccuracy skill)
    {
        // The first park of the challenge mode and its first pitcher stand for all runs.
        var pitcher = tables.PitcherBasicTable.Item(
            tables.BaseballStadiumTable.GetStadiumType(StadiumType.ChallengeMode)[0].PitcherId1)!;
        var batter = MatchBatter.Of(tables, card.BatterBasicId, level, gear: [], skillCards: []);
        // One simulator serves all runs. A new one for each run would start from the same seed
        // again.
        var simulator = new BattingSimulator(tables, curves, batter, pitcher, seed: 1);
        var runs = new int[Runs];
        for (var run = 0; run < Runs; run++)
            runs[run] = SimulatedChallengeRun.Play(simulator, skill, tables.GameModifier);
        // Row reads percentiles by index and the best run from the end, which works only in rising
        // order.
        Array.Sort(runs);
        return runs;
    }
}
