using Engine;
using Microsoft.Extensions.Time.Testing;
using Server;

/// <summary>
/// Games on one set of servers, stepped side by side: time goes on for all of them, and only when no message is on its way, so
/// that the same steps always have the same outcome.
/// </summary>
public sealed class Company : IDisposable
{
    readonly List<OnlinePlayer> players = [];
    readonly LocalServersOptions options;
    readonly Action<bool>? saving;

    /// <param name="saving">Called when the servers begin to save a change, and when they are done.</param>
    public Company(FakeTimeProvider clock, LocalServersOptions options, Action<bool>? saving = null)
    {
        (Clock, this.options, this.saving) = (clock, options, saving);
        Servers = new(options, saving);
    }

    public FakeTimeProvider Clock { get; }

    public LocalServers Servers { get; private set; }

    /// <summary>The servers have gone, and nobody has started them again.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>Seconds on the clock that all share.</summary>
    public double Now => Clock.GetUtcNow().ToUnixTimeMilliseconds() / 1000.0;

    /// <summary>One frame for everybody who is awake.</summary>
    public void Step(float time)
    {
        Settle(); // what the games have said reaches the servers in their old time
        Clock.Advance(TimeSpan.FromSeconds(time));
        Settle(); // and what they say in the new one is there before the games go on
        foreach (var player in players)
            player.Live(time);
    }

    /// <summary>Whoever has the servers closes their game.</summary>
    public void CloseServers()
    {
        Servers.Dispose();
        IsClosed = true;
    }

    /// <summary>They start again, with the same accounts and at another address.</summary>
    public void ReopenServers()
    {
        Servers = new(options, saving);
        IsClosed = false;
    }

    public void Dispose()
    {
        foreach (var player in players.ToArray())
            player.Dispose();
        if (!IsClosed)
            CloseServers();
    }

    internal void Welcome(OnlinePlayer player) => players.Add(player);

    internal void SeeOff(OnlinePlayer player) => players.Remove(player);

    void Settle()
    {
        if (IsClosed)
            return;
        App[] awake = [.. players.Where(static player => !player.IsAway).Select(static player => player.App)];
        ServerLines.Settle(awake, Servers);
        if (awake.Length > 1)
            ServerLines.Settle(awake, Servers); // what the last one has said to the first
    }
}
