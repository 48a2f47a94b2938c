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

    /// <summary>Maximum time between connecting and a valid login.</summary>
    static readonly TimeSpan loginTime = TimeSpan.FromSeconds(5);

    /// <summary>Maximum time that the login to the lobby waits until the results of abandoned matches are saved.</summary>
    static readonly TimeSpan bookingTime = TimeSpan.FromSeconds(2);

    /// <summary>
    /// Maximum time to wait for the last messages when the server closes. The local player's game disconnects just before.
    /// </summary>
    static readonly TimeSpan farewellTime = TimeSpan.FromSeconds(1);

    /// <summary>Minimum time between two log entries about rejected connections. Rejected clients keep trying.</summary>
    static readonly TimeSpan reportPause = TimeSpan.FromMinutes(1);

    readonly Lock gate = new();
    readonly HashSet<ClientConnection> visitors = [];
    readonly Invitations invitations = new(static bytes => Wire.Read<TProtocol?>(bytes));
    readonly FrameListener listener;
    readonly NetworkSettings doors;
    bool hasToldFull;
    int nonsense;
    Exception? lastNonsense;

    protected MatchServer(MatchContent content)
    {
        (Services, doors) = (new(content, gate), content.NetworkSettings);
        listener = new(doors.Address, port: 0, Welcome);
        lock (gate)
            Services.Scheduler.StartCoroutine(Sweep());
    }

    protected MatchServices Services { get; }

    /// <summary>Whether all account requests have been answered. Tests check this before they advance the clock.</summary>
    internal bool IsIdle
    {
        get
        {
            lock (gate)
                return Services.AccountQueue.IsIdle;
        }
    }

    public Invitation Invite(long suid)
    {
        lock (gate)
            return new(doors.Host, listener.EndPoint.Port, invitations.Invite(suid, Services.Scheduler.Now));
    }

    public void SettleAbandoned(long suid)
    {
        Task booked;
        lock (gate)
        {
            var isBooking = AbandonLostSeats(suid);
            isBooking |= Services.RetrySaving();
            booked = isBooking ? Services.AccountQueue.Answered : Task.CompletedTask;
        }
        booked.Wait(bookingTime);
    }

    public bool IsSettledWith(FrameConnection player)
    {
        lock (gate)
        {
            if (!Services.AccountQueue.IsIdle)
                return false;
            var visitor = FindConnection(player);
            if (visitor is null || player.Closed)
                return visitor is null && player.Closed;
            return visitor.Connection.FramesRead == player.FramesSent && visitor.Connection.FramesSent == player.FramesRead;
        }
    }

    /// <summary>
    /// Returns whether all messages of a player have arrived. The account requests that they caused may
    /// still be pending. Used by tests.
    /// </summary>
    internal bool HasReceivedAll(FrameConnection player)
    {
        lock (gate)
            return player.Closed || FindConnection(player)?.Connection.FramesRead == player.FramesSent;
    }

    public bool IsOtherEndOf(FrameConnection player) => listener.EndPoint.Equals(player.RemoteEndPoint);

    public void Dispose()
    {
        listener.Dispose();
        SpinWait.SpinUntil(HaveHeardAll, farewellTime);
        lock (gate)
        {
            SettleAll();
            Services.RetrySaving();
        }
        Services.AccountQueue.Close();
        lock (gate)
        {
            foreach (var visitor in visitors)
                visitor.Disconnect();
            visitors.Clear();
            Services.Dispose();
        }
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Handles a message of an authenticated player. The sender is always <paramref name="visitor"/>, even if
    /// the message names another player.
    /// </summary>
    protected abstract void Answer(ClientConnection visitor, TProtocol message);

    /// <summary>Called when a connection has ended. The player may come back with a new one.</summary>
    protected abstract void OnDisconnected(ClientConnection visitor);

    /// <summary>Removes a player from matches that they were disconnected from and could still rejoin.</summary>
    /// <returns>Whether there was such a match.</returns>
    protected virtual bool AbandonLostSeats(long suid) => false;

    /// <summary>Called when the server closes. Settles all open matches.</summary>
    protected abstract void SettleAll();

    /// <summary>Returns whether a player is still connected. Check this after account requests, which take time.</summary>
    protected bool IsConnected(ClientConnection visitor) => visitors.Contains(visitor);

    /// <summary>Disconnects the player's older connections. An account can only have one connection.</summary>
    protected void DisconnectOthers(ClientConnection newcomer)
    {
        foreach (var other in visitors.Where(visitor => visitor != newcomer && visitor.Suid == newcomer.Suid).ToList())
            Disconnect(other);
    }

    /// <summary>Returns whether every received message and every closed connection has been handled.</summary>
    bool HaveHeardAll()
    {
        lock (gate)
            return !visitors.Any(static visitor => visitor.Connection.HasUnreadData);
    }

    ClientConnection? FindConnection(FrameConnection player) =>
        visitors.FirstOrDefault(visitor => Equals(visitor.Connection.RemoteEndPoint, player.LocalEndPoint));

    void Welcome(Socket socket)
    {
        var now = Services.Scheduler.Now;
        var visitor = new ClientConnection(socket, Attend, static message => Wire.Write((TProtocol)message), Services.Log)
        {
            Since = now,
        };
        lock (gate)
        {
            if (visitors.Count >= doors.MaxConnections)
            {
                if (visitors.Where(known => !known.IsAuthenticated).MinBy(known => known.Since) is not { } stranger)
                {
                    TurnAway(visitor);
                    return;
                }
                // Disconnect the oldest client that hasn't logged in. Logged-in players are never disconnected to make room.
                Disconnect(stranger);
            }
            visitors.Add(visitor);
        }
        visitor.Start();
    }

    void TurnAway(ClientConnection visitor)
    {
        visitor.Disconnect();
        if (hasToldFull)
            return;
        hasToldFull = true;
        Services.Log.LogWarning(
            "The limit of {MostLines} connections is reached. New players are rejected.", doors.MaxConnections);
        Services.Scheduler.After(reportPause, () => hasToldFull = false);
    }

    /// <summary>Handles new data from a connection, or its end.</summary>
    void Attend(ClientConnection visitor)
    {
        lock (gate)
        {
            if (!visitors.Contains(visitor))
                return;
            visitor.MarkActive(Services.Scheduler.Now);
            var isOver = visitor.Connection.Closed;
            try
            {
                isOver |= !visitor.Process((body, key) => Handle(visitor, body, key));
            }
            catch (Exception e)
            {
                (nonsense, lastNonsense) = (nonsense + 1, e);
                isOver = true;
            }
            if (isOver)
                Disconnect(visitor);
        }
    }

    void Disconnect(ClientConnection visitor)
    {
        visitors.Remove(visitor);
        visitor.Disconnect();
        try
        {
            OnDisconnected(visitor);
        }
        catch (Exception e)
        {
            Services.Log.LogError(e, "Handling the disconnection of player {PlayerId} failed.", visitor.PlayerId);
        }
    }

    bool Handle(ClientConnection visitor, ReadOnlyMemory<byte> body, KeyIndex key)
    {
        if (!visitor.IsWithinRateLimit(Services.Scheduler.Now))
            return false;
        if (key == KeyIndex.Common && !visitor.IsAuthenticated)
        {
            if (invitations.Recognise(body) is not { } known)
                return false;
            visitor.Authenticate(known.Suid, known.Key);
            // A refund that is still pending may be needed for the next entrance fee.
            Services.RetrySaving();
            body = known.Key.Decrypt(body.ToArray());
        }
        if (Wire.Read<TProtocol?>(body) is not { } message)
            return false;
        if (message is IAliveQ)
            return true;
        if (!visitor.IsAuthenticated || key == KeyIndex.None)
            return false; // only keep-alive messages may be unencrypted
        if (message is ILogin login && login.Suid != visitor.Suid)
            return false; // the login names another player
        try
        {
            Answer(visitor, message);
        }
        catch (Exception e)
        {
            Services.Log.LogError(e, "Handling {Message} of player {PlayerId} failed.", message.GetType().Name, visitor.PlayerId);
        }
        return true;
    }

    /// <summary>
    /// Disconnects silent players, since a pulled network cable isn't reported as a closed connection. The match clock stops
    /// while the computer sleeps, so the local player stays connected.
    /// </summary>
    IEnumerator<TimeSpan> Sweep()
    {
        while (true)
        {
            yield return sweepPeriod;
            var now = Services.Scheduler.Now;
            foreach (var visitor in visitors.Where(IsGone).ToList())
                Disconnect(visitor);
            if (nonsense > 0)
                Services.Log.LogWarning(lastNonsense, "{Count} connections sent invalid messages.", nonsense);
            nonsense = 0;

            bool IsGone(ClientConnection visitor) =>
                now - visitor.LastHeard > longestSilence || (!visitor.IsAuthenticated && now - visitor.Since > loginTime);
        }
    }
}
