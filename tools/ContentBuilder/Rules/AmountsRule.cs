using System.Text.Json;
using System.Text.Json.Nodes;
using SwingvaleTable;

/// <summary>
/// Servers can take no price below 0, add up none that is too long, and draw nothing from a range whose end comes before its
/// beginning.
/// </summary>
sealed class AmountsRule : IContentRule
{
    const int Most = 100_000_000;

    public void Check(Content content)
    {
        var tables = content.Sources.Where(static table => table.Name != nameof(GameModifier)); // play's numbers are of all kinds
        foreach (var row in tables.SelectMany(static table => table.Source))
        {
            foreach (var entry in row.Entries)
            {
                if (Numbers(entry.Value).Any(static number => number is < 0 or > Most))
                {
                    content.Report(entry.Place, $"{entry.Name} says {entry.Value!.ToJsonString()}: write no number below 0 or "
                        + $"above {Most:n0}.");
                }
                if (entry.Name.EndsWith("Max") && row.Find(entry.Name[..^3] + "Min") is { } least
                    && Numbers(least.Value).Sum() > Numbers(entry.Value).Sum())
                {
                    content.Report(entry.Place, $"{least.Value} to {entry.Value} is no range: let {entry.Name} be no less than "
                        + $"{least.Name}.");
                }
            }
        }
    }

    static IEnumerable<double> Numbers(JsonNode? value) => value switch
    {
        JsonArray list => list.SelectMany(Numbers),
        JsonValue one when one.GetValueKind() == JsonValueKind.Number => [(double)one],
        _ => [],
    };
}
