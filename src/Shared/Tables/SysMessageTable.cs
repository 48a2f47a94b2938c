using SwingvaleTable;

/// <summary>The game's texts in the player's language, found by number.</summary>
public sealed class SysMessageTable : DictionaryDataBase<SysMessage, int>
{
    /// <summary>The codes of the languages that the game speaks.</summary>
    public static IReadOnlyList<string> Languages { get; } = [.. SpokenLanguage.All.Select(static spoken => spoken.Code)];

    /// <summary>The language of the next load, one of <see cref="Languages"/>.</summary>
    public string Language { get; set; } = "EN";

    public override string Path => PathOf(Language);

    public static string PathOf(string language) => $"{Folder}{nameof(SysMessage)}_{language}";

    /// <summary>Takes over the texts that the loaded file lacks. A file that is missing or damaged has none.</summary>
    public void AddMissing(TableSource from)
    {
        var others = new SysMessageTable { Language = Language };
        try
        {
            others.Load(from);
        }
        catch (TableException)
        {
            return;
        }
        foreach (var (number, text) in others.Container)
            Container.TryAdd(number, text);
    }

    public SysMessage? Item(SysMessageType type) => Item((int)type);

    public string GetText(SysMessageType type) => GetText((int)type);

    /// <summary>
    /// The text with a number. A missing one shows as "unknown", or as its number when even that text is missing.
    /// </summary>
    public string GetText(int number) =>
        Item(number)?.Message ?? Item(SysMessageType.Common_Unknown)?.Message ?? $"#{number}";
}
