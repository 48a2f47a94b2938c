using Engine;
using G.Network;
using Server;
using Tamrik;

/// <summary>Waits until no message is on its way between games and servers, for tests that control the time.</summary>
public static class NetworkIdleWaiter
{
    const int TimeoutMilliseconds = 60_000;

    /// <summary>The connection to the server of the current match, or null.</summary>
    public static SocketFrameConnection? OfMatch =>
        MatchServerConnections.Instance.Clients
            .FirstOrDefault(static client => client.Connection is { IsClosed: false })?.Connection;

    public static void Settle(App app, LocalServers servers) => Settle([app], servers);

    public static void Settle(IReadOnlyList<App> games, LocalServers servers)
    {
        SpinWait.SpinUntil(() => CountPendingRequests(games) <= servers.DelayedResponses, TimeoutMilliseconds);
        foreach (var app in games)
        {
            app.Activate();
            SpinWait.SpinUntil(() => AreMatchesSettled(servers), TimeoutMilliseconds);
        }
    }

    static int CountPendingRequests(IReadOnlyList<App> games)
    {
        var count = 0;
        foreach (var app in games)
        {
            foreach (var root in app.Scenes.Roots)
            {
                if (root.Get<WebClient>() is { Client.IsInFlight: true })
                    count++;
            }
        }
        return count;
    }

    static bool AreMatchesSettled(LocalServers servers)
    {
        var isSettled = true;
        foreach (var client in MatchServerConnections.Instance.Clients)
        {
            client.Process();
            isSettled &= client.Connection is { IsClosed: false } connection
                ? servers.HasNoMessagesInTransit(connection)
                : client.State != TcpState.Connecting;
        }
        return isSettled;
    }
}
