using System.Globalization;
using Native;
using Tamrik;

/// <summary>Why the game can't begin, in the computer's own language. It may not even have found its files by then.</summary>
static class StartWords
{
    public static string For(NoStartException trouble) => Tell(
        trouble.Missing == MissingPart.Display ? StringTag.NoStartDisplay : StringTag.NoStartGraphics, trouble.Cause);

    public static string Tell(StringTag words, params object[] values)
    {
        var texts = Installation.ReadOwn(LanguageSettings.OfDevice(CultureInfo.CurrentUICulture) + TableSource.FileEnding);
        return string.Format(
            CultureInfo.InvariantCulture, TextManager.GetString(words, texts, Installation.ReadSettings().Keys.Texts), values);
    }
}
