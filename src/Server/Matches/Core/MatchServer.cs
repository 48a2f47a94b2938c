using System.Net.Sockets;
using G.Network;
using G.Util;
using Microsoft.Extensions.Logging;
using Swingvale;

namespace Server;

/// <summary>
/// The base class of all match servers. It authenticates players whom the lobby has invited, reads and writes their messages, and
/// closes dead connections. The game rules are in the derived classes.
/// </summary>
public abstract class MatchServer<TProtocol> : IMatchServer where TProtocol : class, IMessage
{
    static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(20);
    static readonly TimeSpan sweepPeriod = TimeSpan.FromSeconds(1);

    /// <summary>Maximum time from connecting to a valid login message.</summary>
    static readonly TimeSpan loginTime = TimeSpan.FromSeconds(5);

    /// <summary>Maximum time for which a login to the lobby waits until this server has saved the player's results.</summary>
    static readonly TimeSpan savingTimeout = TimeSpan.FromSeconds(2);

    /// <summary>Maximum time to wait on shutdown until the players' last messages have been read.</summary>
    static readonly TimeSpan closingTimeout = TimeSpan.FromSeconds(1);

    /// <summary>Minimum time between two log entries about rejected connections, because rejected clients keep trying.</summary>
    static readonly TimeSpan logInterval = TimeSpan.FromMinutes(1);

    readonly Lock gate = new();
    readonly HashSet<ClientConnection> clients = [];
    readonly LoginKeyStore loginKeys = new(static bytes => MessageSerializer.Deserialize<TProtocol?>(bytes));
    readonly SocketConnectionListener listener;
    readonly NetworkSettings network;
    bool hasReportedFull;
    int invalidCount;
    Exception? lastError;

    protected MatchServer(MatchServerOptions content)
    {
        (Services, network) = (new(content, gate), content.NetworkSettings);
        listener = new(network.Address, port: 0, Accept);
        lock (gate)
            Services.Scheduler.StartCoroutine(Sweep());
    }

    protected MatchServices Services { get; }

    /// <summary>Whether all account requests have been handled. Tests check this before they advance the clock.</summary>
    internal bool IsIdle
    {
        get
        {
            lock (gate)
                return Services.AccountQueue.IsIdle;
        }
    }

    public MatchConnectionDetails IssueLogin(long suid)
    {
        lock (gate)
            return new(network.Host, listener.EndPoint.Port, loginKeys.IssueKey(suid, Services.Scheduler.Now));
    }

    public void SettleAbandoned(long suid)
    {
        Task saved;
        lock (gate)
        {
            var isSaving = AbandonLostSeats(suid);
            isSaving |= Services.RetrySaving();
            saved = isSaving ? Services.AccountQueue.LastRequest : Task.CompletedTask;
        }
        saved.Wait(savingTimeout);
    }

    public bool HasNoMessagesInTransit(SocketFrameConnection player)
    {
        lock (gate)
        {
            if (!Services.AccountQueue.IsIdle)
                return false;
            var client = FindConnection(player);
            if (client is null || player.IsClosed)
                return client is null && player.IsClosed;
            return client.Connection.FramesRead == player.FramesSent && client.Connection.FramesSent == player.FramesRead;
        }
    }

    /// <summary>Returns whether the server has read a player's messages or the connection is closed. Used by tests.</summary>
    internal bool HasReceivedAll(SocketFrameConnection player)
    {
        lock (gate)
            return player.IsClosed || FindConnection(player)?.Connection.FramesRead == player.FramesSent;
    }

    public bool IsConnectedTo(SocketFrameConnection player) => listener.EndPoint.Equals(player.RemoteEndPoint);

    public void Dispose()
    {
        listener.Dispose();
        SpinWait.SpinUntil(HasHandledAll, closingTimeout);
        lock (gate)
        {
            SettleAll();
            Services.RetrySaving();
        }
        Services.AccountQueue.Close();
        lock (gate)
        {
            foreach (var client in clients)
                client.Disconnect();
            clients.Clear();
            Services.Dispose();
        }
        GC.SuppressFinalize(this);
    }

    /// <summary>Handles a player's message. <paramref name="client"/> is the sender, even if the message names another.</summary>
    protected abstract void Answer(ClientConnection client, TProtocol message);

    /// <summary>Called when a connection has ended. The player may reconnect with a new one.</summary>
    protected abstract void OnDisconnected(ClientConnection client);

    /// <summary>Removes a disconnected player from their matches for good. Returns false if there were no such matches.</summary>
    protected virtual bool AbandonLostSeats(long suid) => false;

    /// <summary>Called when the server closes. Ends all matches, and saves their results or refunds the entrance fees.</summary>
    protected abstract void SettleAll();

    /// <summary>Returns whether a player is still connected. Check this after account requests, which take time.</summary>
    protected bool IsConnected(ClientConnection client) => clients.Contains(client);

    /// <summary>Closes the player's other connections, because an account can only have one connection to this server.</summary>
    protected void DisconnectOthers(ClientConnection current)
    {
        foreach (var other in clients.Where(client => client != current && client.Suid == current.Suid).ToList())
            Disconnect(other);
    }

    protected void Refuse(ClientConnection client, Result reason)
    {
        client.IsEntering = false;
        var error = MessageFactory.Of<TProtocol>().Create<IError>();
        error.Result = reason;
        client.Send(error, KeyIndex.Common);
    }

    bool HasHandledAll()
    {
        lock (gate)
            return !clients.Any(static client => client.Connection.HasUnreadData);
    }

    ClientConnection? FindConnection(SocketFrameConnection player) =>
        clients.FirstOrDefault(client => Equals(client.Connection.RemoteEndPoint, player.LocalEndPoint));

    void Accept(Socket socket)
    {
        var now = Services.Scheduler.Now;
        var client = new ClientConnection(
            socket, HandleData, static message => MessageSerializer.Serialize((TProtocol)message), Services.Log)
        {
            ConnectedAt = now,
        };
        lock (gate)
        {
            if (clients.Count >= network.MaxConnections)
            {
                if (clients.Where(known => !known.IsAuthenticated).MinBy(known => known.ConnectedAt) is not { } oldest)
                {
                    Reject(client);
                    return;
                }
                // Make room by disconnecting the oldest client that hasn't logged in. Players who have logged in stay connected.
                Disconnect(oldest);
            }
            clients.Add(client);
        }
        client.Start();
    }

    void Reject(ClientConnection client)
    {
        client.Disconnect();
        if (hasReportedFull)
            return;
        hasReportedFull = true;
        Services.Log.LogWarning(
            "The limit of {MaxConnections} connections is reached. New players are rejected.", network.MaxConnections);
        Services.Scheduler.After(logInterval, () => hasReportedFull = false);
    }

    /// <summary>Handles new data from a connection, or its end.</summary>
    void HandleData(ClientConnection client)
    {
        lock (gate)
        {
            if (!clients.Contains(client))
                return;
            client.MarkActive(Services.Scheduler.Now);
            var isOver = client.Connection.IsClosed;
            try
            {
                isOver |= !client.Process((body, key) => Handle(client, body, key));
            }
            catch (Exception e)
            {
                (invalidCount, lastError) = (invalidCount + 1, e);
                isOver = true;
            }
            if (isOver)
                Disconnect(client);
        }
    }

    void Disconnect(ClientConnection client)
    {
        clients.Remove(client);
        client.Disconnect();
        try
        {
            OnDisconnected(client);
        }
        catch (Exception e)
        {
            Services.Log.LogError(e, "Handling the disconnection of player {PlayerId} failed.", client.PlayerId);
        }
    }

    bool Handle(ClientConnection client, ReadOnlyMemory<byte> body, KeyIndex key)
    {
        if (!client.IsWithinRateLimit(Services.Scheduler.Now))
            return false;
        if (key == KeyIndex.Common && !client.IsAuthenticated)
        {
            if (loginKeys.FindSender(body) is not { } known)
                return false;
            client.Authenticate(known.Suid, known.Key);
            // Retry refunds that couldn't be saved, because the player may need the money for the next entrance fee.
            Services.RetrySaving();
            body = known.Key.Decrypt(body.ToArray());
        }
        if (MessageSerializer.Deserialize<TProtocol?>(body) is not { } message)
            return false;
        if (message is IKeepAliveMessage)
            return true;
        if (!client.IsAuthenticated || key == KeyIndex.None)
            return false; // all messages except keep-alive messages must be encrypted
        if (message is ILoginMessage login && login.Suid != client.Suid)
            return false; // the login key belongs to another player
        try
        {
            Answer(client, message);
        }
        catch (Exception e)
        {
            Services.Log.LogError(e, "Handling {Message} of player {PlayerId} failed.", message.GetType().Name, client.PlayerId);
        }
        return true;
    }

    /// <summary>Disconnects clients that send nothing. The system may not report a lost connection for a long time.</summary>
    IEnumerator<TimeSpan> Sweep()
    {
        while (true)
        {
            yield return sweepPeriod;
            var now = Services.Scheduler.Now;
            foreach (var client in clients.Where(IsGone).ToList())
                Disconnect(client);
            if (invalidCount > 0)
                Services.Log.LogWarning(lastError, "{Count} connections sent invalid messages.", invalidCount);
            invalidCount = 0;

            bool IsGone(ClientConnection client) =>
                now - client.LastMessageTime > longestSilence
                    || (!client.IsAuthenticated && now - client.ConnectedAt > loginTime);
        }
    }
}
