using System.Collections.Concurrent;
using Swingvale;

namespace Server;

/// <summary>The web pages for players, such as help, terms of use and notices.</summary>
sealed class HelpPages(string contentFolder)
{
    readonly ConcurrentDictionary<string, Page?> cache = [];

    public string Folder { get; } = Path.Combine(contentFolder, "Pages");

    /// <summary>
    /// Returns the two URL paths under which the pages are available. The help uses the path that contains the version of the
    /// game, and notices use the path without it.
    /// </summary>
    public static string[] Paths(BuildSettings settings) =>
        [settings.Addresses.Help.TrimStart('/'), settings.GetHelpUrl().TrimStart('/') + "/"];

    /// <summary>Returns a page in the given language, or in English if there is no translation.</summary>
    /// <param name="suffix">The part of the file name after the language, which identifies the kind of page.</param>
    public (string Name, Page Page) Find(Language language, string suffix)
    {
        var name = $"{language}{suffix}.html";
        return Read(name) is { } page ? (name, page)
            : language == Language.English ? throw new FileNotFoundException("An English page of the servers is missing.", name)
            : Find(Language.English, suffix);
    }

    Page? Read(string name) => cache.GetOrAdd(
        name, _ => Path.Combine(Folder, name) is var file && File.Exists(file) ? Page.Read(File.ReadAllText(file)) : null);
}
