using System.IO.Compression;
using System.Text;
using G.Network;
using Swingvale;

public sealed class PatchTests : IDisposable
{
    readonly PatchTestServer ground = new();
    int published;

    public void Dispose() => ground.Dispose();

    [Fact]
    public void Patch_DownloadsOnlyMissingOrOutdatedFiles()
    {
        ground.Publish(("Data/Table/A.bytes", "old"), ("Sound/FX/Click.ogg", "click"));
        var asked = -1L;

        Assert.Equal("10", ground.Patch((bytes, begin) =>
        {
            asked = bytes;
            begin();
        }));
        Assert.Equal(Directory.GetFiles(ground.Published, "*.zip").Sum(file => new FileInfo(file).Length), asked);
        Assert.Equal("0", ground.Patch());
        Assert.Equal("old", ground.Read("Data/Table/A.bytes"));

        ground.Publish(("Data/Table/A.bytes", "new"), ("Sound/FX/Click.ogg", "click"));
        AssetBundles.Unload();
        Assert.Equal("2", ground.Patch()); // the tables and the list of bundles
        Assert.Equal("new", ground.Read("Data/Table/A.bytes"));
        Assert.Equal("click", ground.Read("Sound/FX/Click.ogg"));
    }

    /// <summary>Some bytes of an archive, such as its dates, can change without damage.</summary>
    [Fact]
    public void DamagedPatch_NeverMixesOldAndNewFiles()
    {
        const int places = 20;
        Publish("old");
        ground.Patch();
        var old = Directory.GetFiles(ground.Installed).ToDictionary(file => file, File.ReadAllBytes);
        Publish("new");
        foreach (var name in new[] { PatchList.FileName, "Basic.zip", "table.zip", "audio.zip" })
        {
            var file = Path.Combine(ground.Published, name);
            var sound = File.ReadAllBytes(file);
            var refused = 0;
            for (var place = 0; place < places; place++)
            {
                var damaged = (byte[])sound.Clone();
                damaged[(sound.Length - 1) * place / (places - 1)] ^= 0x10;
                File.WriteAllBytes(file, damaged);
                var isTold = ground.Patch().Contains(": ");
                var version = ground.Read("Data/Table/A.bytes");
                Assert.Equal((isTold ? "old" : "new", version), (version, ground.Read("Sound/Song.ogg")));
                refused += isTold ? 1 : 0;
                AssetBundles.Unload();
                foreach (var (path, bytes) in old)
                    File.WriteAllBytes(path, bytes);
            }
            File.WriteAllBytes(file, sound);
            Assert.InRange(refused, places / 4, places);
        }
        Assert.Equal("3", ground.Patch());
        Assert.Equal("new", ground.Read("Sound/Song.ogg"));

        void Publish(string text) => ground.Publish(("Data/Table/A.bytes", text), ("Sound/Song.ogg", text));
    }

    [Fact]
    public void MaliciousPatch_CannotLeaveFolderOrExceedSize()
    {
        var bomb = new byte[1_000_000];
        using (var zip = ZipFile.Open(Path.Combine(ground.Published, "bomb.zip"), ZipArchiveMode.Create))
        using (var entry = zip.CreateEntry("bomb").Open())
            entry.Write(bomb);
        File.WriteAllText(Path.Combine(ground.Published, "evil"), "evil");
        PatcherItem evil(string name, string zip, long size) =>
            new() { FileName = name, ZipName = zip, FileSize = size, ZipSize = 5000 };
        Publish(
            evil("../evil", "evil", 4), evil("/tmp/evil", "evil", 4), evil("a/../../evil", "evil", 4),
            evil("evil", "../evil", 4));
        Assert.Equal("0", ground.Patch());

        Publish(evil("bomb", "bomb.zip", 100));
        Assert.StartsWith("bomb: ", ground.Patch());
        Assert.Empty(Directory.GetFiles(ground.Installed, "*", SearchOption.AllDirectories));
    }

    /// <summary>The patch contains a file that imitates the game's own marker for completed downloads.</summary>
    [Theory]
    [InlineData("All.here")]
    [InlineData("Coming/All.here")]
    [InlineData("Files/All.here")]
    public void PatchedMarkerFile_CannotMoveOtherFiles(string note)
    {
        Publish(Plain("outside", "evil"));
        Assert.Equal("1", ground.Patch());

        Publish(Plain("outside", "evil"), Plain(note, "../outside\n../../outside"), Plain("missing", null));
        Assert.StartsWith("missing: ", ground.Patch());
        Publish(Plain("outside", "evil"));
        Assert.Equal("0", ground.Patch());
        Assert.Equal(["outside"], Directory.GetFiles(ground.Installed).Select(Path.GetFileName));
        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(ground.Installed)!));
    }

    [Fact]
    public void PatchFile_CanReplaceFolderOfSameName()
    {
        foreach (var name in new[] { "Coming", "Coming/table", "Coming" })
        {
            Publish(Plain(name, name), Plain(name, "the same again"));
            Assert.Equal("1", ground.Patch());
            Assert.Equal("0", ground.Patch());
        }
    }

    [Fact]
    public void InterruptedDownload_ResumesWhereItStopped()
    {
        ground.Publish(("Sound/Song.ogg", string.Concat(Enumerable.Range(0, 200_000).Select(i => $"{i * 7919L % 104729}"))));
        var whole = File.ReadAllBytes(Path.Combine(ground.Published, "audio.zip"));
        var list = PatchList.Read(
            File.ReadAllBytes(Path.Combine(ground.Published, PatchList.FileName)), PatchTestServer.Key);
        var part = new PatchFolder(ground.Installed).GetDownloadPath(list.Find(item => item.FileName == "audio")!) + ".part";
        File.WriteAllBytes(part, whole[..(whole.Length - 10)]);
        var first = long.MaxValue;
        ground.Patcher.Progressed += (name, there, _, _, _) => first = name == "audio" ? Math.Min(first, there) : first;
        var (asked, least) = (0L, long.MaxValue);
        ground.Patcher.TotalProgressed += (there, _, _, _) => least = Math.Min(least, there);

        Assert.Equal("10", ground.Patch((bytes, begin) =>
        {
            asked = bytes;
            begin();
        }));
        Assert.Equal(whole.Length, first);
        Assert.Equal(list.Sum(item => item.ZipSize) - (whole.Length - 10), asked); // only the remaining bytes
        Assert.InRange(least, whole.Length - 10, long.MaxValue);

        File.WriteAllBytes(part, whole); // a complete download, but of another version
        File.AppendAllText(part, "x");
        File.Delete(Path.Combine(ground.Installed, "audio"));
        Assert.Equal("1", ground.Patch());

        first = long.MaxValue;
        File.WriteAllBytes(Path.ChangeExtension(part, null), whole); // complete, but not unpacked
        File.Delete(Path.Combine(ground.Installed, "audio"));
        Assert.Equal("1", ground.Patch());
        Assert.Equal(long.MaxValue, first);
    }

    /// <summary>Retrying wouldn't help, and the patch isn't damaged.</summary>
    [Fact]
    public void FullDisk_IsDistinguishedFromOtherErrors()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "This test needs /dev/full, which only exists on Linux.");
        const string full = "/dev/full";
        ground.Publish(("Data/Table/A.bytes", "new"));
        _ = new PatchFolder(ground.Installed);
        var waiting = Directory.CreateDirectory(Path.Combine(ground.Installed + ".coming", "Files")).FullName;
        File.CreateSymbolicLink(Path.Combine(waiting, "table"), full);
        Assert.StartsWith(": ", ground.Patch());
        Assert.True(ground.Patcher.IsDiskFull);
        Assert.Equal("10", ground.Patch());
        Assert.Equal("new", ground.Read("Data/Table/A.bytes"));

        var error = Assert.ThrowsAny<IOException>(() => File.WriteAllText(full, "x"));
        Assert.True(StorageException.IsCauseOf(new AggregateException(new InvalidDataException(), error)));
        Assert.False(StorageException.IsCauseOf(new IOException("silent")));
    }

    [Fact]
    public void FreshInstall_UsesExpansionFileAndDownloadsRest()
    {
        ground.Publish(("Data/Table/A.bytes", "given"), ("Sound/Song.ogg", "song"));
        ground.Patch();
        var given = Directory.GetFiles(ground.Installed).Select(file => (Path.GetFileName(file), File.ReadAllBytes(file)))
            .ToArray();
        Directory.Delete(ground.Installed, recursive: true);
        var expansion = Tamrik.BGWebClient.GetOBBFilePath(-1);
        Directory.CreateDirectory(Path.GetDirectoryName(expansion)!);
        using (var pack = File.Create(expansion))
            PackFile.Write(pack, given);
        ground.Publish(("Data/Table/A.bytes", "newer"), ("Sound/Song.ogg", "song"));
        var (asked, shown, complete) = (0L, 0L, new List<string>());
        ground.Patcher.TotalProgressed += (_, total, _, _) => shown = total;
        ground.Patcher.FileCompleted += (name, _, _) => complete.Add(name);

        Assert.Equal("10", ground.Patch((bytes, begin) =>
        {
            asked = bytes;
            begin();
        }));
        Assert.True(ground.Patcher.OBBPrepatched);
        Assert.Equal((asked, 10), (shown, complete.Distinct().Count()));
        Assert.Equal(
            new[] { "table.zip", "Basic.zip" }.Sum(name => new FileInfo(Path.Combine(ground.Published, name)).Length), asked);
        Assert.Equal("newer", ground.Read("Data/Table/A.bytes"));
        Assert.Equal("0", ground.Patch());
        Assert.False(ground.Patcher.OBBPrepatched);
    }

    [Fact]
    public void Servers_UsePatchesOnceComplete()
    {
        var patches = new PublishedPatches(ground.PatchFolder, Path.Combine(ground.Installed, "servers"), PatchTestServer.Key);
        Assert.Throws<DamagedPatchException>(Open);
        Assert.Null(patches.LastValidFolder);
        ground.Publish(("Data/Table/A.bytes", "old"), ("Model/Park/A.json", "fence"), ("Sound/Song.ogg", "song"));
        Assert.Equal("old", TableIn(Open()));
        Assert.True(File.Exists(Path.Combine(Open(), "Model/Park/A.json"))); // otherwise valid home runs would be rejected

        ground.Publish(("Data/Table/A.bytes", "new"), ("Sound/Song.ogg", "another song"));
        var song = Path.Combine(ground.Published, "audio.zip");
        var sound = File.ReadAllBytes(song);
        File.WriteAllBytes(song, sound[..^1]);
        Assert.Throws<DamagedPatchException>(Open);
        Assert.Equal("old", TableIn(patches.LastValidFolder!));

        File.WriteAllBytes(song, sound);
        Assert.Equal("new", TableIn(Open()));
        Assert.Equal("new", TableIn(patches.LastValidFolder!));

        // A power failure can damage the unpacked files.
        File.WriteAllText(Path.Combine(Open(), "Data/Table/A.bytes"), "\0\0\0");
        Assert.Null(patches.LastValidFolder);
        Assert.Equal("new", TableIn(Open()));

        // Patches that are added later are used at the next start.
        Assert.False(patches.HasChanged);
        ground.Publish(("Data/Table/A.bytes", "newer"));
        Assert.True(patches.HasChanged);
        Directory.Delete(ground.Published, recursive: true);
        Assert.True(patches.HasChanged);

        string Open() => patches.Open();

        static string TableIn(string content) => File.ReadAllText(Path.Combine(content, "Data/Table/A.bytes"));
    }

    /// <summary>Old patches lack some texts and tables. Identical files that were packed on another day are accepted.</summary>
    [Fact]
    public void SmallGame_RejectsPatchesOfOlderVersion()
    {
        var begun = Directory.CreateDirectory(Path.Combine(ground.Installed, "begun")).FullName;
        var patches = new PublishedPatches(
            ground.PatchFolder, Path.Combine(ground.Installed, "servers"), PatchTestServer.Key, begun);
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
            ground.Publish(("Data/Table/A.bytes", text));
            var made = Path.Combine(ground.Installed, $"made {++published}");
            Directory.Move(ground.Published, made);
            return made;
        }

        void BeginWith(string made) => File.Copy(
            Path.Combine(made, PatchList.FileName), Path.Combine(begun, PatchList.FileName), overwrite: true);

        void Lay(string made)
        {
            if (Directory.Exists(ground.Published))
                Directory.Delete(ground.Published, recursive: true);
            Directory.Move(made, ground.Published);
        }
    }

    /// <summary>Outdated patches would replace newer files of the program.</summary>
    [Fact]
    public void OutdatedPatches_AreDetectedByTheirDates()
    {
        var patches = new PublishedPatches(ground.PatchFolder, ground.Installed, PatchTestServer.Key);
        var program = Directory.CreateDirectory(Path.Combine(ground.Installed, "shipped")).FullName;
        Assert.False(patches.AreOlderThan(program)); // there are no patches
        Publish(day: 2);
        Assert.False(patches.AreOlderThan(program)); // an old program without a list

        File.Copy(Path.Combine(ground.Published, PatchList.FileName), Path.Combine(program, PatchList.FileName));
        foreach (var (day, isOlder) in new[] { (1, true), (2, false), (3, false) })
        {
            Publish(day);
            Assert.Equal(isOlder, patches.AreOlderThan(program));
        }

        void Publish(int day) => this.Publish(
            Made(new(2026, 1, 1)), Made(new(2026, 2, day))); // only the newest file counts

        static PatcherItem Made(DateTime time) =>
            new() { FileName = $"{time:dd MM}", ZipName = "any", FileSize = 1, ZipSize = 1, LastWriteTime = time };
    }

    void Publish(params PatcherItem[] items) =>
        File.WriteAllBytes(Path.Combine(ground.Published, PatchList.FileName), PatchList.Write(items, PatchTestServer.Key));

    /// <summary>Creates a patch file that isn't compressed.</summary>
    /// <param name="text">The content, or null if the listed file is missing.</param>
    PatcherItem Plain(string name, string? text)
    {
        var folder = $"{++published}";
        var path = Path.Combine(ground.Published, folder, name);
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
    public void PlatformPatches_HaveTheirOwnFolder(OsType system, string? folder) =>
        Assert.Equal(folder, AssetBundleUtility.GetPlatformForAssetBundles(system));

    [Fact]
    public void InvalidPatchListRow_IsRejected()
    {
        var hash = new string('0', 32);
        Assert.Equal(0xFFu, PatcherItem.Parse($",a,a,1,1,0,255,{hash}")!.CRC);
        Assert.False(PatcherItem.Parse($",a,a,1,1,0,{hash}")!.HasCRC);
        Assert.Null(PatcherItem.Parse(",a,a,1,1,0"));
        Assert.Null(PatcherItem.Parse($",a,a,1,1,0,1,{hash},"));
        Assert.Throws<InvalidDataException>(() => PatchList.Read(Encoding.UTF8.GetBytes("no list at all"), PatchTestServer.Key));
    }
}
