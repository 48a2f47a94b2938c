using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>
/// Handles the requests that the game sends outside of matches. If a request changes the player's account, the changes are saved
/// together with the response. If the game repeats such a request, it gets the saved response and nothing is changed again.
/// </summary>
sealed class LobbyServer
{
    static readonly Action<RequestRouter>[] features =
    [
        PlayerDataRequestHandler.Register, ProfileRequestHandler.Register, TutorialService.Register,
        NewsService.Register, FriendService.Register, MailService.Register,
        RewardBoxRequestHandler.Register, CardRequestHandler.Register,
        QuestRequestHandler.Register, MissionService.Register, AchievementService.Register,
        AttendanceService.Register, VideoRewardService.Register,
        ShopRequestHandler.Register, DiscountedGoldOffer.Register, ToyMoneyShop.Register,
        ParkRequestHandler.Register, CupService.Register, RoyaleService.Register, ChallengeService.Register,
        LeagueService.Register, WorldRanking.Register, CountryRankingService.Register,
    ];

    readonly LobbyServices services;
    readonly AccountStore store;
    readonly GateServer gate;
    readonly ILogger log;
    readonly PlayerSessions sessions;
    readonly LoginHandler loginHandler;
    readonly RequestRouter routes = new();

    public LobbyServer(
        LobbyServices services, AccountStore store, GateServer gate, PlayerSessions sessions, LoginHandler loginHandler,
        MatchServers matches, ILogger log)
    {
        (this.services, this.store, this.gate, this.log) = (services, store, gate, log);
        (this.sessions, this.loginHandler) = (sessions, loginHandler);
        foreach (var register in features)
            register(routes);
        matches.Register(routes);
    }

    public event Action<Exception> Failed = static _ => { };

    /// <summary>Returns the fault to inject into a request, or null for none. Used by tests.</summary>
    public Func<Protocol, InjectedFault?>? FaultToInject { private get; set; }

    /// <summary>
    /// Returns the response to a request. Invalid requests also get a response, because the game would otherwise repeat them.
    /// </summary>
    public WebResponse Answer(ReadOnlySpan<byte> request)
    {
        if (gate.Maintenance is not null)
            return Refuse(Result.MaintenanceNow);
        if (LobbyMessageCodec.ReadHeader(request) is not { } head)
            return Refuse(Result.ProtocolFormatError);
        var session = sessions.FindActive(head.Hash);
        if (head.Level > MessageEncryption.Login && session is null)
            return Refuse(Result.AuthenticationExpired);
        var keys = session?.Keys ?? sessions.LoginKeys;
        if (RequestDecryptor.Open(request, keys, out var envelope) is not Result.OK and var fault)
            return Refuse(fault);
        var message = envelope.Protocol!;
        var injected = FaultToInject?.Invoke(message);
        if (injected is InjectedFault.RequestLost)
            return default;
        if (injected is InjectedFault.Refused(var reason))
            return Refuse(reason);

        try
        {
            var answer = head.Level == MessageEncryption.Session
                ? Answer(session!.Value.Suid, envelope, message)
                : MessageSerializer.Serialize(loginHandler.Answer(message, envelope.Ticks));
            var reply = LobbyMessageCodec.PackResponse(answer, head.Level, keys);
            return injected switch
            {
                InjectedFault.ResponseLost => default,
                InjectedFault.Delayed(var delay) => new WebResponse(reply, delay),
                _ => reply,
            };
        }
        catch (Exception e)
        {
            log.LogError(e, "{Request} failed.", message.ProtocolId);
            Failed(e);
            return Refuse(AccountDatabase.IsStorageError(e) ? Result.AccountNotSaved : Result.UnknownError);
        }
    }

    /// <summary>Returns the response to a request without saving changes or advancing random numbers. Used by tests.</summary>
    public ProtocolRes PreviewResponse(long suid, Protocol request) =>
        routes.Answer(new(services with { Random = new(0) }, store.Find(suid)!), request);

    /// <param name="envelope">The decrypted request. Its player ID is 0 if the game created it before the login.</param>
    byte[] Answer(long suid, ProtocolReq envelope, Protocol message)
    {
        if (envelope.Suid != 0 && envelope.Suid != suid)
            return Write(RequestRouter.Refuse(Result.AuthenticationFailed));
        while (true)
        {
            if (store.FindAnswer(suid, envelope.Ticks) is { } known)
                return known.Length > 0 ? known : Write(RequestRouter.Refuse(Result.ProtocolDeprecated));
            if (store.Find(suid) is not { } account)
                return Write(RequestRouter.Refuse(Result.UserNotExist));
            if (account.Block?.IsOver(services.Clock.GetUtcNow()) == false)
                return Write(RequestRouter.Refuse(Result.UserBlocked));
            var answer = routes.Answer(new(services, account), message);
            var bytes = Write(answer);
            if (answer.Result != Result.OK || store.TrySave(account, envelope.Ticks, bytes))
                return bytes;
        }
    }

    static byte[] Write(ProtocolRes answer) => MessageSerializer.Serialize(answer);

    static byte[] Refuse(Result reason) => LobbyMessageCodec.PackResponse(RequestRouter.Refuse(reason));
}
