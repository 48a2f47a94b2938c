/*
 * Lives a year for each hand and each way to spend, and measures how much sooner buyers raise as
 * many cards as a player who buys nothing. Compare turns each diary into counts by week, and Ahead
 * uses Reach to turn the difference in cards into weeks.
 */
using Swingvale;

/// <summary>A year of players who spend their toy money, beside the same year without it: they get on a little sooner.</summary>
static class PiggyBankPage
{
    const int Weeks = 52;

    static readonly int[] looks = [4, 13, 26, Weeks];

    /// <summary>
    /// The one who buys nothing must stay first, because Compare measures the others against the
    /// first life.
    /// </summary>
    static readonly (string Name, string[] Wishes)[] buyers =
    [
        ("nothing", []),
        ("a handful of gems, whenever they can", ["swingvale.gems1"]),
        (
            "what is worth most, and save for it",
            ["swingvale.starter", "swingvale.monthly", "swingvale.slugger", "swingvale.gear", "swingvale.festival"]),
    ];

    public static async Task<string> Write()
    {
        // Hands run side by side, but the lives of one hand follow each other, since the later
        // ones need the first.
        var rows = await Task.WhenAll(Habit.Hands.Select(each => Task.Run(() => Compare(each.Name, each.Hand))));
        return new Markdown()
            .Heading("A year with toy money")
            .Paragraph("What the shop sells for dollars is paid with toy money (`StartCents` and those below it in "
                + "`tables/LobbyRules.json`). Players live like those above, 20 minutes a day, and spend all of it or none. "
                + "They are ahead by so many weeks as they had the same number of raised cards sooner than without it.")
            .Table(
                [
                    "hand", "buys", "times", $"cards raised after {string.Join(", ", looks)} weeks", "weeks ahead then",
                    "all parks on day", "best league on day",
                ],
                rows.SelectMany(static row => row))
            .ToString();
    }

    static async Task<List<object[]>> Compare(string name, BattingHand hand)
    {
        var rows = new List<object[]>();
        int[]? alone = null;
        foreach (var (what, wishes) in buyers)
        {
            using var life = await Life.Begin(Habit.Evening with { Hand = hand, Wishes = wishes });
            while (life.Day < Weeks * 7)
                await life.LiveADay();
            // Each entry counts all cards raised up to the end of that week. Week 0 is included so
            // that the index is the week itself.
            var cards = Enumerable.Range(0, Weeks + 1)
                .Select(week => life.Diary.Count(line => line.Kind == DiaryKind.Card && line.Day <= week * 7)).ToArray();
            // Only the first life sets this; its own row then compares it with itself.
            alone ??= cards;
            rows.Add(
            [
                name, what, life.Purchases, string.Join(", ", looks.Select(week => cards[week])),
                string.Join(", ", looks.Select(week => Ahead(cards, alone, week))),
                life.Diary.Last(static line => line.Kind == DiaryKind.Park).Day,
                life.Diary.FirstOrDefault(IsBestLeague).Day,
            ]);
        }
        return rows;
    }

    /// <summary>
    /// The league is recognised by the end of the diary's text, so that text must keep ending with
    /// its name.
    /// </summary>
    static bool IsBestLeague(DiaryLine line) => line.Kind == DiaryKind.League && line.Text.EndsWith($"{LeagueGrade.World3}");

    /// <summary>By how many weeks the buyer had what the other had in that week.</summary>
    static string Ahead(int[] cards, int[] alone, int week) =>
        Reach(cards, alone[week]) is >= 0 and var buyer ? $"{Reach(alone, alone[week]) - buyer}" : "-";

    /// <summary>
    /// Gives the first week with at least that many cards, or -1, which Ahead shows as a dash. If
    /// the player without purchases has 40 cards in week 13 but had them since week 10, and the
    /// buyer since week 8, the lead is 2 weeks, not 5.
    /// </summary>
    static int Reach(int[] cards, int number) => Array.FindIndex(cards, count => count >= number);
}
