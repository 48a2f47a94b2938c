using Tamrik;

public sealed class FileDownloadTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Some servers always send the whole file, even if only a part is requested.</summary>
    [Fact]
    public async Task InterruptedDownload_IsCompletedCorrectly()
    {
        var path = Path.Combine(folder, "file");
        File.WriteAllText(path + ".part", "half of");
        using var server = new LocalWebServer();
        var request = server.Open().GetContextAsync();
        var fetching = BackgroundDownloader.Fetch(
            new(server.Address + "file"), path, maxBytes: 100, static (_, _) => { }, TestContext.Current.CancellationToken);
        (await request).Response.Close("half of it"u8.ToArray(), willBlock: true);
        await fetching;
        Assert.Equal("half of it", File.ReadAllText(path));
    }
}
