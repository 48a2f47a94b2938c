/// <summary>
/// Three months of three players, lived with the real servers: what they have after weeks and months, and whether a week was ever
/// dead.
/// </summary>
static class LivesPage
{
    /// <summary>
    /// Thirteen whole weeks, so the last look leaves no days out of the count of dead weeks.
    /// </summary>
    const int Days = 91;

    /// <summary>
    /// Days beyond the end of the loop in Follow would never get a row.
    /// </summary>
    static readonly int[] looks = [7, 30, 60, Days];

    public static async Task<string> Write(TableManager tables)
    {
        // The players live at the same time, each with a Life of its own, and share only the
        // tables. WhenAll returns the results in the order of the habits, whoever finishes first.
        var lives = await Task.WhenAll(
            new[] { Habit.Evening, Habit.Often, Habit.Unlucky }.Select(habit => Task.Run(() => Follow(tables, habit))));
        return new Markdown()
            .Heading("Three ways to live")
            .Paragraph("The same months with the real servers, day by day (`Life` in `tools/Rehearsal`): the first missions, the "
                + "challenge of each day, and duels, battle royales and cups in turn. A dead week would be one without a higher "
                + "card, a new park, a better league or a goal.")
            .Table(
                [
                    "player", "day", "farthest park", "league", "trophies", "gold", "gems", "best card", "duels",
                    "royales", "cups",
                    "missed for want of gold", "dead weeks",
                ],
                lives.SelectMany(rows => rows))
            .ToString();
    }

    static async Task<List<object[]>> Follow(TableManager tables, Habit habit)
    {
        var rows = new List<object[]>();
        using var life = await Life.Begin(habit);
        for (var day = 1; day <= Days; day++)
        {
            // The day is lived before the look, so a row shows the state at its end.
            await life.LiveADay();
            if (!looks.Contains(day))
                continue;
            var player = await life.Load();
            // The last owned park in the table's order counts as the farthest. At least one duel
            // park must be owned, or the row fails.
            var park = tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)
                .FindLast(park => player.Stadiums!.Exists(own => own.StadiumId == park.StadiumId))!;
            // Batters, gear and skills compete for one highest level; Max needs at least one card
            // among them.
            var best = player.Batters!.Select(card => card.Level).Concat(player.Equipments!.Select(card => card.Level))
                .Concat(player.Skills!.Select(card => card.Level)).Max();
            rows.Add([
                habit.Name, day, park.StadiumResource, life.League, $"{player.Trophy:n0}",
                $"{player.AllGold:n0}",
                $"{player.AllGems:n0}", $"level {best}", life.Played, Times("royales"), Times("cups"), life.Missed,
                DeadWeeks(life, day),
            ]);
        }
        return rows;

        // A mode that was never played has no entry and counts as 0.
        int Times(string mode) => life.PlayedModes.GetValueOrDefault(mode);
    }

    /// <summary>
    /// Days count from 1, so days 1 to 7 are week 0 and day 8 begins week 1. Only whole weeks are
    /// judged: at day 30 there are four, and days 29 and 30 are left out.
    /// </summary>
    static int DeadWeeks(Life life, int days) =>
        Enumerable.Range(0, days / 7).Count(week => !life.Diary.Any(line => line.IsProgress && (line.Day - 1) / 7 == week));
}
