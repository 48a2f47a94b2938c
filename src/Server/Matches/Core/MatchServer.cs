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
    readonly HashSet<Visitor> visitors = [];
    readonly Invitations invitations = new(static bytes => Wire.Read<TProtocol?>(bytes));
    readonly FrameListener listener;
    readonly Doors doors;
    bool hasToldFull;
    int nonsense;
    Exception? lastNonsense;

    protected MatchServer(MatchContent content)
    {
        (Hall, doors) = (new(content, gate), content.Doors);
        listener = new(doors.Address, port: 0, Welcome);
        lock (gate)
            Hall.Schedule.Tell(Sweep());
    }

    protected MatchHall Hall { get; }

    /// <summary>Whether all account requests have been answered. Tests check this before they advance the clock.</summary>
    internal bool IsIdle
    {
        get
        {
            lock (gate)
                return Hall.Desk.IsIdle;
        }
    }

    public Invitation Invite(long suid)
    {
        lock (gate)
            return new(doors.Host, listener.EndPoint.Port, invitations.Invite(suid, Hall.Schedule.Now));
    }

    public void SettleLost(long suid)
    {
        Task booked;
        lock (gate)
        {
            var isBooking = LeaveLost(suid);
            isBooking |= Hall.TryBookingsAgain();
            booked = isBooking ? Hall.Desk.Answered : Task.CompletedTask;
        }
        booked.Wait(bookingTime);
    }

    public bool IsSettledWith(FrameConnection player)
    {
        lock (gate)
        {
            if (!Hall.Desk.IsIdle)
                return false;
            var visitor = FindVisitor(player);
            if (visitor is null || player.Closed)
                return visitor is null && player.Closed;
            return visitor.Connection.FramesRead == player.FramesSent && visitor.Connection.FramesSent == player.FramesRead;
        }
    }

    /// <summary>
    /// Returns whether all messages of a player have arrived. The account requests that they caused may
    /// still be pending. Used by tests.
    /// </summary>
    internal bool HasHeard(FrameConnection player)
    {
        lock (gate)
            return player.Closed || FindVisitor(player)?.Connection.FramesRead == player.FramesSent;
    }

    public bool IsOtherEndOf(FrameConnection player) => listener.EndPoint.Equals(player.RemoteEndPoint);

    public void Dispose()
    {
        listener.Dispose();
        SpinWait.SpinUntil(HaveHeardAll, farewellTime);
        lock (gate)
        {
            BreakOff();
            Hall.TryBookingsAgain();
        }
        Hall.Desk.Close();
        lock (gate)
        {
            foreach (var visitor in visitors)
                visitor.HangUp();
            visitors.Clear();
            Hall.Dispose();
        }
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Handles a message of an authenticated player. The sender is always <paramref name="visitor"/>, even if
    /// the message names another player.
    /// </summary>
    protected abstract void Answer(Visitor visitor, TProtocol message);

    /// <summary>Called when a connection has ended. The player may come back with a new one.</summary>
    protected abstract void Lose(Visitor visitor);

    /// <summary>Removes a player from matches that they were disconnected from and could still rejoin.</summary>
    /// <returns>Whether there was such a match.</returns>
    protected virtual bool LeaveLost(long suid) => false;

    /// <summary>Called when the server closes. Settles all open matches.</summary>
    protected abstract void BreakOff();

    /// <summary>Returns whether a player is still connected. Check this after account requests, which take time.</summary>
    protected bool IsHere(Visitor visitor) => visitors.Contains(visitor);

    /// <summary>Disconnects the player's older connections. An account can only have one connection.</summary>
    protected void SeeOffOthers(Visitor newcomer)
    {
        foreach (var other in visitors.Where(visitor => visitor != newcomer && visitor.Suid == newcomer.Suid).ToList())
            SeeOff(other);
    }

    /// <summary>Returns whether every received message and every closed connection has been handled.</summary>
    bool HaveHeardAll()
    {
        lock (gate)
            return !visitors.Any(static visitor => visitor.Connection.HasNews);
    }

    Visitor? FindVisitor(FrameConnection player) =>
        visitors.FirstOrDefault(visitor => Equals(visitor.Connection.RemoteEndPoint, player.LocalEndPoint));

    void Welcome(Socket socket)
    {
        var now = Hall.Schedule.Now;
        var visitor = new Visitor(socket, Attend, static message => Wire.Write((TProtocol)message), Hall.Log)
        {
            Since = now,
        };
        lock (gate)
        {
            if (visitors.Count >= doors.MostLines)
            {
                if (visitors.Where(known => !known.IsRecognised).MinBy(known => known.Since) is not { } stranger)
                {
                    TurnAway(visitor);
                    return;
                }
                // Disconnect the oldest client that hasn't logged in. Logged-in players are never disconnected to make room.
                SeeOff(stranger);
            }
            visitors.Add(visitor);
        }
        visitor.Start();
    }

    void TurnAway(Visitor visitor)
    {
        visitor.HangUp();
        if (hasToldFull)
            return;
        hasToldFull = true;
        Hall.Log.LogWarning("All {MostLines} lines are taken: players are turned away.", doors.MostLines);
        Hall.Schedule.After(reportPause, () => hasToldFull = false);
    }

    /// <summary>Handles new data from a connection, or its end.</summary>
    void Attend(Visitor visitor)
    {
        lock (gate)
        {
            if (!visitors.Contains(visitor))
                return;
            visitor.Hear(Hall.Schedule.Now);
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
                SeeOff(visitor);
        }
    }

    void SeeOff(Visitor visitor)
    {
        visitors.Remove(visitor);
        visitor.HangUp();
        try
        {
            Lose(visitor);
        }
        catch (Exception e)
        {
            Hall.Log.LogError(e, "The connection of player {PlayerId} ended, and that failed.", visitor.PlayerId);
        }
    }

    bool Handle(Visitor visitor, ReadOnlyMemory<byte> body, KeyIndex key)
    {
        if (!visitor.MaySpeak(Hall.Schedule.Now))
            return false;
        if (key == KeyIndex.Common && !visitor.IsRecognised)
        {
            if (invitations.Recognise(body) is not { } known)
                return false;
            visitor.Recognise(known.Suid, known.Key);
            // A refund that is still pending may be needed for the next entrance fee.
            Hall.TryBookingsAgain();
            body = known.Key.Decrypt(body.ToArray());
        }
        if (Wire.Read<TProtocol?>(body) is not { } message)
            return false;
        if (message is IAliveQ)
            return true;
        if (!visitor.IsRecognised || key == KeyIndex.None)
            return false; // only keep-alive messages may be unencrypted
        if (message is ILogin login && login.Suid != visitor.Suid)
            return false; // the login names another player
        try
        {
            Answer(visitor, message);
        }
        catch (Exception e)
        {
            Hall.Log.LogError(e, "{Message} of player {PlayerId} failed.", message.GetType().Name, visitor.PlayerId);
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
            var now = Hall.Schedule.Now;
            foreach (var visitor in visitors.Where(IsGone).ToList())
                SeeOff(visitor);
            if (nonsense > 0)
                Hall.Log.LogWarning(lastNonsense, "{Count} connections sent bytes that are no message.", nonsense);
            nonsense = 0;

            bool IsGone(Visitor visitor) =>
                now - visitor.LastHeard > longestSilence || (!visitor.IsRecognised && now - visitor.Since > loginTime);
        }
    }
}
