namespace Server;

/// <summary>The same words in several languages, each under its English name.</summary>
public sealed class Wording(IReadOnlyDictionary<string, string> texts)
{
    const string Fallback = "English";

    public static implicit operator Wording(string english) => new(new Dictionary<string, string> { [Fallback] = english });

    /// <returns>English for whoever speaks none of them; empty without that.</returns>
    public string In(string? language) =>
        texts.GetValueOrDefault(language ?? Fallback) ?? texts.GetValueOrDefault(Fallback) ?? "";
}
