using System.Collections.Concurrent;
using Swingvale;

namespace Server;

/// <summary>The pages that players read: help, terms, notices.</summary>
sealed class Pages(string contentFolder)
{
    readonly ConcurrentDictionary<string, Page?> known = [];

    public string Folder { get; } = Path.Combine(contentFolder, "Pages");

    /// <summary>Where they are asked for: each version of the game has its own address, and the update has none.</summary>
    public static string[] Paths(BuildSettings settings) =>
        [settings.Addresses.Help.TrimStart('/'), settings.HelpPages().TrimStart('/') + "/"];

    /// <summary>The page in this language, or the English one.</summary>
    /// <param name="ending">Tells one sort of pages from another.</param>
    public (string Name, Page Page) Find(Language language, string ending)
    {
        var name = $"{language}{ending}.html";
        return Read(name) is { } page ? (name, page)
            : language == Language.English ? throw new FileNotFoundException("A page of the servers is missing.", name)
            : Find(Language.English, ending);
    }

    Page? Read(string name) => known.GetOrAdd(
        name, _ => Path.Combine(Folder, name) is var file && File.Exists(file) ? Page.Read(File.ReadAllText(file)) : null);
}
