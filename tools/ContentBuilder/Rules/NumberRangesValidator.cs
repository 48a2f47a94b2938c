using System.Text.Json;
using System.Text.Json.Nodes;
using SwingvaleTable;

/// <summary>Checks that no amount is negative or too large, and that no range is reversed.</summary>
sealed class NumberRangesValidator : IContentValidator
{
    const int Most = 100_000_000;

    public void Check(GameTablesAndTexts content)
    {
        var tables = content.Sources.Where(static table => table.Name != nameof(GameModifier)); // its values can be negative
        foreach (var row in tables.SelectMany(static table => table.Rows))
        {
            foreach (var entry in row.Entries)
            {
                if (Numbers(entry.Value).Any(static number => number is < 0 or > Most))
                {
                    content.Report(entry.Place, $"{entry.Name} must be from 0 to {Most:n0}. For a card's drawback, add an effect "
                        + "that reduces the value: see docs/adding.md.");
                }
                if (entry.Name.EndsWith("Max") && row.Find(entry.Name[..^3] + "Min") is { } least
                    && Numbers(least.Value).Sum() > Numbers(entry.Value).Sum())
                {
                    content.Report(entry.Place, $"{least.Value} to {entry.Value} is not a range: {entry.Name} must be at least "
                        + $"{least.Name}.");
                }
            }
        }
    }

    static IEnumerable<double> Numbers(JsonNode? value) => value switch
    {
        JsonArray list => list.SelectMany(Numbers),
        JsonValue one when one.GetValueKind() == JsonValueKind.Number => [one.Deserialize<double>()],
        _ => [],
    };
}
