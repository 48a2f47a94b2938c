using System.Text.Json.Nodes;

/// <summary>Reads all tables and texts, replaces names by IDs, checks the result and writes the game's files.</summary>
sealed class TableBuildStep : IBuildStep
{
    public void Build(ContentBuild build)
    {
        var texts = GameTexts.Read(build);
        var before = build.Problems.Count;
        var names = new TableRowIdLookup(texts);
        var tables = TableDefinitions.Create();
        foreach (var table in tables)
        {
            table.Read(build);
            table.Register(names);
        }
        var costs = CardUpgradeCosts.Read(build);
        if (build.HasUnreadableFiles)
            return;

        Find("GameModifier").Rows = TuningRows(Find("GameModifier").Rows);
        var levels = new CardLevelRowGenerator(build, names, costs);
        levels.ExpandSkills(Find("Skill"), Find("SkillBasic"));
        levels.ExpandBatters(Find("Batter"), Find("BatterBasic"));
        levels.ExpandEquipment(Find("Equipment"), Find("EquipmentBasic"));
        levels.ExpandAchievements(Find("Achievement"), Find("AchievementBasic"));

        var files = new Dictionary<string, byte[]>();
        foreach (var table in tables)
        {
            table.RemoveOrphans(names);
            files.Add($"Data/Table/{table.Name}", table.ToBytes(build, names));
        }
        foreach (var language in SysMessageTable.Languages)
            files.Add(SysMessageTable.GetPath(language), texts.ToBytes(build, language));

        // Check the rules unless the tables have errors. Missing rows and texts don't count, because other IDs replace them.
        var isWhole = build.Problems.Count == before;
        foreach (var (place, text) in names.Missing)
            build.Report(place, text);
        if (isWhole)
            ContentValidatorRunner.Check(GameTablesAndTexts.Load(build, files, tables, texts));
        if (build.Problems.Count == 0)
        {
            foreach (var (path, bytes) in files)
                build.Write(path + TableFileReader.FileExtension, bytes);
        }

        TableFile Find(string name) => Array.Find(tables, table => table.Name == name)!;
    }

    /// <summary>Converts the tuning values, which are written as a single object, to rows.</summary>
    static List<JsonSourceObject> TuningRows(List<JsonSourceObject> source) =>
        [.. source.SelectMany(row => row.Entries).Select(entry => new JsonSourceObject(entry.Place,
            [entry with { Name = "Gmtype", Value = JsonValue.Create(entry.Name) }, entry with { Name = "SingleValue" }]))];
}
