using Swingvale;

namespace Server;

/// <summary>The game's own texts in all languages. The servers seldom speak, so each is read when it is needed.</summary>
sealed class ServerTexts(TableSource source)
{
    static readonly (string Code, Language Language)[] languages =
    [
        ("EN", Language.English), ("KR", Language.Korean), ("JP", Language.Japanese), ("TW", Language.ChineseTraditional),
        ("ES", Language.Spanish),
    ];

    public Wording Find(SysMessageType text, params object[] values) => new(languages.ToDictionary(
        each => each.Language.ToString(),
        each =>
        {
            var table = new SysMessageTable { Language = each.Code };
            table.Load(source);
            return string.Format(table.GetText(text), values);
        }));
}
