/*
 * Loads the cards and gold that each level-up costs by grade through Read, which reports bad lists
 * but still stores them so that one run can show more errors, and then answers queries by grade
 * and level.
 */
using System.Text.Json.Nodes;

/// <summary>The costs of level-ups by card grade, from content/level-costs.json.</summary>
sealed class CardUpgradeCosts
{
    const string Source = "level-costs.json";

    readonly Dictionary<string, (int[] Cards, int[] Gold)> byGrade = [];

    public static CardUpgradeCosts Read(ContentBuild build)
    {
        var costs = new CardUpgradeCosts();
        foreach (var grade in SourceFileReader.Read(build, Source).SelectMany(row => row.Entries))
        {
            var (cards, gold) = (Numbers(build, grade, "cards"), Numbers(build, grade, "gold"));
            if (cards.Length != gold.Length)
            {
                build.Report(grade.Place, $"{grade.Name} has {cards.Length} steps in cards, but {gold.Length} in gold: give "
                    + "both the same number.");
            }
            costs.byGrade[grade.Name] = (cards, gold);
        }
        return costs;
    }

    /// <summary>
    /// One more than the number of steps, because level 1 costs nothing: cards [2, 4, 10] give 4
    /// levels. An unknown grade gives 0.
    /// </summary>
    public int LevelsOf(string grade) => byGrade.TryGetValue(grade, out var steps) ? steps.Cards.Length + 1 : 0;

    /// <summary>
    /// Level 2 uses the first step, at index 0. Above level 1 the grade must exist, or the indexer
    /// throws.
    /// </summary>
    public int CardsFor(string grade, int level) => level == 1 ? 0 : byGrade[grade].Cards[level - 2];

    public int GoldFor(string grade, int level) => level == 1 ? 0 : byGrade[grade].Gold[level - 2];

    static int[] Numbers(ContentBuild build, JsonSourceProperty grade, string name)
    {
        // -1 marks a value that isn't a whole number, such as 1.5 or null, and keeps later steps
        // at their index. A missing list counts as empty.
        var numbers = (grade.Value?[name] as JsonArray ?? [])
            .Select(static value => value is JsonValue cost && cost.TryGetValue<int>(out var whole) ? whole : -1).ToArray();
        if (numbers.Any(static number => number < 0))
            build.Report(grade.Place, $"{grade.Name} has an invalid price in {name}: use whole numbers from 0.");
        return numbers;
    }
}
