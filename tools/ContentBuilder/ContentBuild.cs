using Engine;

readonly record struct SourceLocation(string File, int Line);

/// <summary>The folders, settings and errors of a build of the content.</summary>
sealed class ContentBuild(string sources, string output)
{
    readonly List<string> problems = [];
    readonly HashSet<string> outputFiles = [];

    public string Sources { get; } = sources;

    public string Output { get; } = output;

    public BuildSettings Settings { get; } = BuildSettings.Read(Path.Combine(sources, BuildSettings.FileName));

    public IReadOnlyList<string> Problems => problems;

    /// <summary>
    /// Whether any source file couldn't be read. The tables aren't checked then, because names from this file would seem to be
    /// missing.
    /// </summary>
    public bool HasUnreadableFiles { get; private set; }

    /// <summary>Returns the matching files in a folder and its subfolders, without hidden files.</summary>
    public IEnumerable<string> SourcesIn(string folder, string pattern = "*") =>
        Directory.GetFiles(Path.Combine(Sources, folder), pattern, new EnumerationOptions { RecurseSubdirectories = true })
            .Order(StringComparer.Ordinal);

    /// <summary>Reports an error in the format that IDEs recognise. The text says what is wrong and how to fix it.</summary>
    public void Report(SourceLocation place, string text)
    {
        var problem = $"{Path.Combine(Sources, place.File)}({place.Line}): error CONTENT: {text}";
        if (!problems.Contains(problem))
            problems.Add(problem);
    }

    /// <summary>Reports an error that makes a whole source file unreadable.</summary>
    public void ReportUnreadableFile(SourceLocation place, string text)
    {
        HasUnreadableFiles = true;
        Report(place, text);
    }

    /// <summary>Writes a file of the game if its content has changed.</summary>
    public void Write(string path, ReadOnlySpan<byte> bytes)
    {
        var file = Path.Combine(Output, path);
        Keep(file);
        if (File.Exists(file) && bytes.SequenceEqual(File.ReadAllBytes(file)))
            return;
        Replace(file, bytes);
    }

    /// <summary>Replaces a file instead of overwriting it, because a running game may have the old one open.</summary>
    public static void Replace(string file, ReadOnlySpan<byte> bytes) =>
        AtomicFile.Write(file, bytes, isPrecious: false, isPrivate: false);

    /// <summary>Marks a file as part of the game, so that <see cref="DeleteObsoleteFiles"/> doesn't delete it.</summary>
    public void Keep(string file) => outputFiles.Add(Path.GetFullPath(file));

    public void DeleteObsoleteFiles()
    {
        foreach (var file in Directory.EnumerateFiles(Path.GetFullPath(Output), "*", SearchOption.AllDirectories))
        {
            if (!outputFiles.Contains(file) && !file.EndsWith(".stamp", StringComparison.Ordinal))
                File.Delete(file);
        }
    }
}
