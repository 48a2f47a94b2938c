/// <summary>Lists what a player reaches and owns in the first year.</summary>
sealed class YearPage(TableManager tables, SwingvaleTable.LobbyRules rules, Habits habits)
{
    const int Year = 365;

    static readonly int[] days = [1, 3, 7, 14, 30, 60, 90, 180, Year];

    public string Write()
    {
        var career = new Career(tables, rules, habits);
        var standings = career.Follow(Year).Where(standing => days.Contains(standing.Day)).ToList();
        return new Markdown()
            .Heading("A year at the park")
            .Paragraph($"A player who plays {habits.MinutesADay:0} minutes a day, wins {habits.WinShare:P0} of the duels and "
                + "buys nothing"
                + " (habits: `economy.json`). Luck is taken as its average.")
            .Table(["reached", "day"], career.Milestones.Select(milestone => new object[] { milestone.What, milestone.Day }))
            .Table(
                [
                    "day", "plays in", "trophies", "gold", "gems",
                    .. Enum.GetNames<GradeType>()[1..^1].Select(grade => $"{grade} at"),
                ],
                standings.Select(standing => (object[])
                [
                    standing.Day, standing.Park, $"{standing.Trophies:n0}", $"{standing.Gold:n0}", $"{standing.Gems:n0}",
                    .. standing.Levels.Select(level => level == 0 ? "-" : $"level {level}"),
                ]))
            .ToString();
    }
}
