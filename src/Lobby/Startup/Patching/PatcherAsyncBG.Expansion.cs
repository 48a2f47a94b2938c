namespace G.Network;

/// <summary>
/// The expansion file: one large pack that comes with a fresh game, so that patches bring only what is newer.
/// </summary>
public sealed partial class PatcherAsyncBG
{
    /// <summary>Fetches the expansion file, unless it is there.</summary>
    /// <param name="callback">Asks the player first; none: they needn't be asked.</param>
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

    /// <summary>Each is unpacked once at most, even when that fails: patches bring what is missing then.</summary>
    string? FindNewExpansion(string path)
    {
        var tried = app.Surroundings.Preferences;
        var name = Path.GetFileName(path);
        if (!File.Exists(path) || tried.GetInt(name) != 0)
            return null;
        tried.Set(name, 1);
        tried.Flush();
        return path;
    }

    /// <summary>Lays the pack's files among those that wait for the list, which shows how good they are.</summary>
    static void CopyFromObb(PatchFolder folder, string obbFilePath, bool deleteObb)
    {
        try
        {
            using (var pack = File.OpenRead(obbFilePath))
            {
                foreach (var entry in PackFile.Entries(pack))
                {
                    if (!PatchList.IsSafe(entry.Name))
                        return;
                    pack.Position = entry.Offset;
                    folder.Put(entry.Name, pack, entry.Length);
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
