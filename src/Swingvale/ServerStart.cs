using Server;

/// <summary>Starts the servers on a thread of their own, and again if they failed.</summary>
sealed class ServerStart : IDisposable
{
    readonly string? whole;
    LocalServersOptions options;
    PublishedPatches? patches;
    Task<LocalServers> starting;
    bool isOpen;

    /// <param name="patches">What they hand out, and follow themselves.</param>
    /// <param name="isSmall">The files that came with the program aren't enough for them.</param>
    public ServerStart(LocalServersOptions options, PublishedPatches? patches, bool isSmall)
    {
        (this.options, this.patches, whole) = (options, patches, isSmall ? null : options.ContentFolder);
        starting = Start();
    }

    /// <summary>Their files. None for a small game that lacks some itself: nothing but a patch helps it.</summary>
    string? WithoutPatches => whole is null && ResourceManager.Instance.Assetbundles.Count < Bundles.Names.Count
        ? null
        : patches!.LastSound ?? whole;

    /// <returns>The address of their gate.</returns>
    /// <exception cref="DamagedPatchException">
    /// The next try does without the patches, or looks for them again where nothing else is there.
    /// </exception>
    public string Open()
    {
        if (starting.IsFaulted)
            starting = Start();
        try
        {
            var address = starting.GetAwaiter().GetResult().GateAddress; // no await: the window belongs to this thread
            if (isOpen && patches is { HaveChanged: true })
                GameConfig.SetResources(ResourceMode.Resources); // the next start loads them, for game and servers alike
            isOpen = true;
            return address;
        }
        catch (DamagedPatchException) when (WithoutPatches is { } content)
        {
            options = options with { ContentFolder = content };
            patches = null;
            GameConfig.SetResources(ResourceMode.Resources);
            throw;
        }
    }

    /// <summary>Once they are open.</summary>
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
            Console.WriteLine($"The servers' gate is {servers.GateAddress}"); // for a second player
            return servers;
        });
    }
}
