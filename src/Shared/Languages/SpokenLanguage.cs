using Swingvale;
using SwingvaleTable;

/// <summary>A language that the game speaks. Whatever has something in each of them goes by this list.</summary>
/// <param name="Code">Stands in the names of its texts.</param>
/// <param name="Country">Whose way of writing numbers and dates goes with its texts.</param>
/// <param name="Name">For the servers.</param>
/// <param name="OwnName">For those who can read no other.</param>
/// <param name="ProductName">Its column among the names of what the shop sells.</param>
/// <param name="HasBuyersRights">Shops have to show its speakers their rights as buyers.</param>
public sealed record SpokenLanguage(
    Language Language, string Code, string Country, string Name, string OwnName, Func<IProduct, string> ProductName,
    bool HasBuyersRights = false)
{
    public static IReadOnlyList<SpokenLanguage> All { get; } =
    [
        new(Language.Korean, "KR", "ko-KR", "Korean", "한국어", static sold => sold.ProductNameKr, HasBuyersRights: true),
        new(Language.English, "EN", "en-US", "English", "English", static sold => sold.ProductNameEn),
        new(Language.Japanese, "JP", "ja-JP", "Japanese", "日本語", static sold => sold.ProductNameJp),
        new(Language.ChineseTraditional, "TW", "zh-TW", "Thiwan", "繁體中文", static sold => sold.ProductNameTw),
        new(Language.Spanish, "ES", "es-MX", "Spanish", "Español", static sold => sold.ProductNameEs),
    ];

    /// <summary>The two letters that stand for it everywhere.</summary>
    public string Letters => Country[..2];

    /// <returns>None for one that the game doesn't speak.</returns>
    public static SpokenLanguage? Of(Language language) => All.FirstOrDefault(spoken => spoken.Language == language);
}
