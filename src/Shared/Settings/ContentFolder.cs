/// <summary>Finds the folder with the built game files.</summary>
public static class ContentFolder
{
    /// <summary>Returns the folder. It lies beside the published game, or in the build output during development.</summary>
    public static string Find() => FindOrNull() ?? throw new DirectoryNotFoundException(
        $"No game files were found near {AppContext.BaseDirectory}. Build the project ContentBuilder.");

    /// <summary>Returns the folder, or null if it doesn't exist. Games that download their files can run without it.</summary>
    public static string? FindOrNull()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            // On macOS, the app bundle contains its data files in the folder "Resources".
            foreach (var content in new[] { "content", "Resources/content" }.Select(name => Path.Combine(folder.FullName, name)))
            {
                if (Directory.Exists(Path.Combine(content, "Data")))
                    return content;
            }
        }
        return null;
    }
}
