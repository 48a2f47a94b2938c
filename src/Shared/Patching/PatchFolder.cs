using System.IO.Compression;
using G.Network;
using G.Util;

/// <summary>
/// The folder with the patched files. What a pass brings waits in a folder of its own until all of it is there and checked, and
/// then takes the old files' places. Wherever the game is cut off, the next start finds the old files or the new ones, never
/// some of each, and what had come needn't come again.
/// </summary>
public sealed class PatchFolder
{
    readonly string folder;
    readonly string waiting;
    readonly string decision;

    public PatchFolder(string folder)
    {
        this.folder = folder;
        waiting = Path.Combine(folder, "Coming");
        decision = Path.Combine(waiting, "All.here");
        Directory.CreateDirectory(waiting);
        if (File.Exists(decision))
            MoveIn(File.ReadAllLines(decision));
    }

    /// <summary>True when the file is what the list names.</summary>
    public bool HasCurrent(PatcherItem item) => Has(folder, item);

    /// <summary>True when it came before, and only waits for the others.</summary>
    public bool HasWaiting(PatcherItem item) => Has(waiting, item);

    /// <summary>Where a download is to be laid.</summary>
    public string PlaceFor(PatcherItem item) => Path.Combine(waiting, item.ZipName + ".load");

    /// <summary>Unpacks and checks a download that has come whole.</summary>
    /// <exception cref="InvalidDataException">
    /// It isn't what the list names. It is gone then, so that the next try begins anew.
    /// </exception>
    public void Take(PatcherItem item)
    {
        var download = PlaceFor(item);
        try
        {
            if (item.IsZipped)
            {
                using var archive = ZipFile.OpenRead(download);
                using var packed = archive.GetEntry(item.FileName)?.Open()
                    ?? throw new InvalidDataException($"{item.ZipName} doesn't hold {item.FileName}.");
                Unpack(packed, item);
            }
            else
            {
                using var plain = File.OpenRead(download);
                Unpack(plain, item);
            }
        }
        finally
        {
            File.Delete(download);
        }
    }

    /// <summary>Lays a file among those that wait. The next list tells whether it is of use.</summary>
    public void Put(string name, Stream bytes, int length)
    {
        using var file = Create(name);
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
        foreach (var name in names)
        {
            var (from, to) = (Path.Combine(waiting, name), Path.Combine(folder, name));
            if (!File.Exists(from))
                continue; // moved before the game was cut off
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            File.Move(from, to, overwrite: true);
        }
        Directory.Delete(waiting, recursive: true);
        Directory.CreateDirectory(waiting);
    }

    void Unpack(Stream packed, PatcherItem item)
    {
        FileMark mark;
        using (var file = Create(item.FileName))
        {
            mark = FileMark.Copy(packed, file, item.FileSize);
            file.Flush(flushToDisk: true);
        }
        if (mark.Fits(item))
            return;
        File.Delete(Path.Combine(waiting, item.FileName));
        throw new InvalidDataException($"{item.FileName} is not what the patch list names.");
    }

    FileStream Create(string name)
    {
        var path = Path.Combine(waiting, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return File.Create(path);
    }

    static bool Has(string folder, PatcherItem item)
    {
        var file = new FileInfo(Path.Combine(folder, item.FileName));
        return file.Exists && file.Length == item.FileSize && (!item.HasCRC || Crc.GetCRC(file.FullName) == item.CRC);
    }
}
