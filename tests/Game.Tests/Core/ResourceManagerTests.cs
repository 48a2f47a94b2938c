using System.Text;
using Engine;

public class ResourceManagerTests
{
    [Fact]
    public void BundlesComeBeforeWhatShipsWithTheGame()
    {
        var resources = new ResourceManager(new Files(("Data/a", "old"), ("Data/b", "kept")));
        using var app = new App(new Surroundings { Assets = resources });
        Assert.Equal("old", Text("Data/a"));

        var bundle = new Files(("Data/a", "new"), ("Data/c", "added"));
        ResourceManager.Instance.Assetbundles = new Dictionary<string, IAssetSource> { ["table"] = bundle };

        Assert.Equal(["new", "kept", "added", null], new[] { "Data/a", "Data/b", "Data/c", "Data/d" }.Select(Text));
        Assert.Equal(["Data/a", "Data/b", "Data/c"], resources.Names.Order());
        Assert.Equal("old", Encoding.UTF8.GetString(resources.LoadInternalResource("Data/a")!));

        string? Text(string path) => app.Assets.FindBytes(path) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;
    }

    sealed class Files(params (string Path, string Text)[] files) : IAssetSource
    {
        public IEnumerable<string> Names => files.Select(file => file.Path);
        public bool Has(string path) => Names.Contains(path);
        public byte[]? Read(string path) =>
            files.FirstOrDefault(file => file.Path == path).Text is { } text ? Encoding.UTF8.GetBytes(text) : null;
    }
}
