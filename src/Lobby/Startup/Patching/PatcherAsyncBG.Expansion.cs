namespace G.Network;

/// <summary>
/// The part of the patcher that handles the expansion file. This is a large file with the game's data, which some builds download
/// after the installation.
/// </summary>
public sealed partial class PatcherAsyncBG
{
    /// <summary>Downloads the expansion file, unless it exists already.</summary>
    /// <param name="callback">Asks the player to confirm the download, or null to start without asking.</param>
    public void DownloadOBB(OnOpenConfirmDialog? callback, int versionCode, string obburl, long obbsize)
    {
        var path = Tamrik.BGWebClient.GetOBBFilePath(versionCode);
        if (File.Exists(path))
        {
            AllCompleted(0);
            return;
        }
        if (!Uri.TryCreate(obburl, UriKind.Absolute, out var address))
        {
            app.Post(() => ErrorOccurred("obb", "Error"));
            return;
        }
        var name = Path.GetFileName(path);
        Begin(cancel => Load(
            [new() { FileName = name, ZipName = name, FileSize = obbsize, ZipSize = obbsize, URL = address.AbsoluteUri }],
            address, new PatchFolder(Path.GetDirectoryName(path)!), callback, cancel));
    }

    /// <summary>
    /// Returns the path of the expansion file if it exists and there was no attempt to unpack it yet. A failed attempt isn't
    /// repeated, because the patcher then downloads the missing files.
    /// </summary>
    string? FindNewExpansion(string path)
    {
        var tried = app.Options.Preferences;
        var name = Path.GetFileName(path);
        if (!File.Exists(path) || tried.GetInt(name) != 0)
            return null;
        tried.Set(name, 1);
        tried.Flush();
        return path;
    }

    /// <summary>Unpacks the expansion file into the folder for downloaded files.</summary>
    static void CopyFromObb(PatchFolder folder, string obbFilePath, bool deleteObb)
    {
        try
        {
            using (var pack = File.OpenRead(obbFilePath))
            {
                foreach (var entry in BundleArchive.ReadEntries(pack))
                {
                    if (!PatchFileList.IsSafe(entry.Name))
                        return;
                    pack.Position = entry.Offset;
                    folder.AddFile(entry.Name, pack, entry.Length);
                }
            }
            if (deleteObb)
                File.Delete(obbFilePath);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Engine.Log.Info($"{obbFilePath} can't be unpacked: {error.Message}");
        }
    }
}
