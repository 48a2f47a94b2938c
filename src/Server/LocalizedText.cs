namespace Server;

/// <summary>A text in several languages, by the English name of the language.</summary>
public sealed class LocalizedText(IReadOnlyDictionary<string, string> texts)
{
    const string Fallback = "English";

    public static implicit operator LocalizedText(string english) => new(new Dictionary<string, string> { [Fallback] = english });

    /// <returns>The text in the given language, otherwise in English, or an empty text if there is neither.</returns>
    public string GetText(string? language) =>
        texts.GetValueOrDefault(language ?? Fallback) ?? texts.GetValueOrDefault(Fallback) ?? "";
}
