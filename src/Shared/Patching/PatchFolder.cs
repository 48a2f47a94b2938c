using G.Network;
using G.Util;

/// <summary>
/// The folder with the patched files. What a pass brings waits beside it until all of it is there and checked, and then takes
/// the old files' places. Wherever the game is cut off, the next start finds the old files or the new ones, never some of each,
/// and what had come needn't come again.
/// </summary>
public sealed class PatchFolder
{
    readonly string folder;

    // Each of these lies where no name in a list can lead.
    readonly string coming;
    readonly string loads;
    readonly string waiting;
    readonly string decision;

    public PatchFolder(string folder)
    {
        this.folder = Path.TrimEndingDirectorySeparator(folder);
        coming = this.folder + ".coming";
        loads = Path.Combine(coming, "Loads");
        waiting = Path.Combine(coming, "Files");
        decision = Path.Combine(coming, "All.here");
        Directory.CreateDirectory(folder);
        Directory.CreateDirectory(loads);
        if (File.Exists(decision))
            MoveIn(File.ReadAllLines(decision));
    }

    /// <summary>True when the file is what the list names.</summary>
    public bool HasCurrent(PatcherItem item) => Has(folder, item);

    /// <summary>True when it came before, and only waits for the others.</summary>
    public bool HasWaiting(PatcherItem item) => Has(waiting, item);

    /// <summary>Where a download is to be laid. Each version has a place of its own: none goes on with another's part.</summary>
    public string PlaceFor(PatcherItem item) =>
        Path.Combine(loads, $"{item.ZipName.Replace('/', '_').Replace('\\', '_')}.{item.Hash128:x32}");

    /// <summary>Unpacks and checks a download that has come whole.</summary>
    /// <exception cref="InvalidDataException">
    /// It isn't what the list names. It is gone then, so that the next try starts over.
    /// </exception>
    public void Take(PatcherItem item)
    {
        var (download, path) = (PlaceFor(item), MakeRoom(waiting, item.FileName));
        try
        {
            using var file = File.Create(path);
            item.Unpack(download, file);
            file.Flush(flushToDisk: true);
        }
        catch
        {
            File.Delete(path);
            throw;
        }
        finally
        {
            File.Delete(download);
        }
    }

    /// <summary>Lays a file among those that wait. The next list tells whether it is of use.</summary>
    public void Put(string name, Stream bytes, int length)
    {
        using var file = File.Create(MakeRoom(waiting, name));
        var part = new byte[81920];
        for (var left = length; left > 0;)
        {
            var read = bytes.Read(part, 0, Math.Min(left, part.Length));
            if (read == 0)
                throw new InvalidDataException($"{name} ends too early.");
            file.Write(part, 0, read);
            left -= read;
        }
    }

    /// <summary>All has come: from now on the new files count.</summary>
    public void TakeOver(IEnumerable<PatcherItem> items)
    {
        var names = items.Select(item => item.FileName).ToArray();
        var written = decision + ".new";
        using (var file = new StreamWriter(File.Create(written)))
        {
            foreach (var name in names)
                file.WriteLine(name);
            file.Flush();
            ((FileStream)file.BaseStream).Flush(flushToDisk: true);
        }
        File.Move(written, decision, overwrite: true);
        MoveIn(names);
    }

    void MoveIn(IEnumerable<string> names)
    {
        foreach (var name in names.Where(PatchList.IsSafe))
        {
            var from = Path.Combine(waiting, name);
            if (File.Exists(from)) // otherwise it was moved before the game was cut off
                File.Move(from, MakeRoom(folder, name), overwrite: true);
        }
        Directory.Delete(coming, recursive: true);
        Directory.CreateDirectory(loads);
    }

    /// <summary>An earlier list may have made a folder where now a file belongs, or the other way round.</summary>
    /// <returns>The file's path.</returns>
    static string MakeRoom(string root, string name)
    {
        var path = Path.Combine(root, name);
        if (Directory.Exists(path))
            Directory.Delete(path, recursive: true);
        var parent = Path.GetDirectoryName(path)!;
        for (var above = parent; above.Length > root.Length; above = Path.GetDirectoryName(above)!)
        {
            if (File.Exists(above))
                File.Delete(above);
        }
        Directory.CreateDirectory(parent);
        return path;
    }

    static bool Has(string folder, PatcherItem item)
    {
        var file = new FileInfo(Path.Combine(folder, item.FileName));
        return file.Exists && file.Length == item.FileSize && (!item.HasCRC || Crc.GetCRC(file.FullName) == item.CRC);
    }
}
