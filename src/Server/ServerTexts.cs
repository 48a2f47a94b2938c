using Swingvale;

namespace Server;

/// <summary>The game's own texts in all languages. The servers seldom speak, so they are read when the first is needed.</summary>
sealed class ServerTexts(TableSource source)
{
    static readonly (string Code, Language Language)[] languages =
    [
        ("EN", Language.English), ("KR", Language.Korean), ("JP", Language.Japanese), ("TW", Language.ChineseTraditional),
        ("ES", Language.Spanish),
    ];

    readonly Lazy<(string Language, SysMessageTable Texts)[]> tables = new(() => Array.ConvertAll(languages, each =>
    {
        var table = new SysMessageTable { Language = each.Code };
        table.Load(source);
        return (each.Language.ToString(), table);
    }));

    public Wording Find(SysMessageType text, params object[] values) => new(tables.Value.ToDictionary(
        each => each.Language, each => string.Format(each.Texts.GetText(text), values)));
}
