using G.Network;
using Server;

/// <summary>For who steps the time by hand: whether messages are on their way between the game and its match servers.</summary>
public static class MatchLines
{
    public static bool AreSettled(LocalServers servers)
    {
        var isSettled = true;
        foreach (var client in Global.Instance.MatchClients)
        {
            client.Process();
            isSettled &= client.Connection is { Closed: false } connection
                ? servers.IsSettledWith(connection)
                : client.State != TcpState.Connecting;
        }
        return isSettled;
    }
}
