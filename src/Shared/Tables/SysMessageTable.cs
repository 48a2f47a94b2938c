using SwingvaleTable;

/// <summary>The game's texts in the player's language, by ID.</summary>
public sealed class SysMessageTable : DictionaryDataBase<SysMessage, int>
{
    /// <summary>The language codes that texts are available in.</summary>
    public static IReadOnlyList<string> Languages { get; } = [.. SupportedLanguage.All.Select(static language => language.Code)];

    /// <summary>The language to load, one of <see cref="Languages"/>.</summary>
    public string Language { get; set; } = "EN";

    public override string Path => GetPath(Language);

    public static string GetPath(string language) => $"{Folder}{nameof(SysMessage)}_{language}";

    /// <summary>Adds missing texts from another file. If that file is missing or damaged, nothing is added.</summary>
    public void AddMissing(TableFileReader from)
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

    /// <summary>Returns a text, or a substitute if the text is missing.</summary>
    public string GetText(int number) =>
        Item(number)?.Message ?? Item(SysMessageType.Common_Unknown)?.Message ?? $"#{number}";
}
