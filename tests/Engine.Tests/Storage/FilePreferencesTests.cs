using Engine;

public sealed class FilePreferencesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    string Path => System.IO.Path.Combine(folder, "files", "settings.txt");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void SettingsChangedQuickly_AreAllSaved()
    {
        var store = new FilePreferences(Path);
        for (var i = 0; i <= 500; i++)
            store.Set("volume", i / 500f);
        store.Set("name", "a\tb\nc");
        store.Flush();

        var again = new FilePreferences(Path);
        Assert.Equal((1f, "a\tb\nc", 7), (again.GetFloat("volume"), again.GetText("name"), again.GetInt("name", 7)));
    }

    [Fact]
    public void SavedSettings_KeepTheirTypeAndPrecision()
    {
        const long ticks = 638_000_000_000_000_001;
        var store = new FilePreferences(Path);
        store.Set("ticks", ticks);
        store.Set("sound", false);
        store.Set("seen", new DateTime(ticks, DateTimeKind.Utc));
        store.Flush();

        var again = new FilePreferences(Path);
        Assert.Equal((ticks, false), (again.GetLong("ticks"), again.GetBool("sound", true)));
        Assert.Equal((ticks, DateTimeKind.Utc), (again.GetDateTime("seen").Ticks, again.GetDateTime("seen").Kind));
        Assert.Equal((7, true, default), (again.GetLong("sound", 7), again.GetBool("seen", true), again.GetDateTime("sound")));
    }

    /// <summary>The second flush must write the file, although no value has changed since the first flush failed.</summary>
    [Fact]
    public void FailedSave_IsRepeatedByTheNextFlush()
    {
        var store = new FilePreferences(Path);
        var inTheWay = System.IO.Path.GetDirectoryName(Path)!;
        File.WriteAllText(inTheWay, "");
        store.Set("language", 1);
        store.Flush();
        File.Delete(inTheWay);
        store.Flush();
        Assert.Equal(1, new FilePreferences(Path).GetInt("language"));
    }

    /// <summary>Some virus scanners lock a file after each write. A folder at the file's path simulates this.</summary>
    [Fact]
    public async Task TemporarilyLockedFile_IsSavedOnceItIsUnlocked()
    {
        var store = new FilePreferences(Path);
        var held = Directory.CreateDirectory(Path);
        var letGo = Task.Run(async () =>
        {
            await Task.Delay(300);
            held.Delete();
        });
        store.Set("pass", "x9==");
        store.Flush();
        await letGo;
        Assert.Equal("x9==", new FilePreferences(Path).GetText("pass"));
    }

    [Fact]
    public void HalfWrittenSettingsFile_IsIgnored()
    {
        var store = new FilePreferences(Path);
        store.Set("vibration", "False");
        store.Flush();
        File.WriteAllText(Path + ".new", "t\tvibr");

        Assert.Equal("False", new FilePreferences(Path).GetText("vibration"));
    }

    [Fact]
    public void DamagedSettingsFile_IsRestoredFromBackup()
    {
        var store = new FilePreferences(Path);
        store.Set("name", "Zoe");
        store.Set("age", 9);
        store.Set("pass", "x9==");
        store.Flush();
        foreach (var file in new[] { Path, Path + ".2" })
        {
            var bytes = File.ReadAllBytes(file);
            for (var place = 0; place < bytes.Length; place++)
            {
                Try([.. bytes[..place], (byte)(bytes[place] ^ 0x09), .. bytes[(place + 1)..]]);
                Try(bytes[..place]);
                Try([.. bytes[..place], .. new byte[bytes.Length - place]]);
            }

            void Try(byte[] damaged)
            {
                File.WriteAllBytes(file, damaged);
                var again = new FilePreferences(Path);
                Assert.Equal(("Zoe", 9, "x9=="), (again.GetText("name"), again.GetInt("age"), again.GetText("pass")));
                again.Flush();
                if (file == Path)
                    Assert.Equal(File.ReadAllLines(Path + ".2"), File.ReadAllLines(Path));
            }
        }
    }

    [Fact]
    public void SettingsInALockedFile_AreReadFromTheBackup()
    {
        var store = new FilePreferences(Path);
        store.Set("name", "Zoe");
        store.Flush();
        using var first = Hold(Path);
        using (Hold(Path + ".2"))
            Assert.Throws<UnauthorizedAccessException>(() => new FilePreferences(Path));
        store = new(Path);
        Assert.Equal("Zoe", store.GetText("name"));
        store.Flush();

        static FileStream Hold(string file) => new(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
    }

    [Fact]
    public void InvalidLinesInAnOldSettingsFile_AreSkipped()
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(Path)!);
        File.WriteAllText(Path, "i\tlanguage\televen\nbroken\ni\tage\t9\n");

        var store = new FilePreferences(Path);
        Assert.Equal((3, 9), (store.GetInt("language", 3), store.GetInt("age")));
        store.Flush();
        Assert.Equal(9, new FilePreferences(Path).GetInt("age"));
    }
}
