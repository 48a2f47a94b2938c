static class TestTables
{
    /// <summary>The game's own tables, for tests of its balance.</summary>
    public static TableManager All { get; } = Load();

    public static GameModifierTable Tuning { get; } = TestTuning.Tune(Load()).GameModifier;

    static TableManager Load()
    {
        var tables = new TableManager();
        tables.Load(TableFiles.Built);
        return tables;
    }
}
