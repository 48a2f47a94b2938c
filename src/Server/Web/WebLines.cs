using Microsoft.AspNetCore.Connections;

namespace Server;

/// <summary>
/// Connections to the web server. Each takes a handle, of which the process has a limited number, so strangers get few: the
/// oldest makes way for a new one. Whoever has asked under the secret address is no stranger.
/// </summary>
sealed class WebLines
{
    /// <summary>Everybody is one until their first question is read: this many may well come at the same moment.</summary>
    const int MostStrangers = 220;

    readonly Lock gate = new();
    readonly List<ConnectionContext> strangers = [];

    /// <summary>Stands in every connection's way.</summary>
    public async Task Attend(ConnectionContext line, ConnectionDelegate next)
    {
        ConnectionContext? oldest = null;
        lock (gate)
        {
            strangers.Add(line);
            if (strangers.Count > MostStrangers)
            {
                oldest = strangers[0];
                strangers.RemoveAt(0);
            }
        }
        oldest?.Abort();
        try
        {
            await next(line);
        }
        finally
        {
            Forget(line.ConnectionId);
        }
    }

    /// <summary>No stranger, or gone.</summary>
    public void Forget(string id)
    {
        lock (gate)
            strangers.RemoveAll(line => line.ConnectionId == id);
    }
}
