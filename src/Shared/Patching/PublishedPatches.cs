using G.Network;

/// <summary>
/// Patches that lie beside the game, for its own servers to hand out. They are checked as a whole before anybody loads them, and
/// the servers go by their tables.
/// </summary>
/// <param name="folder">What lies in it is handed out.</param>
/// <param name="place">Where the servers' files are unpacked.</param>
public sealed class PublishedPatches(string folder, string place, string key)
{
    /// <summary>Beside the program.</summary>
    public const string FolderName = "patch";

    readonly string coming = Path.Combine(place, "Coming");

    public string Folder => folder;

    /// <summary>The servers' files of the last patches that were sound; none before the first.</summary>
    public string? LastSound =>
        Directory.Exists(place) ? Directory.EnumerateDirectories(place).FirstOrDefault(found => found != coming) : null;

    /// <summary>Only new patches take time.</summary>
    /// <param name="shipped">What came with the program: files that are newer than the patches are taken from there.</param>
    /// <returns>The folder with the servers' files.</returns>
    /// <exception cref="DamagedPatchException">Something is missing or not what the list names.</exception>
    public string Open(string shipped)
    {
        try
        {
            var set = Path.Combine(folder, BuildSettings.PlatformName, PatchWriter.SetName);
            var list = File.ReadAllBytes(Path.Combine(set, PatchList.FileName));
            var ready = Path.Combine(place, $"{FileMark.Of(list).Hash:x32}");
            if (!Directory.Exists(ready))
            {
                Unpack(PatchList.Read(list, key), set);
                if (LastSound is { } old)
                    Directory.Delete(old, recursive: true);
                Directory.Move(coming, ready);
            }
            AddNewFiles(shipped, ready);
            return ready;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or AggregateException)
        {
            throw new DamagedPatchException(error);
        }
    }

    /// <summary>A program that was brought up to date beside older patches reads files that they don't know.</summary>
    static void AddNewFiles(string shipped, string ready)
    {
        if (!Directory.Exists(shipped))
            return;
        foreach (var file in Directory.EnumerateFiles(shipped, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(shipped, file).Replace('\\', '/');
            var place = Path.Combine(ready, name);
            if (Bundles.Of(name) != Bundles.Tables || File.Exists(place))
                continue;
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.Copy(file, place + ".new", overwrite: true); // half a file would be worse than none
            File.Move(place + ".new", place);
        }
    }

    void Unpack(List<PatcherItem> items, string set)
    {
        if (Directory.Exists(coming))
            Directory.Delete(coming, recursive: true);
        Parallel.ForEach(items, item =>
        {
            using var bundle = item.FileName == Bundles.Tables ? new MemoryStream() : Stream.Null;
            item.Unpack(Path.Combine(set, item.Relative, item.ZipName), bundle);
            if (bundle is not MemoryStream { Length: > 0 } tables)
                return;
            foreach (var entry in PackFile.Entries(tables).Where(entry => PatchList.IsSafe(entry.Name)))
            {
                var file = Path.Combine(coming, entry.Name);
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                File.WriteAllBytes(file, tables.GetBuffer().AsSpan((int)entry.Offset, entry.Length));
            }
        });
    }
}

/// <summary>Nobody may load these patches: the game goes on with the files that it has.</summary>
public sealed class DamagedPatchException(Exception cause) : Exception("The patches beside the game are damaged.", cause);
