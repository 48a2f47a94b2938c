/// <summary>
/// Loads the built table files once for each property, so that Tune works on a manager of its own
/// and not on All.
/// </summary>
static class TestTables
{
    /// <summary>The tables that the game ships with.</summary>
    public static TableManager All { get; } = Load();

    public static GameModifierTable Tuning { get; } = TestGameplayTuning.Tune(Load()).GameModifier;

    static TableManager Load()
    {
        var tables = new TableManager();
        tables.Load(TestTableFiles.Built);
        return tables;
    }
}
