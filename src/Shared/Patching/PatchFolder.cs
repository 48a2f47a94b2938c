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

    // The folder for new files. It isn't inside of the folder with the patches, where a patched file could have the same name.
    readonly string staging;
    readonly string downloads;
    readonly string newFiles;
    readonly string installList;

    public PatchFolder(string folder)
    {
        this.folder = Path.TrimEndingDirectorySeparator(folder);
        staging = this.folder + ".coming";
        downloads = Path.Combine(staging, "Loads");
        newFiles = Path.Combine(staging, "Files");
        installList = Path.Combine(staging, "All.here");
        Directory.CreateDirectory(folder);
        Directory.CreateDirectory(downloads);
        if (File.Exists(installList))
            MoveFiles(File.ReadAllLines(installList));
    }

    public bool IsUpToDate(PatcherItem item) => Has(folder, item);

    /// <summary>Returns whether the new version of a file is complete and waits for the installation of all new files.</summary>
    public bool IsReadyToInstall(PatcherItem item) => Has(newFiles, item);

    /// <summary>Returns the download path of a file. It differs between versions, so that they are never mixed.</summary>
    public string GetDownloadPath(PatcherItem item) =>
        Path.Combine(downloads, $"{item.ZipName.Replace('/', '_').Replace('\\', '_')}.{item.Hash128:x32}");

    /// <summary>Unpacks and checks a completed download, and then deletes the downloaded file, even after an error.</summary>
    /// <exception cref="InvalidDataException">Thrown if the content doesn't match the patch list.</exception>
    public void UnpackDownload(PatcherItem item)
    {
        var (download, path) = (GetDownloadPath(item), PreparePath(newFiles, item.FileName));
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

    /// <summary>Adds a new file from another source. If it matches the patch list, it doesn't have to be downloaded.</summary>
    public void AddFile(string name, Stream bytes, int length)
    {
        using var file = File.Create(PreparePath(newFiles, name));
        var buffer = new byte[81920];
        for (var remaining = length; remaining > 0;)
        {
            var read = bytes.Read(buffer, 0, Math.Min(remaining, buffer.Length));
            if (read == 0)
                throw new InvalidDataException($"{name} ends too early.");
            file.Write(buffer, 0, read);
            remaining -= read;
        }
    }

    /// <summary>Replaces the old files with the new ones. Call this when all new files are ready to be installed.</summary>
    public void Install(IEnumerable<PatcherItem> items)
    {
        var names = items.Select(item => item.FileName).ToArray();
        var temporary = installList + ".new";
        using (var file = new StreamWriter(File.Create(temporary)))
        {
            foreach (var name in names)
                file.WriteLine(name);
            file.Flush();
            ((FileStream)file.BaseStream).Flush(flushToDisk: true);
        }
        File.Move(temporary, installList, overwrite: true);
        MoveFiles(names);
    }

    void MoveFiles(IEnumerable<string> names)
    {
        foreach (var name in names.Where(PatchFileList.IsSafe))
        {
            var from = Path.Combine(newFiles, name);
            if (File.Exists(from)) // after an interrupted installation, some files have already been moved
                File.Move(from, PreparePath(folder, name), overwrite: true);
        }
        Directory.Delete(staging, recursive: true);
        Directory.CreateDirectory(downloads);
    }

    /// <summary>Creates the folder of a file and returns the file's path. Old files and folders in the way are deleted.</summary>
    static string PreparePath(string root, string name)
    {
        var path = Path.Combine(root, name);
        if (Directory.Exists(path))
            Directory.Delete(path, recursive: true);
        var parent = Path.GetDirectoryName(path)!;
        for (var ancestor = parent; ancestor.Length > root.Length; ancestor = Path.GetDirectoryName(ancestor)!)
        {
            if (File.Exists(ancestor))
                File.Delete(ancestor);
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
