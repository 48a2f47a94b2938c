using System.Text.Json.Nodes;

/// <summary>Reads all tables and texts, replaces names by IDs, checks the result and writes the game's files.</summary>
sealed class TableStep : IBuildStep
{
    public void Build(ContentBuild workshop)
    {
        var texts = GameTexts.Read(workshop);
        var before = workshop.Problems.Count;
        var names = new Names(texts);
        var tables = AllTables.Create();
        foreach (var table in tables)
        {
            table.Read(workshop);
            table.Register(names);
        }
        var costs = LevelCosts.Read(workshop);
        if (workshop.HasUnread)
            return;

        Find("GameModifier").Rows = TuningRows(Find("GameModifier").Rows);
        var levels = new LevelRows(workshop, names, costs);
        levels.ExpandSkills(Find("Skill"), Find("SkillBasic"));
        levels.ExpandBatters(Find("Batter"), Find("BatterBasic"));
        levels.ExpandEquipment(Find("Equipment"), Find("EquipmentBasic"));
        levels.ExpandAchievements(Find("Achievement"), Find("AchievementBasic"));

        var files = new Dictionary<string, byte[]>();
        foreach (var table in tables)
        {
            table.RemoveOrphans(names);
            files.Add($"Data/Table/{table.Name}", table.ToBytes(workshop, names));
        }
        foreach (var language in SysMessageTable.Languages)
            files.Add(SysMessageTable.PathOf(language), texts.ToBytes(workshop, language));

        // Rules need complete tables. Missing names have placeholders, so they don't keep the rules from being checked.
        var isWhole = workshop.Problems.Count == before;
        foreach (var (place, text) in names.Missing)
            workshop.Report(place, text);
        if (isWhole)
            ContentRules.Check(Content.Load(workshop, files, tables, texts));
        if (workshop.Problems.Count == 0)
        {
            foreach (var (path, bytes) in files)
                workshop.Write(path + TableSource.FileEnding, bytes);
        }

        TableFile Find(string name) => Array.Find(tables, table => table.Name == name)!;
    }

    /// <summary>Converts the tuning values, which are written as a single object, to rows.</summary>
    static List<SourceRow> TuningRows(List<SourceRow> source) =>
        [.. source.SelectMany(row => row.Entries).Select(entry => new SourceRow(entry.Place,
            [entry with { Name = "Gmtype", Value = JsonValue.Create(entry.Name) }, entry with { Name = "SingleValue" }]))];
}
