using Engine;
using Microsoft.Extensions.Time.Testing;
using Server;

/// <summary>Games that share servers and a clock, which only advances when no message is on its way.</summary>
public sealed class MultiplayerTestSession : IDisposable
{
    readonly List<OnlinePlayer> players = [];
    readonly LocalServersOptions options;
    readonly Action<bool>? saving;

    /// <param name="saving">Called when the servers start to save a change (true), and when they have finished (false).</param>
    public MultiplayerTestSession(FakeTimeProvider clock, LocalServersOptions options, Action<bool>? saving = null)
    {
        (Clock, this.options, this.saving) = (clock, options, saving);
        Servers = new(options, saving);
    }

    public FakeTimeProvider Clock { get; }

    public LocalServers Servers { get; private set; }

    public bool IsClosed { get; private set; }

    /// <summary>The time on the shared clock, in seconds.</summary>
    public double Now => Clock.GetUtcNow().ToUnixTimeMilliseconds() / 1000.0;

    /// <summary>Runs one frame of all games, except for those whose computer is asleep.</summary>
    public void Step(float time)
    {
        DeliverMessages(); // the servers get the games' messages before the time changes
        Clock.Advance(TimeSpan.FromSeconds(time));
        DeliverMessages(); // the games get the servers' messages before their next frame
        foreach (var player in players)
            player.StepGame(time);
    }

    /// <summary>Closes the servers, as when the player who runs them quits.</summary>
    public void CloseServers()
    {
        Servers.Dispose();
        IsClosed = true;
    }

    /// <summary>Starts the servers again, with the same accounts but at a new address.</summary>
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

    internal void Add(OnlinePlayer player) => players.Add(player);

    internal void Remove(OnlinePlayer player) => players.Remove(player);

    void DeliverMessages()
    {
        if (IsClosed)
            return;
        App[] awake = [.. players.Where(static player => !player.IsAsleep).Select(static player => player.App)];
        NetworkIdleWaiter.Settle(awake, Servers);
        if (awake.Length > 1)
            NetworkIdleWaiter.Settle(awake, Servers); // a game may have sent messages to games that were already checked
    }
}
