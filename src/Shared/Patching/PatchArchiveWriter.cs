using G.Network;

/// <summary>Combines all patches into one large file, for games that download everything at once.</summary>
/// <param name="patches">The folder with the files of the patch server.</param>
public sealed class PatchArchiveWriter(string patches, BuildSettings settings)
{
    const string FolderName = "Expansion", FileName = "Swingvale-{v}.obb", InfoFileName = "fileInfo.txt";

    /// <summary>Writes the combined file and returns its path.</summary>
    public string Write()
    {
        var set = Path.Combine(patches, BuildSettings.PlatformName, PatchWriter.SetName);
        var bundles = PatchFileList.Read(File.ReadAllBytes(Path.Combine(set, PatchFileList.FileName)), settings.Keys.Downloads)
            .AsParallel().AsOrdered().Select(item => (item.FileName, Unpack(item, set))).ToList();
        var folder = Path.Combine(patches, FolderName, settings.Versions.Kind);
        Directory.CreateDirectory(folder);
        var file = Path.Combine(folder, FileName.Replace("{v}", string.Join('.', settings.Versions.Client)));
        using var pack = File.Create(file);
        BundleArchive.Write(pack, bundles);
        File.WriteAllText(Path.Combine(folder, InfoFileName), $"{FileName}\n{pack.Length}");
        return file;
    }

    static byte[] Unpack(PatcherItem item, string set)
    {
        using var bundle = new MemoryStream();
        item.Unpack(Path.Combine(set, item.Relative, item.ZipName), bundle);
        return bundle.ToArray();
    }
}
