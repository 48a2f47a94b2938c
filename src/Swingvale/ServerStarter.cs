using Server;

/// <summary>Starts the game's own servers on a background thread. If that fails, the game can try again.</summary>
sealed class ServerStarter : IDisposable
{
    readonly string? ownContent;
    LocalServersOptions options;
    PublishedPatches? patches;
    Task<LocalServers> starting;
    bool isOpen;

    /// <param name="patches">The patches that the servers use and offer for download, or null.</param>
    /// <param name="isSmall">Whether this is a small build, whose servers can't run without patches.</param>
    public ServerStarter(LocalServersOptions options, PublishedPatches? patches, bool isSmall)
    {
        (this.options, this.patches, ownContent) = (options, patches, isSmall ? null : options.ContentFolder);
        starting = Start();
    }

    /// <summary>The folder to use in place of damaged patches, or null if the game can't run without the patches.</summary>
    string? FallbackFolder => ownContent is null && ResourceManager.Instance.Assetbundles.Count < BundleNames.Names.Count
        ? null
        : patches!.LastValidFolder ?? ownContent;

    /// <summary>
    /// Waits until the servers have started, and returns the address that the game contacts first. Throws a
    /// <see cref="DamagedPatchException"/> if the patches are damaged. The next call then starts the servers with the files in
    /// <see cref="FallbackFolder"/>, or tries the patches again if that is null.
    /// </summary>
    public string WaitForAddress()
    {
        if (starting.IsFaulted)
            starting = Start();
        try
        {
            // Block the thread instead of using await, which could continue on another thread.
            var address = starting.GetAwaiter().GetResult().GateAddress;
            if (isOpen && patches is { HasChanged: true })
                GameConfig.SetResources(ResourceMode.Resources);
            isOpen = true;
            return address;
        }
        catch (DamagedPatchException) when (FallbackFolder is { } content)
        {
            options = options with { ContentFolder = content };
            patches = null;
            GameConfig.SetResources(ResourceMode.Resources);
            throw;
        }
    }

    /// <summary>
    /// Creates a new login ID for the player's account, or returns null if there is no account. Call this only after
    /// <see cref="WaitForAddress"/>, when the servers are running.
    /// </summary>
    public string? ReplaceLostPass() => starting.Result.ReplaceLostPass();

    public void Dispose()
    {
        if (Task.WhenAny(starting).GetAwaiter().GetResult().IsCompletedSuccessfully)
            starting.Result.Dispose();
    }

    Task<LocalServers> Start()
    {
        var (options, patches) = (this.options, this.patches);
        return Task.Run(() =>
        {
            var servers = new LocalServers(
                patches is null
                    ? options
                    : options with { ContentFolder = patches.Open(), PatchFolder = patches.Folder });
            Console.WriteLine($"A second player can join with --gate {servers.GateAddress}");
            return servers;
        });
    }
}
