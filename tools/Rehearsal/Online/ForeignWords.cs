using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Swingvale;

/// <summary>Knows the game's texts in all languages, and so which ones a player must not meet in their own.</summary>
public static partial class ForeignWords
{
    static readonly ConcurrentDictionary<string, HashSet<string>> foreign = new();

    /// <returns>Whether the game has this text, but not in the player's language.</returns>
    public static bool Has(string text) => foreign.GetOrAdd(LanguageSettings.GetShortName(), Collect).Contains(text);

    /// <returns>Whether a number or name is missing that code had to put in.</returns>
    public static bool HasGap(string text) => Gap().IsMatch(text);

    static HashSet<string> Collect(string own)
    {
        var texts = SysMessageTable.Languages.Where(name => name != own).SelectMany(TextsIn).ToHashSet();
        texts.ExceptWith(TextsIn(own));
        texts.RemoveWhere(static text => text.Length < 2);
        return texts;
    }

    static IEnumerable<string> TextsIn(string language) =>
        GameFiles.TablesIn(language).SysMessageTable.Container.Values.Select(static text => text!.Message);

    [GeneratedRegex(@"(?<!%s)\{\d")] // not what somebody has typed
    private static partial Regex Gap();
}
