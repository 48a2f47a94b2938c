using G.Network;
using G.Util;

/// <summary>
/// Patches that lie beside the game, for its own servers to hand out. They are checked as a whole before anybody loads them, and
/// the servers go by their tables.
/// </summary>
/// <param name="folder">What lies in it is handed out.</param>
/// <param name="place">Where the servers' files are unpacked.</param>
/// <param name="begun">
/// What a small game begins with, and the list of the patches of that day: older ones with other files don't make it whole.
/// </param>
public sealed class PublishedPatches(string folder, string place, string key, string? begun = null)
{
    /// <summary>Beside the program.</summary>
    public const string FolderName = "patch";

    /// <summary>A line for each unpacked file, written last: what a power cut has spoilt is unpacked anew.</summary>
    const string Sums = "Files.sums";

    readonly string coming = Path.Combine(place, "Coming");
    readonly string set = Path.Combine(folder, BuildSettings.PlatformName, PatchWriter.SetName);

    byte[] opened = [];

    public string Folder => folder;

    /// <summary>Others lie there than were opened, or none.</summary>
    public bool HaveChanged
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

    /// <summary>The servers' files of the last patches that were sound; none before the first.</summary>
    public string? LastSound => Directory.Exists(place)
        ? Directory.EnumerateDirectories(place).FirstOrDefault(
            found => found != coming && !IsOutdated(found) && IsWhole(found)) : null;

    /// <summary>True for patches that were made before the program: they would bring old rules and pictures back.</summary>
    /// <param name="shipped">The files that came with the program, with the list of the patches of that day.</param>
    public bool AreOlderThan(string shipped) => DateOf(ReadItems(set)) < DateOf(ReadItems(shipped));

    /// <summary>Only new patches take time.</summary>
    /// <returns>The folder with the servers' files.</returns>
    /// <exception cref="DamagedPatchException">
    /// Something is missing or not what the list names, or all of it is of an earlier small game.
    /// </exception>
    /// <exception cref="NoRoomException">They may be sound, but can't be unpacked.</exception>
    public string Open()
    {
        try
        {
            var list = ReadList();
            if (IsOutdated(set))
                throw new InvalidDataException("They are older than the game.");
            var ready = Path.Combine(place, $"{FileMark.Of(list).Hash:x32}");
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
        catch (Exception error) when (NoRoomException.IsBehind(error))
        {
            throw new NoRoomException(error);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or AggregateException)
        {
            throw new DamagedPatchException(error);
        }
    }

    byte[] ReadList() => File.ReadAllBytes(Path.Combine(set, PatchList.FileName));

    /// <summary>
    /// Their windows would lack words, and their rules numbers. The same files may be packed again at any time; those without a
    /// list were unpacked by an earlier game.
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

    /// <summary>When something was last new.</summary>
    static DateTime? DateOf(List<PatcherItem>? items) => items?.Max(static DateTime? (item) => item.LastWriteTime);

    /// <returns>What a list names; none when it can't be read.</returns>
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

/// <summary>Nobody may load these patches: the game goes on with the files that it has.</summary>
public sealed class DamagedPatchException(Exception cause) : Exception("The patches beside the game are damaged.", cause);
