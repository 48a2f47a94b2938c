using Server;

/// <summary>Starts the game's own servers on a background thread, and starts them again after a failure.</summary>
sealed class ServerStarter : IDisposable
{
    readonly string? ownContent;
    LocalServersOptions options;
    PublishedPatches? patches;
    Task<LocalServers> starting;
    bool isOpen;

    /// <param name="patches">The patches that the servers use and offer for download.</param>
    /// <param name="isSmall">Whether the files that came with the program aren't enough to run the servers.</param>
    public ServerStarter(LocalServersOptions options, PublishedPatches? patches, bool isSmall)
    {
        (this.options, this.patches, ownContent) = (options, patches, isSmall ? null : options.ContentFolder);
        starting = Start();
    }

    /// <summary>The folder with game files to use if the patches are damaged, or null if there is none.</summary>
    string? FallbackFolder => ownContent is null && ResourceManager.Instance.Assetbundles.Count < BundleNames.Names.Count
        ? null
        : patches!.LastValidFolder ?? ownContent;

    /// <summary>Waits until the servers have started.</summary>
    /// <returns>The address that the game contacts first.</returns>
    /// <exception cref="DamagedPatchException">
    /// The patches are damaged. The next call starts the servers without these patches, if possible.
    /// </exception>
    public string WaitForAddress()
    {
        if (starting.IsFaulted)
            starting = Start();
        try
        {
            var address = starting.GetAwaiter().GetResult().GateAddress; // await could continue on another thread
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

    /// <summary>Creates a new login secret for the player's account. Call this only after <see cref="WaitForAddress"/>.</summary>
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
