using System.Text;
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

    /// <summary>Only new patches, or a new program beside them, take time.</summary>
    /// <param name="shipped">What came with the program: files that are newer than the patches are taken from there.</param>
    /// <returns>The folder with the servers' files.</returns>
    /// <exception cref="DamagedPatchException">Something is missing or not what the list names.</exception>
    /// <exception cref="NoRoomException">They may be sound, but can't be unpacked.</exception>
    public string Open(string shipped)
    {
        try
        {
            var set = Path.Combine(folder, BuildSettings.PlatformName, PatchWriter.SetName);
            var list = File.ReadAllBytes(Path.Combine(set, PatchList.FileName));
            var tables = TablesIn(shipped);
            var ready = Path.Combine(place, $"{FileMark.Of([.. list, .. DescribeAll(tables)]).Hash:x32}");
            if (!Directory.Exists(ready))
            {
                Unpack(PatchList.Read(list, key), set);
                AddNewFiles(tables, shipped);
                if (LastSound is { } old)
                    Directory.Delete(old, recursive: true);
                Directory.Move(coming, ready);
            }
            return ready;
        }
        catch (Exception error) when (NoRoomException.IsBehind(error))
        {
            throw new NoRoomException(error);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or AggregateException)
        {
            throw new DamagedPatchException(error);
        }
    }

    static FileInfo[] TablesIn(string shipped) => !Directory.Exists(shipped) ? []
        : [.. new DirectoryInfo(shipped).EnumerateFiles("*", SearchOption.AllDirectories)
            .Where(file => Bundles.Of(NameIn(shipped, file)) == Bundles.Tables)
            .OrderBy(static file => file.FullName, StringComparer.Ordinal)];

    static string NameIn(string shipped, FileInfo file) => Path.GetRelativePath(shipped, file.FullName).Replace('\\', '/');

    /// <summary>A different program has different files.</summary>
    static byte[] DescribeAll(FileInfo[] files) => Encoding.UTF8.GetBytes(
        string.Concat(files.Select(static file => $"{file.Name} {file.Length} {file.LastWriteTimeUtc.Ticks}\n")));

    /// <summary>A program that was brought up to date beside older patches reads files that they don't know.</summary>
    void AddNewFiles(FileInfo[] tables, string shipped)
    {
        foreach (var file in tables)
        {
            var name = Path.Combine(coming, NameIn(shipped, file));
            if (File.Exists(name))
                continue;
            Directory.CreateDirectory(Path.GetDirectoryName(name)!);
            file.CopyTo(name);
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
