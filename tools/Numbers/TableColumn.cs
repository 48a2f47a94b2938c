using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>A column of numbers in content/tables.</summary>
sealed partial record TableColumn(string Table, string Name)
{
    /// <summary>Matches a number, a list, or a range. "300..410" means 300 at a card's first level and 410 at its last.</summary>
    const string Value = """(\[[\d.,\s]*\]|"[\d.]+\.\.[\d.]+"|-?[\d.]+)""";

    public static IEnumerable<TableColumn> In(string file) =>
        Numbers().Matches(File.ReadAllText(file)).Select(static match => match.Groups[1].Value).Distinct()
            .Where(static name => !Names().IsMatch(name))
            .Select(name => new TableColumn(Path.GetFileNameWithoutExtension(file), name));

    public override string ToString() => $"{Table}.{Name}";

    public string ScaleValues(string text, double factor) => Regex.Replace(
        text, $"(?<=\"{Name}\": ){Value}", values => Number().Replace(values.Value, number => Scale(number.Value, factor)));

    /// <summary>Multiplies a number. Whole numbers, such as 20 or 20.0, remain whole and are never rounded down to 0.</summary>
    static string Scale(string number, double factor)
    {
        var before = double.Parse(number, CultureInfo.InvariantCulture);
        var digits = Math.Max(2, number.Length - 1 - number.IndexOf('.'));
        if (number.Contains('.') && !number.EndsWith(".0"))
            return (before * factor).ToString($"F{digits}", CultureInfo.InvariantCulture);
        return $"{(factor > 1 ? Math.Ceiling(before * factor) : Math.Max(Math.Min(before, 1), Math.Floor(before * factor)))}";
    }

    [GeneratedRegex($"\"(\\w+)\": {Value}")]
    private static partial Regex Numbers();

    /// <summary>Matches the names of columns to leave unchanged. Most contain IDs, types or levels instead of amounts.</summary>
    [GeneratedRegex(@"Id\d?$|Type$|position$|^Day$|^BoxCondition$|Timing$|Zone$|Level$|^EntryCount$|EffectLv$|^IsSpecial$")]
    private static partial Regex Names();

    [GeneratedRegex(@"\d+(\.\d+)?")]
    private static partial Regex Number();
}
