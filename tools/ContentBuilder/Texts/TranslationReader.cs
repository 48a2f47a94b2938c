using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

/// <summary>Reads and checks a text in all languages of the game.</summary>
static partial class TranslationReader
{
    /// <summary>Returns the text by language code. Reports missing languages and inconsistent placeholders.</summary>
    public static Dictionary<string, string> Read(ContentBuild build, JsonSourceProperty entry, string name)
    {
        if (entry.Value is not JsonObject languages
            || languages.Any(static pair => pair.Value?.GetValueKind() != JsonValueKind.String))
        {
            build.Report(entry.Place, $"{name} needs words in quotes for each language, like {{ \"EN\": \"Shop\" }}.");
            return [];
        }
        var texts = languages.ToDictionary(static pair => pair.Key, static pair => (string)pair.Value!);
        if (texts.Keys.Except(SysMessageTable.Languages).FirstOrDefault() is { } unknown)
        {
            build.Report(entry.Place, $"{name} has a text in {unknown}, but the game speaks "
                + $"{string.Join(", ", SysMessageTable.Languages)}.");
            return texts;
        }
        // Compare each text with the placeholders that most languages use. The mistake can be in any language, even in English.
        var usual = texts.Values.Where(static text => text != "").Select(PlacesIn).DefaultIfEmpty("")
            .CountBy(static places => places).MaxBy(static places => places.Value).Key;
        foreach (var language in SysMessageTable.Languages)
        {
            if (MistakeIn(texts.GetValueOrDefault(language, ""), usual) is { } mistake)
                build.Report(entry.Place, $"The {language} text of {name} {mistake}");
        }
        return texts;
    }

    static string? MistakeIn(string text, string usual) =>
        text == "" ? "is missing: add it."
        : PlacesIn(text) != usual
            ? $"takes {Name(PlacesIn(text))}, but most languages take {Name(usual)}: use the same values in all languages."
        : Braces().Replace(text, "").AsSpan()
            .ContainsAny('{', '}') ? "has a single brace: write {0} for a value, {{ or }} for a brace."
        : text.Contains('<') ? "has a tag like <b>: remove it, because players would see it."
        : null;

    static string Name(string places) => places == "" ? "no value" : places;

    /// <summary>Returns all placeholders of a text. They are sorted, because their order depends on the language.</summary>
    static string PlacesIn(string text) => string.Join(
        ' ',
        Braces().Matches(text).Select(static match => match.Value).Where(static match => match is not ("{{" or "}}")).Order());

    [GeneratedRegex(@"\{\d+(:[^{}]*)?\}|\{\{|\}\}")]
    private static partial Regex Braces();
}
