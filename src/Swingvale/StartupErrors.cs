using System.Globalization;
using Native;
using Tamrik;

/// <summary>
/// Messages that explain why the game can't start, in the language of the computer. They are embedded in the program,
/// because the game's files may be missing.
/// </summary>
static class StartupErrors
{
    public static string For(UnsupportedSystemException trouble) => Tell(
        trouble.Missing == MissingPart.Display ? StringTag.NoStartDisplay : StringTag.NoStartGraphics, trouble.Cause);

    public static string Tell(StringTag words, params object[] values)
    {
        var texts = Installation.ReadEmbeddedFile(
            LanguageSettings.OfDevice(CultureInfo.CurrentUICulture) + TableSource.FileEnding);
        return string.Format(
            CultureInfo.InvariantCulture, TextManager.GetString(words, texts, Installation.ReadSettings().Keys.Texts), values);
    }
}
