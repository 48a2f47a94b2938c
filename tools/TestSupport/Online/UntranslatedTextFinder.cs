using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Swingvale;

/// <summary>Finds texts of the game that aren't in the player's language.</summary>
public static partial class UntranslatedTextFinder
{
    static readonly ConcurrentDictionary<string, HashSet<string>> foreign = new();

    /// <summary>Returns whether the game has this text, but not in the player's language.</summary>
    public static bool IsUntranslated(string text) => foreign.GetOrAdd(LanguageSettings.GetShortName(), Collect).Contains(text);

    /// <summary>Returns whether a text has a placeholder that wasn't replaced by a value.</summary>
    public static bool HasPlaceholder(string text) => Gap().IsMatch(text);

    static HashSet<string> Collect(string own)
    {
        var texts = SysMessageTable.Languages.Where(name => name != own).SelectMany(TextsIn).ToHashSet();
        texts.ExceptWith(TextsIn(own));
        texts.RemoveWhere(static text => text.Length < 2);
        return texts;
    }

    static IEnumerable<string> TextsIn(string language) =>
        GameFiles.GetTables(language).SysMessageTable.Container.Values.Select(static text => text!.Message);

    [GeneratedRegex(@"(?<!%s)\{\d")] // ignores "%s{0}", which tests enter as a player's name
    private static partial Regex Gap();
}
