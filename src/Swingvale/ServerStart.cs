using Server;

/// <summary>Starts the servers on a thread of their own, and again if they failed.</summary>
sealed class ServerStart : IDisposable
{
    readonly LocalServersOptions options;
    Task<LocalServers> starting;

    public ServerStart(LocalServersOptions options)
    {
        this.options = options;
        starting = Start();
    }

    /// <returns>The address of their gate.</returns>
    public string Open()
    {
        if (starting.IsFaulted)
            starting = Start();
        return starting.GetAwaiter().GetResult().GateAddress; // no await: the window belongs to this thread
    }

    public void Dispose()
    {
        if (Task.WhenAny(starting).GetAwaiter().GetResult().IsCompletedSuccessfully)
            starting.Result.Dispose();
    }

    Task<LocalServers> Start() => Task.Run(() =>
    {
        var servers = new LocalServers(options);
        Engine.Log.Info($"The servers' gate is {servers.GateAddress}");
        return servers;
    });
}
