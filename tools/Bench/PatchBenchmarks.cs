using System.Diagnostics;
using System.IO.Compression;
using G.Network;

static class PatchBenchmarks
{
    const int Rounds = 5;

    /// <summary>
    /// Returns how many times as long it takes to unpack a patch of the whole game if its files are also verified.
    /// </summary>
    [Benchmark("patch-verify", "x")]
    static double Verify()
    {
        var server = Path.Combine(GameFiles.PatchFolder, BuildSettings.PlatformName, PatchWriter.SetName);
        var items = PatchFileList.Read(
            File.ReadAllBytes(Path.Combine(server, PatchFileList.FileName)), GameFiles.Settings.Keys.Downloads);
        var (plain, withChecks) = (double.MaxValue, double.MaxValue);
        for (var round = 0; round < Rounds; round++)
        {
            plain = Math.Min(plain, Time(server, items, (_, item, folder) => Unpack(Path.Combine(server, item.ZipName), folder)));
            withChecks = Math.Min(withChecks, Time(server, items, static (patches, item, _) => patches.UnpackDownload(item)));
        }
        return withChecks / plain;
    }

    static double Time(string server, List<PatcherItem> items, Action<PatchFolder, PatcherItem, string> unpack)
    {
        var folder = Directory.CreateTempSubdirectory("unpacked").FullName;
        var patches = new PatchFolder(Path.Combine(folder, "patched"));
        foreach (var item in items)
            File.Copy(Path.Combine(server, item.ZipName), patches.GetDownloadPath(item));
        var start = Stopwatch.GetTimestamp();
        foreach (var item in items)
            unpack(patches, item, folder);
        var time = Stopwatch.GetElapsedTime(start).TotalSeconds;
        Directory.Delete(folder, recursive: true);
        return time;
    }

    static void Unpack(string archive, string folder)
    {
        using var zip = ZipFile.OpenRead(archive);
        foreach (var entry in zip.Entries)
        {
            using var packed = entry.Open();
            using var file = File.Create(Path.Combine(folder, entry.Name));
            packed.CopyTo(file);
            file.Flush(flushToDisk: true);
        }
    }
}
