using System.Net;
using System.Net.Sockets;
using G.Network;
using G.Util;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;
using Swingvale;
using SwingvaleBattle;
using SwingvaleGame;
using SwingvaleTable;
using Protocol = SwingvaleBattle.Protocol;

namespace Server;

/// <summary>
/// The server of duels: lets in whom the lobby has invited, finds everybody an opponent, and watches the connections.
/// What happens in a duel is <see cref="Duel"/>'s. One gate guards it all: players are few, and each answer is quick.
/// </summary>
public sealed class DuelServer : IDisposable
{
    static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(20);
    static readonly TimeSpan sweepPeriod = TimeSpan.FromSeconds(5);

    readonly Lock gate = new();
    readonly ILogger log;
    readonly HashSet<DuelVisitor> visitors = [];
    readonly Dictionary<int, Duel> duels = [];
    readonly Invitations invitations = new();
    readonly DuelHall hall;
    readonly DuelQueue queue;
    readonly FrameListener listener;

    /// <param name="tables">The same tables as the players'.</param>
    /// <param name="curves">The paths of the pitches.</param>
    /// <param name="ledger">Keeps the accounts.</param>
    /// <param name="clock">Tests step it by hand.</param>
    /// <param name="random">Draws rivals, pitches and luck.</param>
    /// <param name="log">Hears of what should not happen.</param>
    /// <param name="port">0 takes any free port.</param>
    public DuelServer(
        TableManager tables, PitchCurves curves, IMatchLedger ledger, TimeProvider clock, Random random,
        ILogger? log = null, int port = 0)
    {
        this.log = log ?? NullLogger.Instance;
        hall = new(tables, curves, ledger, random, new Schedule(clock, gate, this.log), this.log);
        queue = new(hall, Begin);
        listener = new(IPAddress.Loopback, port, Welcome);
        lock (gate)
            hall.Schedule.Tell(Sweep());
    }

    /// <summary>The lobby's answer to a player who looks for a duel.</summary>
    public BattleConnectRes Invite(long suid)
    {
        lock (gate)
        {
            return new()
            {
                BattleHost = listener.EndPoint.Address.ToString(),
                BattlePort = listener.EndPoint.Port,
                BattleKey = invitations.Invite(suid, hall.Schedule.Now),
            };
        }
    }

    /// <summary>
    /// Whether nothing is on its way: every message of this player was handled, and every answer has reached him; or the
    /// end of his connection was noticed.
    /// </summary>
    public bool IsSettledWith(FrameConnection player)
    {
        lock (gate)
        {
            var visitor = visitors.FirstOrDefault(visitor => Equals(visitor.Connection.RemoteEndPoint, player.LocalEndPoint));
            if (visitor is null || player.Closed)
                return visitor is null && player.Closed;
            return visitor.Connection.FramesRead == player.FramesSent && visitor.Connection.FramesSent == player.FramesRead;
        }
    }

    public void Dispose()
    {
        listener.Dispose();
        lock (gate)
        {
            foreach (var duel in duels.Values.ToList())
                duel.BreakOff();
            foreach (var visitor in visitors)
                visitor.HangUp();
            visitors.Clear();
            hall.Schedule.Dispose();
        }
    }

    void Welcome(Socket socket)
    {
        var visitor = new DuelVisitor(socket, Attend) { LastHeard = hall.Schedule.Now };
        lock (gate)
            visitors.Add(visitor);
        visitor.Start();
    }

    /// <summary>Something has arrived from a visitor, or his connection has ended.</summary>
    void Attend(DuelVisitor visitor)
    {
        lock (gate)
        {
            if (!visitors.Contains(visitor))
                return;
            visitor.LastHeard = hall.Schedule.Now;
            var isOver = visitor.HasGone;
            try
            {
                isOver |= !visitor.Process((body, key) => Handle(visitor, body, key));
            }
            catch (Exception)
            {
                log.LogWarning("Player {PlayerId} sent bytes that are no message.", visitor.PlayerId);
                isOver = true;
            }
            if (isOver)
                SeeOff(visitor);
        }
    }

    void SeeOff(DuelVisitor visitor)
    {
        visitors.Remove(visitor);
        visitor.HangUp();
        queue.Leave(visitor);
        if (visitor.Seat is { } seat && seat.Visitor == visitor)
            DuelOf(seat)?.Lose(seat);
    }

    bool Handle(DuelVisitor visitor, ReadOnlyMemory<byte> body, KeyIndex key)
    {
        if (key == KeyIndex.Common && !visitor.IsRecognised)
        {
            if (invitations.Recognise(body) is not { } known)
                return false;
            visitor.Recognise(known);
            body = known.Decrypt(body.ToArray());
        }
        if (Wire.Read<Protocol?>(body) is not { } message)
            return false;
        if (message is AliveQ)
            return true;
        if (!visitor.IsRecognised || key == KeyIndex.None)
            return false; // only signs of life may come in the clear

        try
        {
            Answer(visitor, message);
        }
        catch (Exception e)
        {
            log.LogError(e, "{Message} of player {PlayerId} failed.", message.ProtocolId, visitor.PlayerId);
        }
        return true;
    }

    void Answer(DuelVisitor visitor, Protocol message)
    {
        switch (message)
        {
            case AuthQ login:
                LogIn(visitor, login);
                break;
            case ReconnectQ login:
                TakeBack(visitor, login);
                break;
            case TryLeaveQ:
                visitor.Send(new TryLeaveA { IsOk = queue.Leave(visitor) || visitor.Seat is null }, KeyIndex.Common);
                break;
            default:
                if (visitor.Seat is { } seat)
                    DuelOf(seat)?.Handle(seat, message);
                break;
        }
    }

    void LogIn(DuelVisitor visitor, AuthQ login)
    {
        if (visitor.RemoteKey is null)
        {
            foreach (var seat in duels.Values.Select(duel => duel.SeatOf(login.Suid)).OfType<DuelSeat>().ToList())
                DuelOf(seat)?.Leave(seat); // who looks for a new duel has given the old one up
            var park = hall.Tables.BaseballStadiumTable.Get(login.StadiumId);
            var profile = hall.Ledger.FindPlayer(login.AccountPass ?? "", login.Suid);
            if (profile is null || park is not { StadiumType: (int)StadiumType.Pvp, Enable: true }
                || hall.Ledger.PayEntrance(login.Suid, park.StadiumId) is not { } purse)
            {
                visitor.Send(new BattleMatchFail(), KeyIndex.Common);
                return;
            }
            visitor.MakeRemoteKey();
            visitor.PlayerId = profile.PlayerId;
            queue.Join(visitor, login.Suid, profile, purse, park);
        }
        var welcome = new AuthA { PlayerId = visitor.PlayerId, RemoteKey = visitor.RemoteKey, PhotoUrls = hall.DrawPhotos() };
        visitor.Send(welcome, KeyIndex.Common);
    }

    void TakeBack(DuelVisitor visitor, ReconnectQ login)
    {
        var answer = new ReconnectA { RemoteKey = visitor.RemoteKey };
        var seat = duels.GetValueOrDefault(login.BattleId)?.SeatOf(login.Suid);
        answer.PlayerId = seat?.PlayerId ?? 0;
        if (seat is null)
            answer.Result = Result.ReconnectBattleFinished;
        else if (duels[login.BattleId].Key != login.BattleKey)
            answer.Result = Result.ReconnectKeyNotMatched;
        else if (hall.Ledger.FindPlayer(login.AccountPass ?? "", login.Suid) is null)
            answer.Result = Result.AuthenticationFailed;

        if (answer.Result == Result.OK)
            answer.RemoteKey ??= visitor.MakeRemoteKey();
        visitor.Send(answer, KeyIndex.Common);
        if (answer.Result == Result.OK)
            duels[login.BattleId].TakeBack(seat!, visitor);
    }

    void Begin(BaseballStadium park, DuelSeat first, DuelSeat second)
    {
        var id = hall.NextId();
        duels[id] = new Duel(id, hall, park, first, second) { Over = () => duels.Remove(id) };
        duels[id].Begin();
    }

    Duel? DuelOf(DuelSeat seat) => duels.Values.FirstOrDefault(duel => duel.Has(seat));

    /// <summary>A cable that was pulled out says nothing; the silence does.</summary>
    IEnumerator<TimeSpan> Sweep()
    {
        while (true)
        {
            yield return sweepPeriod;
            foreach (var visitor in visitors.Where(visitor => hall.Schedule.Now - visitor.LastHeard > longestSilence).ToList())
                SeeOff(visitor);
        }
    }
}
