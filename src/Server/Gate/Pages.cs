namespace Server;

/// <summary>The pages that players read: help, terms, notices.</summary>
sealed class Pages(string contentFolder)
{
    public string Folder { get; } = Path.Combine(contentFolder, "Pages");

    /// <summary>Where they are asked for: each version of the game has its own address, and the update has none.</summary>
    public static string[] Paths(BuildSettings settings)
    {
        var help = settings.Addresses.Help.TrimStart('/');
        return [help, $"{help}v{string.Join('_', settings.Versions.Client.Take(3))}/"];
    }

    /// <param name="name">A name that the servers themselves have made.</param>
    public Page? Read(string name) =>
        Path.Combine(Folder, name) is var file && File.Exists(file) ? Page.Read(File.ReadAllText(file)) : null;
}
