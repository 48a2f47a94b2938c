namespace Server;

/// <summary>A text in several languages, by the English name of the language.</summary>
public sealed class LocalizedText(IReadOnlyDictionary<string, string> texts)
{
    const string Fallback = "English";

    public static implicit operator LocalizedText(string english) => new(new Dictionary<string, string> { [Fallback] = english });

    /// <summary>Returns the text in the given language. If there is none, returns the English text or an empty text.</summary>
    public string GetText(string? language) =>
        texts.GetValueOrDefault(language ?? Fallback) ?? texts.GetValueOrDefault(Fallback) ?? "";
}
