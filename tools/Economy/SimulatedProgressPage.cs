using SwingvaleTable;

/// <summary>Lists what simulated players with different skills and habits achieve in two months.</summary>
static class SimulatedProgressPage
{
    const int Days = 60, Weeks = (Days + 6) / 7;

    static readonly (string Name, BattingAccuracy Hand)[] hands =
    [
        ("good, 30 ms / 18 px", SimulatedPlayerProfile.Good), ("middling, 60 ms / 45 px", SimulatedPlayerProfile.Average),
        ("beginner, 90 ms / 65 px", SimulatedPlayerProfile.Beginner),
    ];

    public static async Task<string> Write(TableManager tables)
    {
        var habits = new[]
        {
            SimulatedPlayerProfile.TwentyMinutesDaily,
            SimulatedPlayerProfile.HourDaily,
            SimulatedPlayerProfile.EveryThirdDay,
        }
            .SelectMany(habit => hands.Select(skill => (Hand: skill.Name, Habit: habit with { BattingSkill = skill.Hand })))
            .Append((Hand: "hits nothing", Habit: SimulatedPlayerProfile.AlwaysLosing));
        var simulations = await Task.WhenAll(habits.Select(each => Task.Run(() => Follow(tables, each.Hand, each.Habit))));
        return new MarkdownBuilder()
            .Heading("Two months of play")
            .Paragraph("These players are simulated day by day, with the real servers and the rules of a match "
                + "(`PlayerSimulation` in `tools/TestSupport`). They play the first missions, the daily challenge, and duels, "
                + "battle royales and cups in turn.")
            .Paragraph("""
                - **skill:** the player's typical errors in time and in aim. The strike zone is 220 px wide.
                - **close matches:** 15 seconds before the end, one home run could still have changed who wins.
                - **leads kept:** the player was ahead at that time and won.
                """.ReplaceLineEndings())
            .Table(
                ["skill", "plays", "close matches in %, by week", "leads kept", "duels won", "royales won", "cup matches won"],
                simulations.Select(simulation => simulation.Matches))
            .Paragraph("""
                - **duels missed:** duels that the player couldn't pay for.
                - **weeks without progress:** no card raised, no new park, no better league and no goal reached.
                """.ReplaceLineEndings())
            .Table(
                [
                    "skill", "plays", "gold after 1, 2, 4, 6 and 8 weeks", "cards raised, by week", "trophies", "last park",
                    "league", "duels missed", "weeks without progress",
                ],
                simulations.Select(simulation => simulation.Goods))
            .ToString();
    }

    static async Task<(object[] Matches, object[] Goods)> Follow(TableManager tables, string skill, SimulatedPlayerProfile habit)
    {
        using var simulation = await PlayerSimulation.Begin(habit);
        var gold = new List<string>();
        for (var day = 1; day <= Days; day++)
        {
            await simulation.PlayDay();
            if (day is 7 or 14 or 28 or 42 or 56)
                gold.Add($"{(await simulation.Load()).AllGold:n0}");
        }
        var player = await simulation.Load();
        var park = tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)
            .FindLast(park => player.Stadiums!.Exists(own => own.StadiumId == park.StadiumId))!;
        var weeks = Enumerable.Range(0, Weeks).ToList();
        return (
            [
                skill, habit.Name,
                string.Join(" ", weeks.Select(week => Share(
                    simulation.Matches.Where(match => (match.Day - 1) / 7 == week), static match => match.IsClose))),
                $"{Share(simulation.Matches.Where(static match => match.HasLed), static match => match.IsWon)} %",
                Won("duels"), Won("royales"), Won("cups"),
            ],
            [
                skill, habit.Name, string.Join(", ", gold),
                string.Join(
                    " ", weeks.Select(week => Lines(week).Count(static line => line.Kind == SimulationLogEntryKind.Card))),
                $"{player.Trophy:n0}", park.StadiumResource, simulation.League, simulation.UnaffordableDuels,
                weeks.SkipLast(1).Count(week => !Lines(week).Any(static line => line.IsProgress)),
            ]);

        IEnumerable<SimulationLogEntry> Lines(int week) => simulation.Diary.Where(line => (line.Day - 1) / 7 == week);

        string Won(string mode)
        {
            var played = simulation.Matches.Where(match => match.Mode == mode).ToList();
            return $"{Share(played, static match => match.IsWon)} % of {played.Count}";
        }
    }

    static string Share(IEnumerable<PlayedMatch> matches, Func<PlayedMatch, bool> isSo)
    {
        var all = matches.ToList();
        return all.Count == 0 ? "-" : $"{100.0 * all.Count(isSo) / all.Count:0}";
    }
}
