using System.Globalization;
using Engine;
using Swingvale;

/// <summary>The language that the game speaks: the player's choice, at first that of the device.</summary>
public static class LanguageSettings
{
    const string Key = "Language";

    /// <summary>A language with its own name for the servers, and the code of its texts.</summary>
    /// <param name="Country">Whose way of writing numbers and dates goes with its texts.</param>
    /// <param name="HasBuyersRights">Shops have to show its speakers their rights as buyers.</param>
    readonly record struct Spoken(
        Language Language, string Name, string ShortName, string Country, bool HasBuyersRights = false);

    static readonly Spoken[] all =
    [
        new(Language.Korean, "Korean", "KR", "ko-KR", HasBuyersRights: true),
        new(Language.English, "English", "EN", "en-US"),
        new(Language.Japanese, "Japanese", "JP", "ja-JP"),
        new(Language.ChineseTraditional, "Thiwan", "TW", "zh-TW"),
        new(Language.Spanish, "Spanish", "ES", "es-MX"),
    ];

    public static IEnumerable<Language> LanguageList => all.Select(spoken => spoken.Language);

    /// <summary>Texts that are loaded later come in the new language: the game goes back to the title.</summary>
    public static Language Current
    {
        get
        {
            var stored = (Language)Store.GetInt(Key);
            return Array.Exists(all, spoken => spoken.Language == stored) ? stored : OfDevice(CultureInfo.CurrentUICulture);
        }
        set
        {
            Store.Set(Key, (int)value);
            Store.Flush();
            SetCulture();
        }
    }

    public static bool HasBuyersRights => Find(Current).HasBuyersRights;

    static IPreferenceStore Store => App.Current.Surroundings.Preferences;

    /// <summary>Before any text: the language of the first start stays, whatever the device speaks later.</summary>
    public static void Initialize()
    {
        var language = Current; // perhaps only the device's
        Current = language;
    }

    /// <summary>A language's place in <see cref="LanguageList"/>; 0 for one that the game doesn't speak.</summary>
    public static int GetIndex(Language language) => Math.Max(0, Array.FindIndex(all, spoken => spoken.Language == language));

    public static string GetName(Language language) => Find(language).Name;

    public static string GetShortName(Language language) => Find(language).ShortName;

    public static string GetShortName() => GetShortName(Current);

    /// <summary>There are texts under this code. Nothing in the game needs it yet.</summary>
    public static bool IsShortName(string text) => Array.Exists(all, spoken => spoken.ShortName == text);

    /// <summary>English for a device that speaks none of ours.</summary>
    public static Language OfDevice(CultureInfo culture) => culture.TwoLetterISOLanguageName switch
    {
        "ko" => Language.Korean,
        "ja" => Language.Japanese,
        "es" => Language.Spanish,
        "zh" when IsTraditional(culture) => Language.ChineseTraditional,
        _ => Language.English,
    };

    static bool IsTraditional(CultureInfo culture) =>
        culture.Name.Contains("Hant", StringComparison.Ordinal) || culture.Name is "zh-TW" or "zh-HK" or "zh-MO";

    static Spoken Find(Language language) => all[GetIndex(language)];

    /// <summary>Numbers follow the texts: the game's letters don't print every country's marks.</summary>
    static void SetCulture() => App.Current.Culture = new CultureInfo(Find(Current).Country, useUserOverride: false);
}
