using Microsoft.AspNetCore.Connections;

namespace Server;

/// <summary>
/// Limits the number of open connections to the web server, because a process has a limited number of file handles. If there are
/// too many, the oldest one is closed. Connections that have sent a request to the gate server or the lobby server don't count.
/// </summary>
sealed class ConnectionLimiter
{
    /// <summary>
    /// Maximum number of open connections that haven't sent a request to the gate server or the lobby server. New connections
    /// haven't sent one yet, so this also limits how many clients can connect at the same moment.
    /// </summary>
    const int MaxUnverified = 220;

    readonly Lock gate = new();
    readonly List<ConnectionContext> unverified = [];

    /// <summary>Middleware that counts a new connection and closes the oldest counted one if there are too many.</summary>
    public async Task HandleConnection(ConnectionContext connection, ConnectionDelegate next)
    {
        ConnectionContext? oldest = null;
        lock (gate)
        {
            unverified.Add(connection);
            if (unverified.Count > MaxUnverified)
            {
                oldest = unverified[0];
                unverified.RemoveAt(0);
            }
        }
        oldest?.Abort();
        try
        {
            await next(connection);
        }
        finally
        {
            StopCounting(connection.ConnectionId);
        }
    }

    /// <summary>
    /// Stops counting a connection. Called when it has ended, or when a request to the gate or lobby server shows that it belongs
    /// to a game.
    /// </summary>
    public void StopCounting(string id)
    {
        lock (gate)
            unverified.RemoveAll(connection => connection.ConnectionId == id);
    }
}
