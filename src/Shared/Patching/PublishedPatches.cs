using G.Network;
using G.Util;

/// <summary>
/// Patches in a folder beside the game, which the game's own servers offer to players. They are only offered if all files are
/// valid. The servers then use the tables from the patches.
/// </summary>
/// <param name="folder">The folder with the patches.</param>
/// <param name="place">The folder into which the servers' files are unpacked.</param>
/// <param name="begun">
/// For games that download most of their files, the folder with the initial files and the patch list of that time. Older patches
/// with different files are refused, because they don't complete the game.
/// </param>
public sealed class PublishedPatches(string folder, string place, string key, string? begun = null)
{
    /// <summary>The name of the folder beside the program.</summary>
    public const string FolderName = "patch";

    /// <summary>
    /// The name of the file with the checksums of all unpacked files. It is written last, so that files that were damaged by a
    /// power failure are detected and unpacked again.
    /// </summary>
    const string Sums = "Files.sums";

    readonly string coming = Path.Combine(place, "Coming");
    readonly string set = Path.Combine(folder, BuildSettings.PlatformName, PatchWriter.SetName);

    byte[] opened = [];

    public string Folder => folder;

    /// <summary>Whether the patches have changed or disappeared since they were opened.</summary>
    public bool HasChanged
    {
        get
        {
            try
            {
                return !opened.AsSpan().SequenceEqual(ReadList());
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return true;
            }
        }
    }

    /// <summary>The folder with the servers' files from the last valid patches, or null if there is none.</summary>
    public string? LastValidFolder => Directory.Exists(place)
        ? Directory.EnumerateDirectories(place).FirstOrDefault(
            found => found != coming && !IsOutdated(found) && IsWhole(found)) : null;

    /// <summary>Returns whether the patches are older than the program. They would bring back old rules and images.</summary>
    /// <param name="shipped">The folder with the files that came with the program, including the patch list of that time.</param>
    public bool AreOlderThan(string shipped) => DateOf(ReadItems(set)) < DateOf(ReadItems(shipped));

    /// <summary>Checks the patches and unpacks the servers' files. This only takes time if the patches are new.</summary>
    /// <returns>The folder with the servers' files.</returns>
    /// <exception cref="DamagedPatchException">
    /// A file is missing or doesn't match the patch list, or the patches are too old for the game.
    /// </exception>
    /// <exception cref="StorageException">The files can't be unpacked because the disk is full or write-protected.</exception>
    public string Open()
    {
        try
        {
            var list = ReadList();
            if (IsOutdated(set))
                throw new InvalidDataException("The patches are older than the game.");
            var ready = Path.Combine(place, $"{FileFingerprint.Of(list).Hash:x32}");
            if (!IsWhole(ready))
            {
                Unpack(PatchList.Read(list, key));
                File.WriteAllBytes(Path.Combine(coming, PatchList.FileName), list);
                File.WriteAllLines(Path.Combine(coming, Sums), SumsOf(coming));
                foreach (var old in Directory.GetDirectories(place).Where(found => found != coming))
                    Directory.Delete(old, recursive: true);
                Directory.Move(coming, ready);
            }
            opened = list;
            return ready;
        }
        catch (Exception error) when (StorageException.IsCauseOf(error))
        {
            throw new StorageException(error);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or AggregateException)
        {
            throw new DamagedPatchException(error);
        }
    }

    byte[] ReadList() => File.ReadAllBytes(Path.Combine(set, PatchList.FileName));

    /// <summary>
    /// Returns whether patches are too old for the game, so that texts and values would be missing. Older patches are accepted if
    /// their files are the same. If there is no list, the files were unpacked by an earlier version of the game.
    /// </summary>
    bool IsOutdated(string listed) =>
        begun is not null && ReadItems(begun) is { } own
            && !(ReadItems(listed) is { } found
                && (DateOf(found) >= DateOf(own) || found.Select(Content).SequenceEqual(own.Select(Content))));

    static bool IsWhole(string unpacked)
    {
        var sums = Path.Combine(unpacked, Sums);
        return File.Exists(sums) && File.ReadLines(sums).SequenceEqual(SumsOf(unpacked));
    }

    static IEnumerable<string> SumsOf(string unpacked) => Directory.GetFiles(unpacked, "*", SearchOption.AllDirectories)
        .Where(static file => Path.GetFileName(file) != Sums)
        .Order(StringComparer.Ordinal)
        .Select(file => $"{Crc.GetCRC(file):x8} {Path.GetRelativePath(unpacked, file)}");

    static (string, UInt128) Content(PatcherItem item) => (item.FileName, item.Hash128);

    /// <summary>Returns the date of the newest file.</summary>
    static DateTime? DateOf(List<PatcherItem>? items) => items?.Max(static DateTime? (item) => item.LastWriteTime);

    /// <returns>The entries of the patch list in a folder, or null if the list can't be read.</returns>
    List<PatcherItem>? ReadItems(string listed)
    {
        try
        {
            return PatchList.Read(File.ReadAllBytes(Path.Combine(listed, PatchList.FileName)), key);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    void Unpack(List<PatcherItem> items)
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

/// <summary>
/// Thrown when patches are damaged. They aren't offered to players, and the game continues with its current files.
/// </summary>
public sealed class DamagedPatchException(Exception cause) : Exception("The patches in the game's folder are damaged.", cause);
