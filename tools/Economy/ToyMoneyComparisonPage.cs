using Swingvale;

/// <summary>Compares players who buy gems for a year with players who buy nothing. Gems cost toy money, which is free.</summary>
static class ToyMoneyComparisonPage
{
    const int Weeks = 52;

    /// <summary>Number of simulations to average. A single result depends too much on luck.</summary>
    const int SimulationCount = 4;

    static readonly int[] looks = [4, 13, 26, Weeks];

    static readonly (string Name, string[] Wishes)[] buyers =
        [("nothing", []), ("a handful of gems, whenever they can", ["swingvale.gems1"])];

    public static async Task<string> Write()
    {
        var rows = await Task.WhenAll(SimulatedPlayerProfile.BattingSkills.Select(static each => Compare(each.Name, each.Hand)));
        return new MarkdownBuilder()
            .Heading("A year with toy money")
            .Paragraph("Players pay for packages and gems with toy money. `StartCents` and the values below it in "
                + "`tables/LobbyRules.json` define how much they get. These players play 20 minutes a day and spend either all "
                + $"of their toy money or nothing. Each row is the average of {SimulationCount} simulated players.")
            .Paragraph("**Weeks ahead** is how much earlier the buyer had raised the same number of cards as the player who buys "
                + "nothing.")
            .Table(
                [
                    "skill", "buys", "purchases", $"cards raised after {string.Join(", ", looks)} weeks", "weeks ahead then",
                    "all parks on day", "best league on day",
                ],
                rows.SelectMany(static row => row))
            .ToString();
    }

    static async Task<List<object[]>> Compare(string name, BattingAccuracy skill)
    {
        var years = await Task.WhenAll(buyers.Select(
            buyer => LiveOnAverage(
                SimulatedPlayerProfile.TwentyMinutesDaily with { BattingSkill = skill, ProductsToBuy = buyer.Wishes })));
        var alone = years[0].Cards;
        return [.. buyers.Zip(years, (buyer, year) => new object[]
        {
            name, buyer.Name, year.Purchases, string.Join(", ", looks.Select(week => $"{year.Cards[week]:0}")),
            string.Join(", ", looks.Select(week => $"{WeeksAhead(year.Cards, alone, week):0.#;-0.#;0}")),
            $"{year.ParksOpen:0}", $"{year.BestLeague:0}",
        })];
    }

    static async Task<SimulatedYear> LiveOnAverage(SimulatedPlayerProfile habit)
    {
        var results = await Task.WhenAll(Enumerable.Range(1, SimulationCount).Select(
            seed => Task.Run(() => Live(habit with { Seed = seed }))));
        return new(
            [.. Enumerable.Range(0, Weeks + 1).Select(week => results.Average(result => result.Cards[week]))],
            (int)MathF.Round((float)results.Average(static result => result.Purchases)),
            results.Average(static result => result.ParksOpen), results.Average(static result => result.BestLeague));
    }

    static async Task<SimulatedYear> Live(SimulatedPlayerProfile habit)
    {
        using var simulation = await PlayerSimulation.Begin(habit);
        while (simulation.Day < Weeks * 7)
            await simulation.PlayDay();
        return new(
            [.. Enumerable.Range(0, Weeks + 1).Select(
                week => (double)simulation.Diary.Count(
                    line => line.Kind == SimulationLogEntryKind.Card && line.Day <= week * 7))],
            simulation.Purchases, simulation.Diary.Last(static line => line.Kind == SimulationLogEntryKind.Park).Day,
            DayOfBestLeague(simulation));
    }

    /// <summary>Returns the day on which the player reached the highest league, or the last day if they never did.</summary>
    static int DayOfBestLeague(PlayerSimulation simulation) => simulation.Diary.Where(static line =>
        line.Kind == SimulationLogEntryKind.League && line.Text.EndsWith($"{LeagueGrade.World3}")).Select(static line => line.Day)
        .DefaultIfEmpty(simulation.Day).First();

    /// <summary>Returns how many weeks earlier a player who buys gems had as many level-ups as a player who doesn't.</summary>
    /// <param name="cards">The number of level-ups after each week, for the player who buys gems.</param>
    /// <param name="alone">The number of level-ups after each week, for the player who buys nothing.</param>
    static double WeeksAhead(double[] cards, double[] alone, int week) => WeekOf(alone, alone[week]) - WeekOf(cards, alone[week]);

    /// <summary>Returns the weeks until a number of level-ups was reached, or a whole year if it never was.</summary>
    static double WeekOf(double[] cards, double number)
    {
        var week = Array.FindIndex(cards, count => count >= number);
        return week < 0 ? Weeks : week == 0 ? 0 : week - ((cards[week] - number) / (cards[week] - cards[week - 1]));
    }

    /// <param name="Cards">Number of times that the player has levelled up a card, after each week.</param>
    /// <param name="ParksOpen">The last day on which the player unlocked a ballpark.</param>
    /// <param name="BestLeague">The day on which the player reached the highest league, or the last day if never.</param>
    sealed record SimulatedYear(double[] Cards, int Purchases, double ParksOpen, double BestLeague);
}
