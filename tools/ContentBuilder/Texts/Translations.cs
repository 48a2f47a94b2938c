/*
 * Checks that a text exists in every language the game speaks and takes the same values in each,
 * then hands the words back by language code. Read passes each text to MistakeIn together with the
 * English one, and faults become reports on the workshop while the texts are still returned.
 */
using System.Text.RegularExpressions;

/// <summary>A text in all languages of the game, by their codes.</summary>
static partial class Translations
{
    /// <summary>Every language has the text, with the same places for values; otherwise a screen shows a gap or fails.</summary>
    public static Dictionary<string, string> Read(Workshop workshop, SourceEntry entry, string name)
    {
        var texts = entry.Value?.AsObject().ToDictionary(pair => pair.Key, pair => (string)pair.Value!) ?? [];
        // An unknown code ends the check here: only the first one is reported, and the languages
        // are not compared.
        if (texts.Keys.Except(SysMessageTable.Languages).FirstOrDefault() is { } unknown)
        {
            workshop.Report(entry.Place, $"{name} has a text in {unknown}, but the game speaks "
                + $"{string.Join(", ", SysMessageTable.Languages)}.");
            return texts;
        }
        foreach (var language in SysMessageTable.Languages)
        {
            // An absent language counts as an empty text, so both get the same report.
            if (MistakeIn(texts.GetValueOrDefault(language, ""), texts.GetValueOrDefault("EN", "")) is { } mistake)
                workshop.Report(entry.Place, $"The {language} text of {name} {mistake}");
        }
        return texts;
    }

    /// <summary>
    /// The first fault wins. Emptiness comes first, or a missing text would be blamed for its
    /// places.
    /// </summary>
    static string? MistakeIn(string text, string english) =>
        text == "" ? "is missing: add it."
        : !PlacesIn(text).SetEquals(PlacesIn(english)) ? "takes other values than the English one: use the same places, like {0}."
        : Braces().Replace(text, "").AsSpan()
            .ContainsAny('{', '}') ? "has a single brace: write {0} for a value, {{ or }} for a brace."
        : null;

    /// <summary>
    /// A set ignores order and repetition: "{0} of {1}" matches "{1}: {0}", but {0:n0} differs from
    /// {0}.
    /// </summary>
    static HashSet<string> PlacesIn(string text) =>
        [.. Braces().Matches(text).Select(match => match.Value).Where(match => match is not ("{{" or "}}"))];

    [GeneratedRegex(@"\{\d+(:[^{}]*)?\}|\{\{|\}\}")]
    private static partial Regex Braces();
}
