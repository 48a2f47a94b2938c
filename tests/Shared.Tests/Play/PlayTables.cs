/// <summary>The tables that matches are played with.</summary>
static class PlayTables
{
    public static TableManager All { get; } = Load();

    public static GameModifierTable Tuning => All.GameModifier;

    static TableManager Load()
    {
        var tables = new TableManager();
        tables.Load(TableFiles.Built);
        return tables;
    }
}
