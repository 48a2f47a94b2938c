using G.Network;
using G.Util;

/// <summary>
/// The folder with the patched files. New files are collected in a second folder until all of them have been downloaded and
/// checked. Then they replace the old files together. If the game is interrupted, its next start finds either the old or the new
/// files, never a mixture, and finished downloads aren't repeated.
/// </summary>
public sealed class PatchFolder
{
    readonly string folder;

    // These paths can't be reached by the file names in a patch list.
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

    /// <summary>Returns whether the installed file is up to date.</summary>
    public bool IsUpToDate(PatcherItem item) => Has(folder, item);

    /// <summary>Returns whether the new file has been downloaded and is waiting to be installed with the others.</summary>
    public bool IsReadyToInstall(PatcherItem item) => Has(waiting, item);

    /// <summary>
    /// Returns the path for the download of a file. Each version has its own, so that a partial download is never continued with
    /// another version.
    /// </summary>
    public string GetDownloadPath(PatcherItem item) =>
        Path.Combine(loads, $"{item.ZipName.Replace('/', '_').Replace('\\', '_')}.{item.Hash128:x32}");

    /// <summary>Unpacks and checks a completed download.</summary>
    /// <exception cref="InvalidDataException">
    /// The file doesn't match the patch list. The download is deleted, so that the next attempt starts from the beginning.
    /// </exception>
    public void UnpackDownload(PatcherItem item)
    {
        var (download, path) = (GetDownloadPath(item), MakeRoom(waiting, item.FileName));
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

    /// <summary>
    /// Adds a file to those that are waiting to be installed. It is only used if it matches the next patch list.
    /// </summary>
    public void AddFile(string name, Stream bytes, int length)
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

    /// <summary>Installs the new files after all of them have been downloaded.</summary>
    public void Install(IEnumerable<PatcherItem> items)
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
            if (File.Exists(from)) // it is missing if it was moved before an interruption
                File.Move(from, MakeRoom(folder, name), overwrite: true);
        }
        Directory.Delete(coming, recursive: true);
        Directory.CreateDirectory(loads);
    }

    /// <summary>
    /// Creates the parent folder of a file. Files or folders from an earlier patch list that are in the way are deleted.
    /// </summary>
    /// <returns>The path of the file.</returns>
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
