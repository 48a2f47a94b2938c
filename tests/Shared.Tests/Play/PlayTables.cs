using System.Globalization;
using SwingvaleTable;

/// <summary>What matches are played with.</summary>
static class PlayTables
{
    /// <summary>The game's own tables, for tests that hold its balance.</summary>
    public static TableManager All { get; } = Load();

    /// <summary>
    /// Numbers of the tests' own, for the rules of play: designers change the game's, and no rule is broken by that. Those that
    /// no test judges by are left out, and count as 0.
    /// </summary>
    public static GameModifierTable Tuning { get; } = LoadTuning();

    static TableManager Load()
    {
        var tables = new TableManager();
        tables.Load(TableFiles.Built);
        return tables;
    }

    static GameModifierTable LoadTuning()
    {
        using var file = new StreamReader(typeof(PlayTables).Assembly.GetManifestResourceStream("Tuning.txt")!);
        var numbers = file.ReadToEnd().Split([',', '\n'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(static number => number.Split(' '))
            .Select(static number => new GameModifier
            {
                Gmtype = (int)Enum.Parse<GMType>(number[0]),
                SingleValue = float.Parse(number[1], CultureInfo.InvariantCulture),
                StringValue = "",
            });
        var tuning = new GameModifierTable();
        tuning.Load(TableFiles.Of(static number => number.Gmtype, [.. numbers]));
        return tuning;
    }
}
