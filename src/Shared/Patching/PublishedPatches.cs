using G.Network;
using G.Util;

/// <summary>Patches that the game's own servers offer for download. The servers also use the tables in these patches.</summary>
/// <param name="folder">The folder with the patches.</param>
/// <param name="unpackedFolder">The folder into which the files for the servers are unpacked from the patches.</param>
/// <param name="initialFolder">
/// The folder with the files that came with a small build of the game, which downloads all other files. Null for complete builds.
/// </param>
public sealed class PublishedPatches(string folder, string unpackedFolder, string key, string? initialFolder = null)
{
    public const string FolderName = "patch";

    /// <summary>The file with the checksums of the unpacked files, which reveal damage, for example by a power failure.</summary>
    const string ChecksumFile = "Files.sums";

    readonly string staging = Path.Combine(unpackedFolder, "Coming");
    readonly string patchFolder = Path.Combine(folder, BuildSettings.PlatformName, PatchWriter.SetName);

    byte[] openedList = [];

    public string Folder => folder;

    /// <summary>Whether the patches have changed or disappeared since they were opened.</summary>
    public bool HasChanged
    {
        get
        {
            try
            {
                return !openedList.AsSpan().SequenceEqual(ReadList());
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return true;
            }
        }
    }

    /// <summary>The folder with the files that were last unpacked for the servers, or null if there are no valid ones.</summary>
    public string? LastValidFolder => Directory.Exists(unpackedFolder)
        ? Directory.EnumerateDirectories(unpackedFolder).FirstOrDefault(
            found => found != staging && !IsOutdated(found) && IsIntact(found)) : null;

    /// <summary>Returns whether the patches are older than the program. Such patches would replace newer files.</summary>
    /// <param name="shipped">The folder with the program's own files. It contains a patch list with their dates.</param>
    public bool AreOlderThan(string shipped) => GetDate(ReadItems(patchFolder)) < GetDate(ReadItems(shipped));

    /// <summary>Checks the patches and unpacks the files that the servers need, unless this was done before.</summary>
    /// <returns>Returns the folder with the unpacked files.</returns>
    /// <exception cref="DamagedPatchException">Thrown if the patches are incomplete, damaged or too old for the game.</exception>
    /// <exception cref="StorageException">Thrown if files can't be written, for example because the disk is full.</exception>
    public string Open()
    {
        try
        {
            var list = ReadList();
            if (IsOutdated(patchFolder))
                throw new InvalidDataException("The patches are older than the game.");
            var ready = Path.Combine(unpackedFolder, $"{FileFingerprint.Of(list).Hash:x32}");
            if (!IsIntact(ready))
            {
                Unpack(PatchFileList.Read(list, key));
                File.WriteAllBytes(Path.Combine(staging, PatchFileList.FileName), list);
                File.WriteAllLines(Path.Combine(staging, ChecksumFile), ComputeChecksums(staging));
                foreach (var old in Directory.GetDirectories(unpackedFolder).Where(found => found != staging))
                    Directory.Delete(old, recursive: true);
                Directory.Move(staging, ready);
            }
            openedList = list;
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

    byte[] ReadList() => File.ReadAllBytes(Path.Combine(patchFolder, PatchFileList.FileName));

    /// <summary>
    /// Returns whether patches are too old for a small build of the game. With them, the game would lack some texts and values.
    /// Patches with an older date but the same content are accepted. A missing patch list counts as too old.
    /// </summary>
    bool IsOutdated(string listFolder) =>
        initialFolder is not null && ReadItems(initialFolder) is { } initial
            && !(ReadItems(listFolder) is { } items
                && (GetDate(items) >= GetDate(initial) || items.Select(Content).SequenceEqual(initial.Select(Content))));

    static bool IsIntact(string unpacked)
    {
        var checksums = Path.Combine(unpacked, ChecksumFile);
        return File.Exists(checksums) && File.ReadLines(checksums).SequenceEqual(ComputeChecksums(unpacked));
    }

    static IEnumerable<string> ComputeChecksums(string unpacked) => Directory.GetFiles(unpacked, "*", SearchOption.AllDirectories)
        .Where(static file => Path.GetFileName(file) != ChecksumFile)
        .Order(StringComparer.Ordinal)
        .Select(file => $"{Crc.GetCRC(file):x8} {Path.GetRelativePath(unpacked, file)}");

    static (string, UInt128) Content(PatcherItem item) => (item.FileName, item.Hash128);

    /// <summary>Returns the date of the newest file.</summary>
    static DateTime? GetDate(List<PatcherItem>? items) => items?.Max(static DateTime? (item) => item.LastWriteTime);

    /// <summary>Returns the entries of the patch list in a folder, or null if the list can't be read.</summary>
    List<PatcherItem>? ReadItems(string listFolder)
    {
        try
        {
            return PatchFileList.Read(File.ReadAllBytes(Path.Combine(listFolder, PatchFileList.FileName)), key);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    void Unpack(List<PatcherItem> items)
    {
        if (Directory.Exists(staging))
            Directory.Delete(staging, recursive: true);
        Parallel.ForEach(items, item =>
        {
            using var bundle = item.FileName == BundleNames.Tables ? new MemoryStream() : Stream.Null;
            item.Unpack(Path.Combine(patchFolder, item.Relative, item.ZipName), bundle);
            if (bundle is not MemoryStream { Length: > 0 } tables)
                return;
            foreach (var entry in BundleArchive.ReadEntries(tables).Where(entry => PatchFileList.IsSafe(entry.Name)))
            {
                var file = Path.Combine(staging, entry.Name);
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                File.WriteAllBytes(file, tables.GetBuffer().AsSpan((int)entry.Offset, entry.Length));
            }
        });
    }
}

/// <summary>Thrown if patches can't be used, because they are incomplete, damaged or too old.</summary>
public sealed class DamagedPatchException(Exception cause) : Exception("The patches in the game's folder are damaged.", cause);
