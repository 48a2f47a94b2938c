using System.Globalization;
using Engine;
using Swingvale;

/// <summary>The language of the game. By default, this is the language of the device.</summary>
public static class LanguageSettings
{
    const string Key = "Language";

    public static IEnumerable<Language> LanguageList => SupportedLanguage.All.Select(static supported => supported.Language);

    /// <summary>The player's language. Texts that are already loaded don't change until the next title screen.</summary>
    public static Language Current
    {
        get
        {
            var stored = (Language)Store.GetInt(Key);
            return SupportedLanguage.Of(stored) is null ? GetDeviceLanguage(CultureInfo.CurrentUICulture) : stored;
        }
        set
        {
            Store.Set(Key, (int)value);
            Store.Flush();
            SetCulture();
        }
    }

    public static bool HasConsumerTerms => Find(Current).HasConsumerTerms;

    static IPreferenceStore Store => App.Current.Options.Preferences;

    /// <summary>Stores the current language, so that later changes of the device's language have no effect.</summary>
    public static void Initialize()
    {
        var language = Current; // this is the device's language if no other language is stored
        Current = language;
    }

    /// <summary>Returns the index of a language in <see cref="LanguageList"/>, or 0 if it isn't supported.</summary>
    public static int GetIndex(Language language) => Math.Max(0, LanguageList.ToList().IndexOf(language));

    public static string GetName(Language language) => Find(language).Name;

    public static string GetShortName(Language language) => Find(language).Code;

    public static string GetShortName() => GetShortName(Current);

    /// <summary>Returns whether the game has texts for a language code.</summary>
    public static bool IsShortName(string text) => SysMessageTable.Languages.Contains(text);

    /// <summary>Returns the language of a device, or English if the game doesn't support it.</summary>
    public static Language GetDeviceLanguage(CultureInfo culture) =>
        SupportedLanguage.All.FirstOrDefault(supported => supported.IsoCode == culture.TwoLetterISOLanguageName
            && (supported.Language != Language.ChineseTraditional || IsTraditional(culture)))?.Language ?? Language.English;

    static bool IsTraditional(CultureInfo culture) =>
        culture.Name.Contains("Hant", StringComparison.Ordinal) || culture.Name is "zh-TW" or "zh-HK" or "zh-MO";

    static SupportedLanguage Find(Language language) => SupportedLanguage.Of(language) ?? SupportedLanguage.All[0];

    /// <summary>Sets the number format of the game's language, because the fonts may lack characters of other formats.</summary>
    static void SetCulture() => App.Current.Culture = new CultureInfo(Find(Current).CultureName, useUserOverride: false);
}
