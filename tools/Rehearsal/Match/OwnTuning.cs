using System.Globalization;

/// <summary>
/// Numbers of play that belong to the tests: designers change the game's, and no rule is broken by that. Tests that hold the
/// game's balance, or its word, play with the real ones.
/// </summary>
static class OwnTuning
{
    /// <returns>The same tables, which are nobody else's.</returns>
    public static TableManager Tune(TableManager tables)
    {
        using var file = new StreamReader(typeof(OwnTuning).Assembly.GetManifestResourceStream("Tuning.txt")!);
        foreach (var number in file.ReadToEnd().Split([',', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            var (type, value) = (Enum.Parse<GMType>(number.Trim().Split(' ')[0]), number.Split(' ')[^1]);
            tables.GameModifier.Item((int)type)!.SingleValue = float.Parse(value, CultureInfo.InvariantCulture);
        }
        return tables;
    }
}
