using Engine;

public sealed class FilePreferencesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    string Path => System.IO.Path.Combine(folder, "files", "settings.txt");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void ManyQuickChangesAllReachTheDisk()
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
    public void AHalfWrittenFileBesideTheGoodOneDoesNoHarm()
    {
        var store = new FilePreferences(Path);
        store.Set("vibration", "False");
        store.Flush();
        File.WriteAllText(Path + ".new", "t\tvibr");

        Assert.Equal("False", new FilePreferences(Path).GetText("vibration"));
    }

    [Fact]
    public void ADamagedFileIsPutAside()
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(Path)!);
        File.WriteAllText(Path, "i\tlanguage\televen\n");

        Assert.Equal(3, new FilePreferences(Path).GetInt("language", 3));
        Assert.True(File.Exists(Path + ".damaged"));
        Assert.False(File.Exists(Path));
    }
}
