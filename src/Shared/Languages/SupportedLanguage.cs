using Swingvale;
using SwingvaleTable;

/// <summary>A language that the game is translated into.</summary>
/// <param name="Code">The language code in the names of text files.</param>
/// <param name="CultureName">The culture name used to format numbers and dates.</param>
/// <param name="Name">An English name for the language or its region.</param>
/// <param name="OwnName">The name in the language itself, as shown in the language selection.</param>
/// <param name="ProductName">Returns a product's name in this language.</param>
/// <param name="HasConsumerTerms">Whether the shop has to show the consumer protection terms in this language.</param>
public sealed record SupportedLanguage(
    Language Language, string Code, string CultureName, string Name, string OwnName, Func<IProduct, string> ProductName,
    bool HasConsumerTerms = false)
{
    public static IReadOnlyList<SupportedLanguage> All { get; } =
    [
        new(Language.Korean, "KR", "ko-KR", "Korean", "한국어", static product => product.ProductNameKr, HasConsumerTerms: true),
        new(Language.English, "EN", "en-US", "English", "English", static product => product.ProductNameEn),
        new(Language.Japanese, "JP", "ja-JP", "Japanese", "日本語", static product => product.ProductNameJp),
        new(Language.ChineseTraditional, "TW", "zh-TW", "Thiwan", "繁體中文", static product => product.ProductNameTw),
        new(Language.Spanish, "ES", "es-MX", "Spanish", "Español", static product => product.ProductNameEs),
    ];

    public string IsoCode => CultureName[..2];

    public static SupportedLanguage? Of(Language language) => All.FirstOrDefault(entry => entry.Language == language);
}
