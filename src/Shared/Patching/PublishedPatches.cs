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
    public string? LastSound =>
        Directory.Exists(place) ? Directory.EnumerateDirectories(place).FirstOrDefault(found => found != coming) : null;

    /// <summary>True for patches that were made before the program: they would bring old rules and pictures back.</summary>
    /// <param name="shipped">The files that came with the program, with the list of the patches of that day.</param>
    public bool AreOlderThan(string shipped) => FindDate(set) < FindDate(shipped);

    /// <summary>Only new patches take time.</summary>
    /// <returns>The folder with the servers' files.</returns>
    /// <exception cref="DamagedPatchException">Something is missing or not what the list names.</exception>
    /// <exception cref="NoRoomException">They may be sound, but can't be unpacked.</exception>
    public string Open()
    {
        try
        {
            var list = ReadList();
            var ready = Path.Combine(place, $"{FileMark.Of(list).Hash:x32}");
            if (!Directory.Exists(ready))
            {
                Unpack(PatchList.Read(list, key));
                if (LastSound is { } old)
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

    /// <returns>When something was last new in a list; none when it can't be read.</returns>
    DateTime? FindDate(string listed)
    {
        try
        {
            return PatchList.Read(File.ReadAllBytes(Path.Combine(listed, PatchList.FileName)), key)
                .Max(static DateTime? (item) => item.LastWriteTime);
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
