using System.Globalization;
using Engine;
using Swingvale;

/// <summary>The language that the game speaks: the player's choice, at first that of the device.</summary>
public static class LanguageSettings
{
    const string Key = "Language";

    public static IEnumerable<Language> LanguageList => SpokenLanguage.All.Select(static spoken => spoken.Language);

    /// <summary>Texts that are loaded later come in the new language: the game goes back to the title.</summary>
    public static Language Current
    {
        get
        {
            var stored = (Language)Store.GetInt(Key);
            return SpokenLanguage.Of(stored) is null ? OfDevice(CultureInfo.CurrentUICulture) : stored;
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
    public static int GetIndex(Language language) => Math.Max(0, LanguageList.ToList().IndexOf(language));

    public static string GetName(Language language) => Find(language).Name;

    public static string GetShortName(Language language) => Find(language).Code;

    public static string GetShortName() => GetShortName(Current);

    /// <summary>There are texts under this code. Nothing in the game needs it yet.</summary>
    public static bool IsShortName(string text) => SysMessageTable.Languages.Contains(text);

    /// <summary>English for a device that speaks none of ours.</summary>
    public static Language OfDevice(CultureInfo culture) =>
        SpokenLanguage.All.FirstOrDefault(spoken => spoken.Letters == culture.TwoLetterISOLanguageName
            && (spoken.Language != Language.ChineseTraditional || IsTraditional(culture)))?.Language ?? Language.English;

    static bool IsTraditional(CultureInfo culture) =>
        culture.Name.Contains("Hant", StringComparison.Ordinal) || culture.Name is "zh-TW" or "zh-HK" or "zh-MO";

    static SpokenLanguage Find(Language language) => SpokenLanguage.Of(language) ?? SpokenLanguage.All[0];

    /// <summary>Numbers follow the texts: the game's letters don't print every country's marks.</summary>
    static void SetCulture() => App.Current.Culture = new CultureInfo(Find(Current).Country, useUserOverride: false);
}
