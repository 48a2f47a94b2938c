namespace Server;

/// <summary>The game's own texts in all languages. The servers rarely need them, so they are loaded on first use.</summary>
sealed class LocalizedServerTexts(TableFileReader source)
{
    readonly Lazy<(string Language, SysMessageTable Texts)[]> tables = new(() => [.. SupportedLanguage.All.Select(supported =>
    {
        var table = new SysMessageTable { Language = supported.Code };
        table.Load(source);
        return (supported.Language.ToString(), table);
    })]);

    public LocalizedText Find(SysMessageType text, params object[] values) => new(tables.Value.ToDictionary(
        each => each.Language, each => string.Format(each.Texts.GetText(text), values)));
}
