using System.IO.Compression;
using System.Text;
using G.Network;
using Swingvale;

public sealed class PatchDownloadTests : IDisposable
{
    readonly PatchTestServer server = new();
    int published;

    public void Dispose() => server.Dispose();

    [Fact]
    public void Patch_DownloadsOnlyMissingOrOutdatedFiles()
    {
        server.Publish(("Data/Table/A.bytes", "old"), ("Sound/FX/Click.ogg", "click"));
        var size = -1L;

        Assert.Equal("10", server.Patch((bytes, begin) =>
        {
            size = bytes;
            begin();
        }));
        Assert.Equal(Directory.GetFiles(server.Published, "*.zip").Sum(file => new FileInfo(file).Length), size);
        Assert.Equal("0", server.Patch());
        Assert.Equal("old", server.Read("Data/Table/A.bytes"));

        server.Publish(("Data/Table/A.bytes", "new"), ("Sound/FX/Click.ogg", "click"));
        AssetBundles.Unload();
        Assert.Equal("2", server.Patch());
        Assert.Equal("new", server.Read("Data/Table/A.bytes"));
        Assert.Equal("click", server.Read("Sound/FX/Click.ogg"));
    }

    [Fact]
    public void DamagedPatch_NeverMixesOldAndNewFiles()
    {
        const int places = 20;
        Publish("old");
        server.Patch();
        var old = Directory.GetFiles(server.Installed).ToDictionary(file => file, File.ReadAllBytes);
        Publish("new");
        foreach (var name in new[] { PatchFileList.FileName, "Basic.zip", "table.zip", "audio.zip" })
        {
            var file = Path.Combine(server.Published, name);
            var sound = File.ReadAllBytes(file);
            var refused = 0;
            for (var place = 0; place < places; place++)
            {
                var damaged = (byte[])sound.Clone();
                damaged[(sound.Length - 1) * place / (places - 1)] ^= 0x10;
                File.WriteAllBytes(file, damaged);
                var isTold = server.Patch().Contains(": ");
                var version = server.Read("Data/Table/A.bytes");
                Assert.Equal((isTold ? "old" : "new", version), (version, server.Read("Sound/Song.ogg")));
                refused += isTold ? 1 : 0;
                AssetBundles.Unload();
                foreach (var (path, bytes) in old)
                    File.WriteAllBytes(path, bytes);
            }
            File.WriteAllBytes(file, sound);
            Assert.InRange(refused, places / 4, places);
        }
        Assert.Equal("3", server.Patch());
        Assert.Equal("new", server.Read("Sound/Song.ogg"));

        void Publish(string text) => server.Publish(("Data/Table/A.bytes", text), ("Sound/Song.ogg", text));
    }

    [Fact]
    public void MaliciousPatch_CannotWriteOutsideFolderOrExceedSize()
    {
        var bomb = new byte[1_000_000];
        using (var zip = ZipFile.Open(Path.Combine(server.Published, "bomb.zip"), ZipArchiveMode.Create))
        using (var entry = zip.CreateEntry("bomb").Open())
            entry.Write(bomb);
        File.WriteAllText(Path.Combine(server.Published, "evil"), "evil");
        PatcherItem evil(string name, string zip, long size) =>
            new() { FileName = name, ZipName = zip, FileSize = size, ZipSize = 5000 };
        Publish(
            evil("../evil", "evil", 4), evil("/tmp/evil", "evil", 4), evil("a/../../evil", "evil", 4),
            evil("evil", "../evil", 4));
        Assert.Equal("0", server.Patch());

        Publish(evil("bomb", "bomb.zip", 100));
        Assert.StartsWith("bomb: ", server.Patch());
        Assert.Empty(Directory.GetFiles(server.Installed, "*", SearchOption.AllDirectories));
    }

    /// <summary>The patch contains a fake list of files to install, with paths outside of the install folder.</summary>
    [Theory]
    [InlineData("All.here")]
    [InlineData("Coming/All.here")]
    [InlineData("Files/All.here")]
    public void MaliciousPatch_CannotMoveFilesOutOfInstallFolder(string note)
    {
        Publish(Plain("outside", "evil"));
        Assert.Equal("1", server.Patch());

        Publish(Plain("outside", "evil"), Plain(note, "../outside\n../../outside"), Plain("missing", null));
        Assert.StartsWith("missing: ", server.Patch());
        Publish(Plain("outside", "evil"));
        Assert.Equal("0", server.Patch());
        Assert.Equal(["outside"], Directory.GetFiles(server.Installed).Select(Path.GetFileName));
        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(server.Installed)!));
    }

    [Fact]
    public void PatchFile_CanReplaceFolderOfSameName()
    {
        foreach (var name in new[] { "Coming", "Coming/table", "Coming" })
        {
            Publish(Plain(name, name), Plain(name, "the same again"));
            Assert.Equal("1", server.Patch());
            Assert.Equal("0", server.Patch());
        }
    }

    [Fact]
    public void Progress_IsOnlyReportedByCurrentPatcher()
    {
        server.Publish(("Sound/Song.ogg", "old"));
        server.Patch();
        var (earlierReports, reports) = (0, 0);
        server.Patcher.TotalProgressed += (_, _, _, _) => earlierReports++;
        server.Publish(("Sound/Song.ogg", "new"));
        server.RenewPatcher();
        server.Patcher.TotalProgressed += (_, _, _, _) => reports++;
        server.Patch();
        Assert.Equal((0, true), (earlierReports, reports > 0));
    }

    [Fact]
    public void InterruptedDownload_ResumesWhereItStopped()
    {
        server.Publish(("Sound/Song.ogg", string.Concat(Enumerable.Range(0, 200_000).Select(i => $"{i * 7919L % 104729}"))));
        var whole = File.ReadAllBytes(Path.Combine(server.Published, "audio.zip"));
        var list = PatchFileList.Read(
            File.ReadAllBytes(Path.Combine(server.Published, PatchFileList.FileName)), PatchTestServer.Key);
        var part = new PatchFolder(server.Installed).GetDownloadPath(list.Find(item => item.FileName == "audio")!) + ".part";
        File.WriteAllBytes(part, whole[..(whole.Length - 10)]);
        var first = long.MaxValue;
        server.Patcher.Progressed += (name, there, _, _, _) => first = name == "audio" ? Math.Min(first, there) : first;
        var (size, least) = (0L, long.MaxValue);
        server.Patcher.TotalProgressed += (there, _, _, _) => least = Math.Min(least, there);

        Assert.Equal("10", server.Patch((bytes, begin) =>
        {
            size = bytes;
            begin();
        }));
        Assert.Equal(whole.Length, first);
        Assert.Equal(list.Sum(item => item.ZipSize) - (whole.Length - 10), size);
        Assert.InRange(least, whole.Length - 10, long.MaxValue);

        File.WriteAllBytes(part, whole);
        File.AppendAllText(part, "x");
        File.Delete(Path.Combine(server.Installed, "audio"));
        Assert.Equal("1", server.Patch());

        first = long.MaxValue;
        File.WriteAllBytes(Path.ChangeExtension(part, null), whole);
        File.Delete(Path.Combine(server.Installed, "audio"));
        Assert.Equal("1", server.Patch());
        Assert.Equal(long.MaxValue, first);
    }

    [Fact]
    public void FullDisk_IsReportedAndPatchCanBeRepeated()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "This test needs /dev/full, which only exists on Linux.");
        const string full = "/dev/full";
        server.Publish(("Data/Table/A.bytes", "new"));
        _ = new PatchFolder(server.Installed);
        var waiting = Directory.CreateDirectory(Path.Combine(server.Installed + ".coming", "Files")).FullName;
        File.CreateSymbolicLink(Path.Combine(waiting, "table"), full);
        Assert.StartsWith(": ", server.Patch());
        Assert.True(server.Patcher.IsDiskFull);
        Assert.Equal("10", server.Patch());
        Assert.Equal("new", server.Read("Data/Table/A.bytes"));

        var error = Assert.ThrowsAny<IOException>(() => File.WriteAllText(full, "x"));
        Assert.True(StorageException.IsCauseOf(new AggregateException(new InvalidDataException(), error)));
        Assert.False(StorageException.IsCauseOf(new IOException("silent")));
    }

    [Fact]
    public void NewInstallation_DownloadsOnlyFilesNotInExpansionFile()
    {
        server.Publish(("Data/Table/A.bytes", "given"), ("Sound/Song.ogg", "song"));
        server.Patch();
        var given = Directory.GetFiles(server.Installed).Select(file => (Path.GetFileName(file), File.ReadAllBytes(file)))
            .ToArray();
        Directory.Delete(server.Installed, recursive: true);
        var expansion = Tamrik.BGWebClient.GetOBBFilePath(-1);
        Directory.CreateDirectory(Path.GetDirectoryName(expansion)!);
        using (var pack = File.Create(expansion))
            BundleArchive.Write(pack, given);
        server.Publish(("Data/Table/A.bytes", "newer"), ("Sound/Song.ogg", "song"));
        var (size, shown, complete) = (0L, 0L, new List<string>());
        server.Patcher.TotalProgressed += (_, total, _, _) => shown = total;
        server.Patcher.FileCompleted += (name, _, _) => complete.Add(name);

        Assert.Equal("10", server.Patch((bytes, begin) =>
        {
            size = bytes;
            begin();
        }));
        Assert.True(server.Patcher.OBBPrepatched);
        Assert.Equal((size, 10), (shown, complete.Distinct().Count()));
        Assert.Equal(
            new[] { "table.zip", "Basic.zip" }.Sum(name => new FileInfo(Path.Combine(server.Published, name)).Length), size);
        Assert.Equal("newer", server.Read("Data/Table/A.bytes"));
        Assert.Equal("0", server.Patch());
        Assert.False(server.Patcher.OBBPrepatched);
    }

    [Fact]
    public void Server_KeepsUsingLastValidPatchIfNewOneIsIncomplete()
    {
        var patches = new PublishedPatches(server.PatchFolder, Path.Combine(server.Installed, "servers"), PatchTestServer.Key);
        Assert.Throws<DamagedPatchException>(Open);
        Assert.Null(patches.LastValidFolder);
        server.Publish(("Data/Table/A.bytes", "old"), ("Model/Park/A.json", "fence"), ("Sound/Song.ogg", "song"));
        Assert.Equal("old", TableIn(Open()));
        // The servers need the ballpark models to check home runs.
        Assert.True(File.Exists(Path.Combine(Open(), "Model/Park/A.json")));

        server.Publish(("Data/Table/A.bytes", "new"), ("Sound/Song.ogg", "another song"));
        var song = Path.Combine(server.Published, "audio.zip");
        var sound = File.ReadAllBytes(song);
        File.WriteAllBytes(song, sound[..^1]);
        Assert.Throws<DamagedPatchException>(Open);
        Assert.Equal("old", TableIn(patches.LastValidFolder!));

        File.WriteAllBytes(song, sound);
        Assert.Equal("new", TableIn(Open()));
        Assert.Equal("new", TableIn(patches.LastValidFolder!));

        // Simulates a power failure that damages an unpacked file.
        File.WriteAllText(Path.Combine(Open(), "Data/Table/A.bytes"), "\0\0\0");
        Assert.Null(patches.LastValidFolder);
        Assert.Equal("new", TableIn(Open()));

        Assert.False(patches.HasChanged);
        server.Publish(("Data/Table/A.bytes", "newer"));
        Assert.True(patches.HasChanged);
        Directory.Delete(server.Published, recursive: true);
        Assert.True(patches.HasChanged);

        string Open() => patches.Open();

        static string TableIn(string content) => File.ReadAllText(Path.Combine(content, "Data/Table/A.bytes"));
    }

    /// <summary>Patches with older contents lack texts that the game needs. An older date alone doesn't matter.</summary>
    [Fact]
    public void PatchesWithOlderContentThanInstalledGame_AreRejected()
    {
        var begun = Directory.CreateDirectory(Path.Combine(server.Installed, "begun")).FullName;
        var patches = new PublishedPatches(
            server.PatchFolder, Path.Combine(server.Installed, "servers"), PatchTestServer.Key, begun);
        var old = Publish("old");
        var early = Publish("new");
        var late = Publish("new");
        BeginWith(late);
        Lay(old);
        Assert.Throws<DamagedPatchException>(patches.Open);
        Lay(early);
        patches.Open();
        Assert.NotNull(patches.LastValidFolder);
        BeginWith(Publish("newest"));
        Assert.Null(patches.LastValidFolder);

        string Publish(string text)
        {
            server.Publish(("Data/Table/A.bytes", text));
            var folder = Path.Combine(server.Installed, $"made {++published}");
            Directory.Move(server.Published, folder);
            return folder;
        }

        void BeginWith(string folder) => File.Copy(
            Path.Combine(folder, PatchFileList.FileName), Path.Combine(begun, PatchFileList.FileName), overwrite: true);

        void Lay(string folder)
        {
            if (Directory.Exists(server.Published))
                Directory.Delete(server.Published, recursive: true);
            Directory.Move(folder, server.Published);
        }
    }

    /// <summary>Outdated patches would replace newer files of the program.</summary>
    [Fact]
    public void OutdatedPatches_AreDetectedByTheirDates()
    {
        var patches = new PublishedPatches(server.PatchFolder, server.Installed, PatchTestServer.Key);
        var program = Directory.CreateDirectory(Path.Combine(server.Installed, "shipped")).FullName;
        Assert.False(patches.AreOlderThan(program));
        Publish(day: 2);
        Assert.False(patches.AreOlderThan(program));

        File.Copy(Path.Combine(server.Published, PatchFileList.FileName), Path.Combine(program, PatchFileList.FileName));
        foreach (var (day, isOlder) in new[] { (1, true), (2, false), (3, false) })
        {
            Publish(day);
            Assert.Equal(isOlder, patches.AreOlderThan(program));
        }

        void Publish(int day) => this.Publish(
            Made(new(2026, 1, 1)), Made(new(2026, 2, day)));

        static PatcherItem Made(DateTime time) =>
            new() { FileName = $"{time:dd MM}", ZipName = "any", FileSize = 1, ZipSize = 1, LastWriteTime = time };
    }

    void Publish(params PatcherItem[] items) =>
        File.WriteAllBytes(
            Path.Combine(server.Published, PatchFileList.FileName), PatchFileList.Write(items, PatchTestServer.Key));

    /// <summary>Creates a patch file that isn't compressed.</summary>
    /// <param name="text">The content, or null if the listed file is missing.</param>
    PatcherItem Plain(string name, string? text)
    {
        var folder = $"{++published}";
        var path = Path.Combine(server.Published, folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (text is not null)
            File.WriteAllText(path, text);
        var mark = FileFingerprint.Of(Encoding.UTF8.GetBytes(text ?? "?"));
        return new()
        {
            Relative = folder,
            FileName = name,
            ZipName = name,
            FileSize = mark.Length,
            ZipSize = 100,
            CRC = mark.Crc,
        };
    }

    [Theory]
    [InlineData(OsType.OSX, "OSX")]
    [InlineData(OsType.Linux, "Linux")]
    [InlineData(OsType.None, null)]
    public void PatchFolderName_DependsOnOperatingSystem(OsType system, string? folder) =>
        Assert.Equal(folder, AssetBundleUtility.GetPlatformForAssetBundles(system));

    [Fact]
    public void InvalidPatchListRow_IsRejected()
    {
        var hash = new string('0', 32);
        Assert.Equal(0xFFu, PatcherItem.Parse($",a,a,1,1,0,255,{hash}")!.CRC);
        Assert.False(PatcherItem.Parse($",a,a,1,1,0,{hash}")!.HasCRC);
        Assert.Null(PatcherItem.Parse(",a,a,1,1,0"));
        Assert.Null(PatcherItem.Parse($",a,a,1,1,0,1,{hash},"));
        Assert.Throws<InvalidDataException>(
            () => PatchFileList.Read(Encoding.UTF8.GetBytes("no list at all"), PatchTestServer.Key));
    }
}
