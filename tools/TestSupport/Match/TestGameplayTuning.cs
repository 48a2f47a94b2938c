using System.Globalization;

/// <summary>Fixed tuning values for tests, so that designers can change the real ones without breaking tests.</summary>
static class TestGameplayTuning
{
    /// <summary>Replaces some tuning values in the given tables by fixed ones, and returns the same tables.</summary>
    public static TableManager Tune(TableManager tables)
    {
        using var file = new StreamReader(typeof(TestGameplayTuning).Assembly.GetManifestResourceStream("Tuning.txt")!);
        foreach (var number in file.ReadToEnd().Split([',', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            var (type, value) = (Enum.Parse<GMType>(number.Trim().Split(' ')[0]), number.Split(' ')[^1]);
            tables.GameModifier.Item((int)type)!.SingleValue = float.Parse(value, CultureInfo.InvariantCulture);
        }
        return tables;
    }
}
