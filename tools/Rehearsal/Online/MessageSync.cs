using Engine;
using G.Network;
using Server;
using Tamrik;

/// <summary>Waits until no message is on its way between games and servers, for tests that control the time.</summary>
public static class MessageSync
{
    const int Patience = 60_000;

    /// <summary>The connection to the server of the current match, or null.</summary>
    public static FrameConnection? OfMatch =>
        MatchClients.Instance.Clients.FirstOrDefault(static client => client.Connection is { Closed: false })?.Connection;

    public static void Settle(App app, LocalServers servers) => Settle([app], servers);

    /// <param name="apps">All games that are connected to these servers.</param>
    public static void Settle(IReadOnlyList<App> apps, LocalServers servers)
    {
        SpinWait.SpinUntil(() => CountQuestions(apps) <= servers.HeldAnswers, Patience);
        foreach (var app in apps)
        {
            app.Activate();
            SpinWait.SpinUntil(() => AreMatchesSettled(servers), Patience);
        }
    }

    /// <summary>Returns the number of requests to the lobby that have no response yet.</summary>
    static int CountQuestions(IReadOnlyList<App> apps)
    {
        var count = 0;
        foreach (var app in apps)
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
        foreach (var client in MatchClients.Instance.Clients)
        {
            client.Process();
            isSettled &= client.Connection is { Closed: false } connection
                ? servers.IsSettledWith(connection)
                : client.State != TcpState.Connecting;
        }
        return isSettled;
    }
}
