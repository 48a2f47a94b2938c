using System.Diagnostics;
using Engine;
using G.Network;
using Server;

/// <summary>The results of games that were killed while they applied a patch.</summary>
/// <param name="Number">Number of games.</param>
/// <param name="Old">Number of games that still had the old files afterwards.</param>
/// <param name="New">Number of games that had the new files afterwards.</param>
public sealed record PatchInterruptionReport(int Number, int Old, int New)
{
    public override string ToString() =>
        $"{Number} games stopped during a patch: {Old} kept the old files, {New} had the new ones";
}

/// <summary>Kills games while they apply a patch. Each game must keep either all old files or all new ones.</summary>
public static class PatchInterruptionTest
{
    public const string Command = "patched";

    const int Versions = 2, FilesOfAKind = 40, FileLength = 100_000;

    static string Key => GameFiles.Settings.Keys.Downloads;

    /// <summary>Kills a number of games while they apply a patch, and counts which files they have afterwards.</summary>
    /// <exception cref="InvalidDataException">Thrown if a game has a mixture of old and new files.</exception>
    public static PatchInterruptionReport Run(int cuts)
    {
        var folder = Directory.CreateTempSubdirectory("patches").FullName;
        var published = Path.Combine(folder, "server", BuildSettings.PlatformName, PatchWriter.SetName);
        var installed = Path.Combine(folder, "player");
        var lists = Enumerable.Range(0, Versions).Select(
            version => Publish(Path.Combine(folder, $"{version}"), version)).ToArray();
        using var servers = new LocalServers(
            new()
            {
                ContentFolder = GameFiles.Folder,
                Settings = GameFiles.Settings,
                PatchFolder = Path.Combine(folder, "server"),
            });
        var patches = servers.PatchAddress;
        Install(0);
        var watch = Stopwatch.StartNew();
        Patch(patches, installed, null);
        var longest = watch.Elapsed * 1.2; // slightly longer than a patch takes
        var (current, old, changed) = (0, 0, 0);
        for (var cut = 0; cut < cuts; cut++)
        {
            Install(1 - current);
            Patch(patches, installed, Random.Shared.NextDouble() * longest);
            _ = new PatchFolder(installed); // completes a patch that was almost installed, like the next start of the game
            if (lists[1 - current].TrueForAll(IsInstalled))
                (current, changed) = (1 - current, changed + 1);
            else if (lists[current].TrueForAll(IsInstalled))
                old++;
            else
                throw new InvalidDataException($"After stop {cut}, {installed} contains both old and new files.");
        }
        Directory.Delete(folder, recursive: true);
        return new(cuts, old, changed);

        void Install(int version)
        {
            if (Directory.Exists(published))
                Directory.Delete(published, recursive: true);
            Directory.CreateDirectory(Path.GetDirectoryName(published)!);
            Directory.CreateSymbolicLink(published, Path.Combine(folder, $"{version}"));
        }

        bool IsInstalled(PatcherItem item)
        {
            var path = Path.Combine(installed, item.FileName);
            return File.Exists(path) && FileFingerprint.Of(File.ReadAllBytes(path)).Matches(item);
        }
    }

    /// <summary>Applies a patch. Called in a separate process, which the test can kill.</summary>
    internal static void ApplyPatch(string patches, string installed)
    {
        using var app = new App(new AppOptions());
        app.SetService(GameFiles.Settings);
        var isDone = false;
        var patcher = new PatcherAsyncBG(patches);
        patcher.AllCompleted += _ => isDone = true;
        patcher.Patch(PatchWriter.SetName, installed, Key, null, PatchFileList.FileName, -1, deleteObb: false);
        Console.WriteLine("begun");
        while (!isDone)
        {
            app.Step(1 / 60f);
            Thread.Sleep(1);
        }
    }

    static void Patch(string patches, string installed, TimeSpan? cut)
    {
        using var game = ChildProcessStarter.Start(Command, patches, installed);
        game.StandardOutput.ReadLine();
        if (game.WaitForExit(cut ?? Timeout.InfiniteTimeSpan))
            return;
        game.Kill();
        game.WaitForExit();
    }

    static List<PatcherItem> Publish(string output, int version)
    {
        var content = Directory.CreateTempSubdirectory("content").FullName;
        var random = new Random(version);
        foreach (var kind in new[] { "Texture", "Data", "Sound", "Model/Park", "Font" })
        {
            Directory.CreateDirectory(Path.Combine(content, kind));
            for (var i = 0; i < FilesOfAKind; i++)
            {
                var bytes = new byte[FileLength];
                random.NextBytes(bytes);
                File.WriteAllBytes(Path.Combine(content, kind, $"{i}"), bytes);
            }
        }
        new PatchWriter(content, output, Key).Write();
        Directory.Delete(content, recursive: true);
        return PatchFileList.Read(File.ReadAllBytes(Path.Combine(output, PatchFileList.FileName)), Key);
    }
}
