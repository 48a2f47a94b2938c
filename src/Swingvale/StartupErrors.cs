using System.Globalization;
using Native;
using Tamrik;

/// <summary>Messages that explain why the game can't start. They are embedded, because the game's files may be missing.</summary>
static class StartupErrors
{
    public static string For(UnsupportedSystemException error) => GetText(
        error.Missing == MissingPart.Display ? StringTag.NoStartDisplay : StringTag.NoStartGraphics, error.Cause);

    public static string GetText(StringTag message, params object[] values)
    {
        var texts = Installation.ReadEmbeddedFile(
            LanguageSettings.OfDevice(CultureInfo.CurrentUICulture) + TableSource.FileEnding);
        return string.Format(
            CultureInfo.InvariantCulture, TextManager.GetString(message, texts, Installation.ReadSettings().Keys.Texts), values);
    }
}
