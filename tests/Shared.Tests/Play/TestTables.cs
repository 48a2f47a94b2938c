static class TestTables
{
    /// <summary>The tables that the game ships with.</summary>
    public static TableManager All { get; } = Load();

    public static GameModifierTable Tuning { get; } = FixedTuningValues.Tune(Load()).GameModifier;

    static TableManager Load()
    {
        var tables = new TableManager();
        tables.Load(TableFiles.Built);
        return tables;
    }
}
