/*
 * Simulates 2,000 pitches for each batter and player skill, and tabulates the share of home runs
 * and the average points. Write makes a row for each batter and fills it with the pairs of cells
 * that Practise returns, so the columns must follow the same order of skills.
 */
using SwingvaleTable;

/// <summary>Lists the home runs and points that players of different skill get with each batter.</summary>
sealed class BattingStatisticsPage(TableManager tables, PitchCurves curves)
{
    const int Pitches = 2000;

    public string Write() => new MarkdownBuilder()
        .Heading("At the plate")
        .Paragraph("The share of pitches that become home runs, and the points per pitch, for players of three skills. The "
            + "batter's card is at half of its highest level, with the default gear. `tools/Batting` prints more.")
        .Table(["batter", "grade", "against", .. SimulatedPlayerProfile.BattingSkills.SelectMany(
            player => new[] { player.Name, "points" })],
            tables.BatterBasicTable.Container.Values.Select(card =>
            {
                // A batter faces the first pitcher of the park where the card is found.
                var pitcher = tables.PitcherBasicTable.Item(tables.BaseballStadiumTable.Get(card.GetPosition)!.PitcherId1)!;
                return (object[])
                [
                    tables.SysMessageTable.GetText(card.BatterNameId), (GradeType)card.GradeType,
                    tables.SysMessageTable.GetText(pitcher.PitcherNameId),
                    .. SimulatedPlayerProfile.BattingSkills.SelectMany(player => Practise(card, pitcher, player.Hand)),
                ];
            }))
        .ToString();

    string[] Practise(BatterBasic card, PitcherBasic pitcher, BattingAccuracy skill)
    {
        // Adding one before halving keeps a highest level of 1 at 1 instead of 0; 9 gives 5, and
        // 10 gives 5 too.
        var level = (tables.CardMaxLevelTable.Get((GradeType)card.GradeType)!.MaxLevel + 1) / 2;
        var gear = tables.DefaultEquipmentTable.Container.ConvertAll(piece => tables.EquipmentTable.Get(piece.EquipId, level)!);
        var batter = MatchBatter.Of(tables, card.BatterBasicId, level, gear, skillCards: []);
        // A new simulator with the same seed for each call keeps one cell from depending on those
        // before it.
        var simulator = new BattingSimulator(tables, curves, batter, pitcher, seed: 1);
        int homeruns = 0, streak = 0, points = 0;
        for (var i = 0; i < Pitches; i++)
        {
            // The swing has to come first, because the ball is read only once the bat has met it.
            // A foul counts as no hit.
            var hit = simulator.PerformSwing(simulator.ChooseSwing(skill)) && !simulator.Ball.IsFoul;
            // The streak includes the present home run, so it must be updated before the points
            // are counted. Anything but a home run sets it to 0.
            streak = hit && simulator.Ball.IsHomeRun ? streak + 1 : 0;
            homeruns += streak > 0 ? 1 : 0;
            points += hit
                ? BallPoints.OfMatch(
                    simulator.Ball, simulator.Swing.Spot, streak, [], null, simulator.Skills.Bonus,
                    tables.GameModifier).GetTotal()
                : 0;
        }
        // Whole division drops the rest: 2,999 points in 2,000 pitches show as 1.
        return [$"{(double)homeruns / Pitches:P0}", $"{points / Pitches}"];
    }
}
