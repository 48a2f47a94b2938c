using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>
/// Answers everything that the game asks outside of matches. A request that changes an account is saved together with its
/// answer; sent again, it gets that answer and changes nothing.
/// </summary>
sealed class Lobby
{
    static readonly Action<Routes>[] subjects =
    [
        PlayerData.Register, ProfileRequests.Register, Tutorial.Register, News.Register, Friends.Register, Mailbox.Register,
        BoxRequests.Register, CardRequests.Register, QuestRequests.Register, Attendance.Register, Achievements.Register,
        Missions.Register, Videos.Register, ShopRequests.Register, RescueOffer.Register, MoneyStore.Register,
        ParkRequests.Register, Cups.Register, Royales.Register, Challenges.Register, Leagues.Register, WorldRanking.Register,
        Nations.Register,
    ];

    readonly LobbyHall hall;
    readonly Gate gate;
    readonly ILogger log;
    readonly Sessions sessions;
    readonly Reception reception;
    readonly Routes routes = new();

    public Lobby(LobbyHall hall, Gate gate, Sessions sessions, Reception reception, MatchServers matches, ILogger log)
    {
        (this.hall, this.gate, this.sessions, this.reception, this.log) = (hall, gate, sessions, reception, log);
        foreach (var register in subjects)
            register(routes);
        matches.Register(routes);
    }

    /// <summary>Gets the requests that failed.</summary>
    public event Action<Exception> Failed = static _ => { };

    /// <summary>Chooses what should go wrong.</summary>
    public Func<Protocol, Mishap?>? Mishaps { private get; set; }

    /// <summary>Answers at once and always: whoever hears nothing waits and asks again.</summary>
    public WebReply Answer(ReadOnlySpan<byte> request)
    {
        if (gate.Maintenance is not null)
            return Refuse(Result.MaintenanceNow);
        if (LobbyFrame.ReadHead(request) is not { } head)
            return Refuse(Result.ProtocolFormatError);
        var session = sessions.Hear(head.Hash);
        if (head.Level > LobbyLevel.Login && session is null)
            return Refuse(Result.AuthenticationExpired);
        var keys = session?.Keys ?? sessions.LoginKeys;
        if (Envelope.Open(request, keys, out var envelope) is not Result.OK and var fault)
            return Refuse(fault);
        var message = envelope.Protocol!;
        var mishap = Mishaps?.Invoke(message);
        if (mishap is Mishap.Lost)
            return default;
        if (mishap is Mishap.Refused(var reason))
            return Refuse(reason);

        try
        {
            var answer = head.Level == LobbyLevel.Session
                ? Answer(session!.Value.Suid, envelope, message)
                : Wire.Write(reception.Answer(message, envelope.Ticks));
            var reply = LobbyFrame.PackAnswer(answer, head.Level, keys);
            return mishap switch
            {
                Mishap.AnswerLost => default,
                Mishap.Late(var delay) => new WebReply(reply, delay),
                _ => reply,
            };
        }
        catch (Exception e)
        {
            log.LogError(e, "{Request} failed.", message.ProtocolId);
            Failed(e);
            return Refuse(Database.IsNoRoom(e) ? Result.AccountNotSaved : Result.UnknownError);
        }
    }

    /// <summary>For tests: what a player would hear now. Nothing comes of it, not even luck is drawn.</summary>
    public ProtocolRes Foretell(long suid, Protocol question) =>
        routes.Answer(new(hall with { Random = new(0) }, hall.Store.Find(suid)!), question);

    /// <param name="envelope">Those that were made before the login name no player.</param>
    byte[] Answer(long suid, ProtocolReq envelope, Protocol message)
    {
        if (envelope.Suid != 0 && envelope.Suid != suid)
            return Write(Routes.Refuse(Result.AuthenticationFailed));
        while (true)
        {
            if (hall.Store.FindAnswer(suid, envelope.Ticks) is { } known)
                return known.Length > 0 ? known : Write(Routes.Refuse(Result.ProtocolDeprecated));
            if (hall.Store.Find(suid) is not { } account)
                return Write(Routes.Refuse(Result.UserNotExist));
            if (account.Block?.IsOver(hall.Clock.GetUtcNow()) == false)
                return Write(Routes.Refuse(Result.UserBlocked));
            var answer = routes.Answer(new(hall, account), message);
            var bytes = Write(answer);
            if (answer.Result != Result.OK || hall.Store.TrySave(account, envelope.Ticks, bytes))
                return bytes;
        }
    }

    static byte[] Write(ProtocolRes answer) => Wire.Write(answer);

    static byte[] Refuse(Result reason) => LobbyFrame.PackAnswer(Routes.Refuse(reason));
}
