using System.Net.Sockets;
using G.Network;
using G.Util;
using Microsoft.Extensions.Logging;
using Swingvale;

namespace Server;

/// <summary>
/// What every match server does before any game begins: lets in everybody whom the lobby has invited, reads and writes their
/// messages, and watches the connections. It knows no rules of play.
/// </summary>
public abstract class MatchServer<TProtocol> : IMatchServer where TProtocol : class, IMessage
{
    static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(20);
    static readonly TimeSpan sweepPeriod = TimeSpan.FromSeconds(1);

    /// <summary>Whoever has said nothing sensible by then is a stranger.</summary>
    static readonly TimeSpan loginTime = TimeSpan.FromSeconds(5);

    /// <summary>No player waits longer for the accounts to book what they have left behind.</summary>
    static readonly TimeSpan bookingTime = TimeSpan.FromSeconds(2);

    /// <summary>Whoever closes this server with their own game has hung up just before.</summary>
    static readonly TimeSpan farewellTime = TimeSpan.FromSeconds(1);

    /// <summary>Whoever was turned away tries again and again, and the log needs to hear of it only so often.</summary>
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

    /// <summary>For tests that step the time: the accounts have answered everything.</summary>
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

    /// <summary>For tests: the player's messages have arrived, whatever the accounts say to them.</summary>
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
    /// A message of somebody who is known, under a key of theirs. It is their own: no message can name another player.
    /// </summary>
    protected abstract void Answer(Visitor visitor, TProtocol message);

    /// <summary>The connection has ended. The player may come back with another.</summary>
    protected abstract void Lose(Visitor visitor);

    /// <summary>Takes the player out of matches to which they could still come back.</summary>
    /// <returns>Whether there was one.</returns>
    protected virtual bool LeaveLost(long suid) => false;

    /// <summary>The server closes: everything that is open gets booked.</summary>
    protected abstract void BreakOff();

    /// <summary>Answers of the accounts come later, and the player may have gone by then.</summary>
    protected bool IsHere(Visitor visitor) => visitors.Contains(visitor);

    /// <summary>An account has one place: a player who comes in again has given up the old one.</summary>
    protected void SeeOffOthers(Visitor newcomer)
    {
        foreach (var other in visitors.Where(visitor => visitor != newcomer && visitor.Suid == newcomer.Suid).ToList())
            SeeOff(other);
    }

    /// <summary>Nobody has said anything, or hung up, without being noticed.</summary>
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
                SeeOff(stranger); // strangers never take a player's place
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

    /// <summary>Something has arrived from a visitor, or their connection has ended.</summary>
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
            Hall.TryBookingsAgain(); // a fee that comes back may pay the next one
            body = known.Key.Decrypt(body.ToArray());
        }
        if (Wire.Read<TProtocol?>(body) is not { } message)
            return false;
        if (message is IAliveQ)
            return true;
        if (!visitor.IsRecognised || key == KeyIndex.None)
            return false; // only signs of life may come in the clear
        if (message is ILogin login && login.Suid != visitor.Suid)
            return false; // nobody speaks for another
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
    /// A cable that was pulled out says nothing; the silence does. While this computer stands still, so does the clock: its own
    /// players can't even speak.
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
