/// <summary>Lists what a player reaches and owns in the first year.</summary>
sealed class FirstYearProgressPage(TableManager tables, SwingvaleTable.LobbyRules rules, SimulatedPlayerHabits habits)
{
    const int Year = 365;

    /// <summary>
    /// A day gets a row only if the simulation has a standing for it, so none may lie beyond Year.
    /// </summary>
    static readonly int[] days = [1, 3, 7, 14, 30, 60, 90, 180, Year];

    public string Write()
    {
        var career = new PlayerProgressSimulation(tables, rules, habits);
        // ToList completes the run before the milestones are read below. A query left open could
        // still be unfinished then.
        var standings = career.Simulate(Year).Where(standing => days.Contains(standing.Day)).ToList();
        // The grade columns leave out the first and last name of the enum. Each standing must
        // therefore hold one level for each grade between them, in the same order, or levels slide
        // under wrong headings. A level of 0 shows as a dash.
        return new MarkdownBuilder()
            .Heading("The first year of a player")
            .Paragraph($"This player plays {habits.MinutesADay:0} minutes a day, wins {habits.WinShare:P0} of the duels and buys "
                + "nothing. `economy.json` defines these habits. Random rewards count with their average.")
            .Table(["milestone", "day"], career.Milestones.Select(milestone => new object[] { milestone.What, milestone.Day }))
            .Paragraph("The last columns show the level of the best card of each grade.")
            .Table(
                [
                    "day", "park", "trophies", "gold", "gems",
                    .. Enum.GetNames<GradeType>()[1..^1].Select(grade => $"{grade}"),
                ],
                standings.Select(standing => (object[])
                [
                    standing.Day, standing.Park, $"{standing.Trophies:n0}", $"{standing.Gold:n0}", $"{standing.Gems:n0}",
                    .. standing.Levels.Select(level => level == 0 ? "-" : $"level {level}"),
                ]))
            .ToString();
    }
}
