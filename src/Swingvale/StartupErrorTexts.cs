using System.Globalization;
using Native;
using Tamrik;

/// <summary>Messages that explain why the game can't start. They are embedded, because the game's files may be missing.</summary>
static class StartupErrorTexts
{
    public static string For(UnsupportedSystemException error) => GetText(
        error.Missing == MissingSystemRequirement.Display ? StringTag.NoStartDisplay : StringTag.NoStartGraphics, error.Cause);

    public static string GetText(StringTag message, params object[] values)
    {
        var texts = GameInstallation.ReadEmbeddedFile(
            LanguageSettings.GetDeviceLanguage(CultureInfo.CurrentUICulture) + TableFileReader.FileExtension);
        return string.Format(
            CultureInfo.InvariantCulture, TextManager.GetString(message, texts, GameInstallation.ReadSettings().Keys.Texts),
            values);
    }
}
