/*
 * Collects the game's texts from JSON files and indexes them by number and by name. Read creates
 * the instance and passes each entry to Add, which checks its key and reports problems to the
 * build. Tables then resolve names and numbers through Find, and ToBytes saves one language at a
 * time.
 */
using G.MessagePack;
using SwingvaleTable;

/// <summary>A text in all languages of the game.</summary>
sealed record GameText(int Number, string Name, IReadOnlyDictionary<string, string> Languages, SourceLocation Place);

/// <summary>All texts in content/texts/game. Tables and other source files refer to the texts by name.</summary>
sealed class GameTexts
{
    readonly Dictionary<string, GameText> byName = [];
    readonly Dictionary<int, GameText> byNumber = [];

    /// <summary>
    /// Registers the formatter for SysMessage before ToBytes can save any rows.
    /// </summary>
    GameTexts() => DataResolver.Add(TableFormatterResolver<SysMessage>.Instance);

    public IReadOnlyCollection<GameText> All => byNumber.Values;

    public GameText? Find(string name) => byName.GetValueOrDefault(name);

    public GameText? Find(int number) => byNumber.GetValueOrDefault(number);

    /// <summary>Returns the English text, or an empty string if it is missing.</summary>
    public string EnglishOf(int number) => Find(number)?.Languages.GetValueOrDefault("EN") ?? "";

    public static GameTexts Read(ContentBuild build)
    {
        var texts = new GameTexts();
        foreach (var file in build.SourcesIn("texts/game", "*.json"))
        {
            foreach (
                var entry in SourceFileReader.Read(build, Path.GetRelativePath(build.Sources, file))
                    .SelectMany(row => row.Entries))
            {
                texts.Add(build, entry);
            }
        }
        return texts;
    }

    /// <summary>Returns the texts of one language in the game's file format.</summary>
    public byte[] ToBytes(ContentBuild build, string language)
    {
        var rows = new OrderedDictionary<int, SysMessage>();
        // Sorting makes the output independent of the order of files and entries. A missing
        // translation becomes an empty string, so each language has the same numbers.
        foreach (var text in byNumber.Values.OrderBy(text => text.Number))
            rows.Add(text.Number, new() { SysMessages = text.Number, Message = text.Languages.GetValueOrDefault(language, "") });
        return DataLoader.Save(rows, build.Settings.Keys.Tables);
    }

    void Add(ContentBuild build, JsonSourceProperty entry)
    {
        var parts = entry.Name.Split(' ');
        // The key holds both identifiers: "1 Common_Unknown" gives the number 1 and the name
        // Common_Unknown. A second space gives three parts and is rejected.
        if (parts.Length != 2 || !int.TryParse(parts[0], out var number))
        {
            build.Report(entry.Place, $"\"{entry.Name}\" should be a number and a name, like \"1 Common_Unknown\".");
            return;
        }
        var text = new GameText(number, parts[1], TranslationReader.Read(build, entry, entry.Name), entry.Place);
        // The name is added only if the number was free. With "1 A" and then "2 A", the second
        // text is in byNumber only, and Find("A") still returns the first.
        if (!byNumber.TryAdd(number, text) || !byName.TryAdd(text.Name, text))
        {
            build.Report(
                entry.Place, $"There is a text \"{entry.Name}\" already, by number or by name: give this one its own.");
        }
    }
}
