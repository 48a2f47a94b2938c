using Engine;

/// <summary>A line of a source file.</summary>
readonly record struct Place(string File, int Line);

/// <summary>One run of the builder: where the sources lie, where the game's files go, and what was wrong on the way.</summary>
sealed class Workshop(string sources, string output)
{
    readonly List<string> problems = [];
    readonly HashSet<string> made = [];

    public string Sources { get; } = sources;

    public string Output { get; } = output;

    public BuildSettings Settings { get; } = BuildSettings.Read(Path.Combine(sources, BuildSettings.FileName));

    public IReadOnlyList<string> Problems => problems;

    /// <summary>What others name may stand in a source that couldn't be read: nobody can say that it is missing.</summary>
    public bool HasUnread { get; private set; }

    /// <summary>All sources of a kind below a folder, without what editors and file managers hide beside them.</summary>
    public IEnumerable<string> SourcesIn(string folder, string pattern = "*") =>
        Directory.GetFiles(Path.Combine(Sources, folder), pattern, new EnumerationOptions { RecurseSubdirectories = true })
            .Order(StringComparer.Ordinal);

    /// <summary>
    /// Notes an error in the form that builds and editors jump to. The text says what is wrong and how to mend it.
    /// </summary>
    public void Report(Place place, string text)
    {
        var problem = $"{Path.Combine(Sources, place.File)}({place.Line}): error CONTENT: {text}";
        if (!problems.Contains(problem))
            problems.Add(problem);
    }

    /// <summary>Notes an error that keeps a whole source from being read.</summary>
    public void ReportUnread(Place place, string text)
    {
        HasUnread = true;
        Report(place, text);
    }

    /// <summary>Writes a file of the game, unless it already holds just that.</summary>
    public void Write(string path, ReadOnlySpan<byte> bytes)
    {
        var file = Path.Combine(Output, path);
        Keep(file);
        if (File.Exists(file) && bytes.SequenceEqual(File.ReadAllBytes(file)))
            return;
        Replace(file, bytes);
    }

    /// <summary>
    /// Puts a file in the old one's place. A game that runs keeps looking at the old one: it would end if its letters were cut
    /// short under its eyes.
    /// </summary>
    public static void Replace(string file, ReadOnlySpan<byte> bytes) =>
        SafeFile.Write(file, bytes, isPrecious: false, isPrivate: false);

    /// <summary>This file belongs to the game, whether it had to be made again or not.</summary>
    public void Keep(string file) => made.Add(Path.GetFullPath(file));

    /// <summary>Files whose source is gone don't belong to the game any more.</summary>
    public void RemoveRest()
    {
        foreach (var file in Directory.EnumerateFiles(Path.GetFullPath(Output), "*", SearchOption.AllDirectories))
        {
            if (!made.Contains(file) && !file.EndsWith(".stamp", StringComparison.Ordinal))
                File.Delete(file);
        }
    }
}
