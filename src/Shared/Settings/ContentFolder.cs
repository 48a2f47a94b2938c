/// <summary>The folder with the built game files.</summary>
public static class ContentFolder
{
    /// <summary>Beside the program in a release, among the build's results during development.</summary>
    public static string Find() => FindOrNull() ?? throw new DirectoryNotFoundException(
        $"There are no game files near {AppContext.BaseDirectory}: build the project ContentBuilder.");

    /// <summary>A game that lives on patches can do without.</summary>
    public static string? FindOrNull()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            // A Mac's bundle keeps what isn't a program in a folder of its own.
            foreach (var content in new[] { "content", "Resources/content" }.Select(name => Path.Combine(folder.FullName, name)))
            {
                if (Directory.Exists(Path.Combine(content, "Data")))
                    return content;
            }
        }
        return null;
    }
}
