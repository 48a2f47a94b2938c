using System.Text;
using Engine;
using G.MessagePack;
using SwingvaleTable;

public class ResourceManagerTests
{
    [Fact]
    public void AssetBundle_ReplacesFilesShippedWithGame()
    {
        var resources = new ResourceManager(new InMemoryAssets(("Data/a", "old"), ("Data/b", "kept")));
        using var app = new App(new AppOptions { Assets = resources });
        Assert.Equal("old", Text("Data/a"));

        var bundle = new InMemoryAssets(("Data/a", "new"), ("Data/c", "added"));
        ResourceManager.Instance.Assetbundles = new Dictionary<string, IAssetSource> { ["table"] = bundle };

        Assert.Equal(["new", "kept", "added", null], new[] { "Data/a", "Data/b", "Data/c", "Data/d" }.Select(Text));
        Assert.Equal(["Data/a", "Data/b", "Data/c"], resources.Names.Order());
        Assert.Equal("old", Encoding.UTF8.GetString(resources.LoadInternalResource("Data/a")!));

        string? Text(string path) => app.Assets.FindBytes(path) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;
    }

    /// <summary>After an update of the program, old patches without the new texts can remain.</summary>
    [Fact]
    public void TextMissingInPatch_IsTakenFromShippedGame()
    {
        var shipped = GameFiles.Tables.SysMessageTable;
        var patched = new OrderedDictionary<int, SysMessage> { [(int)SysMessageType.Common_Notice] = new() { Message = "Hear" } };
        var bundle = new InMemoryAssets(
            (SysMessageTable.GetPath("EN") + TableFileReader.FileExtension, DataLoader.Save(
                patched, GameFiles.Settings.Keys.Tables)));
        using var game = new TestGame(
            new AppOptions
            {
                Assets = new ResourceManager(GameFiles.Assets)
                {
                    Assetbundles = new Dictionary<string, IAssetSource> { ["table"] = bundle },
                },
            },
            tables: null);
        Tables.LoadGameFiles();
        Assert.Equal("Hear", TextOf(SysMessageType.Common_Notice));
        Assert.Equal(shipped.GetText(SysMessageType.Shop_TillNext), TextOf(SysMessageType.Shop_TillNext));
    }

    sealed class InMemoryAssets(params (string Path, byte[] Bytes)[] files) : IAssetSource
    {
        public InMemoryAssets(params (string Path, string Text)[] files)
            : this(Array.ConvertAll(files, static file => (file.Path, Encoding.UTF8.GetBytes(file.Text))))
        {
        }

        public IEnumerable<string> Names => files.Select(file => file.Path);
        public bool Has(string path) => Names.Contains(path);
        public byte[]? Read(string path) => files.FirstOrDefault(file => file.Path == path).Bytes;
    }
}
