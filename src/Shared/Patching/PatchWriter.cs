using System.IO.Compression;
using G.Network;
using G.Util;

/// <summary>Creates the files of the patch server from the built game files: archived bundles and the patch list.</summary>
public sealed class PatchWriter(string content, string output, string key)
{
    /// <summary>The name of the folder that contains the patches on the patch server.</summary>
    public const string SetName = "base";

    /// <summary>Writes the patches. Returns the files that were left out because they belong to no bundle.</summary>
    public IReadOnlyList<string> Write()
    {
        var files = Directory.EnumerateFiles(content, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(content, file).Replace('\\', '/'))
            .Where(file =>
                !file.EndsWith(".stamp", StringComparison.Ordinal)
                    && file is not (BuildSettings.FileName or PatchFileList.FileName))
            .Order(StringComparer.Ordinal)
            .ToLookup(BundleNames.Of);
        Directory.CreateDirectory(output);
        var oldItems = ReadOldList();
        var items = BundleNames.Names.AsParallel().AsOrdered().Select(name => Pack(name, files[name], oldItems)).ToList();
        var manifest = string.Concat(items.Select(item => $"{item.FileName},{item.FileSize},{item.Hash128:x32}\n"));
        items.Add(
            Archive(BundleNames.Basic, ToPack([(BundleNames.Manifest, System.Text.Encoding.UTF8.GetBytes(manifest))]), oldItems));
        File.WriteAllBytes(Path.Combine(output, PatchFileList.FileName), PatchFileList.Write(items, key));
        return [.. files[null]];
    }

    PatcherItem Pack(string bundle, IEnumerable<string> files, List<PatcherItem> oldItems) =>
        Archive(bundle, ToPack([.. files.Select(file => (file, File.ReadAllBytes(Path.Combine(content, file))))]), oldItems);

    /// <summary>Creates the archive of a bundle, or keeps the old one if the bundle hasn't changed.</summary>
    PatcherItem Archive(string name, byte[] bundle, List<PatcherItem> oldItems)
    {
        var fingerprint = FileFingerprint.Of(bundle);
        var archive = new FileInfo(Path.Combine(output, name + ".zip"));
        if (archive.Exists && oldItems.Find(old => old.FileName == name) is { } unchanged && fingerprint.Matches(unchanged)
            && archive.Length == unchanged.ZipSize)
        {
            return unchanged;
        }

        using (var zip = new ZipArchive(archive.Create(), ZipArchiveMode.Create))
        using (var entry = zip.CreateEntry(name, CompressionLevel.Fastest).Open())
            entry.Write(bundle);
        archive.Refresh();
        return new()
        {
            FileName = name,
            ZipName = archive.Name,
            FileSize = fingerprint.Length,
            ZipSize = archive.Length,
            LastWriteTime = archive.LastWriteTimeUtc,
            HasCRC = true,
            CRC = fingerprint.Crc,
            Hash128 = fingerprint.Hash,
        };
    }

    List<PatcherItem> ReadOldList()
    {
        var list = Path.Combine(output, PatchFileList.FileName);
        try
        {
            return File.Exists(list) ? PatchFileList.Read(File.ReadAllBytes(list), key) : [];
        }
        catch (InvalidDataException)
        {
            return []; // the old patch list is damaged, so no old archives can be kept
        }
    }

    static byte[] ToPack(IReadOnlyCollection<(string, byte[])> files)
    {
        using var pack = new MemoryStream();
        BundleArchive.Write(pack, files);
        return pack.ToArray();
    }
}
