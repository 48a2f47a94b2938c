using System.Text;
using Engine;
using Swingvale;
using SwingvaleGame;

namespace Tamrik;

/// <summary>
/// A connection to a web server, with methods for logins and other basic requests. Other requests are sent with
/// <see cref="Request"/>, and the event <see cref="Processing"/> reports their responses.
/// </summary>
public sealed partial class WebClient : Component
{
    public enum ErrorCode { SUCCESS, OTHER_DEVICE_LOGIN_ERROR, NETWORK_ERROR }

    public enum VersionCheckCode { LATEST, UPDATE_IF_YOU_WANT, UPDATE_REQUIRED }

    public delegate void HandshakedResult(ErrorCode error, VersionCheckCode code, string? versionInfo);

    public delegate void TermsListResult(ErrorCode error, List<Terms>? list);

    public delegate void TermsConfirmResult(ErrorCode error, bool result);

    public delegate void EventsListResult(ErrorCode error, List<EventItem>? list);

    readonly Dictionary<Protocol, Action<ReqAndRes>> pending = new(ReferenceEqualityComparer.Instance);
    Action<AliveRes>? aliveNoticeExist;
    int aliveDuration = 30;
    bool aliveStarted;

    WebClient(ProtoWebClient client)
    {
        Client = client;
        client.Processing += OnProcessing;
        client.RetryFailed += request =>
        {
            if (pending.Remove(request, out var answered))
                answered(new(0, request)); // reports the failure, because the caller would otherwise wait forever
        };
        client.Logged += static fault => Log.Info($"A request failed: {fault}");
    }

    /// <summary>Raised for each response that isn't passed to a callback, and for failed keep-alive requests.</summary>
    public event Action<ReqAndRes> Processing = static _ => { };

    public ProtoWebClient Client { get; }

    /// <summary>Stores the address of the game's main server.</summary>
    sealed class GameServer
    {
        public string Url { get; set; } = "";
    }

    /// <param name="urlString">The address of the server, or null for the game's main server.</param>
    /// <param name="dontDestroy">Whether the client survives scene changes and its server becomes the main server.</param>
    public static WebClient GetInstance(string? urlString = null, bool dontDestroy = true)
    {
        var app = App.Current;
        var url = urlString ?? app.Service<GameServer>().Url;
        if (dontDestroy)
            app.Service<GameServer>().Url = url;
        var name = "TamrikWebClient" + Convert.ToBase64String(Encoding.UTF8.GetBytes(url));
        if (app.Scenes.Find(name)?.Get<WebClient>() is { } known)
            return known;
        return app.Scenes.Enter(new SceneObject(name) { SurvivesSceneChange = dontDestroy })
            .Attach(new WebClient(new ProtoWebClient(url, app.Time.Clock)));
    }

    public void Request(Protocol message) => Client.Request(message);

    public void RequestHandshake(ushort[] protocolVersion, ushort[] clientVersion, string language, HandshakedResult callback)
    {
        var request = new HandshakeReq
        {
            ProtocolVersion = protocolVersion,
            ClientVersion = clientVersion,
            Language = language,
            MarketType = DeviceInfo.Market,
        };
        Ask(request, exchange =>
        {
            var (error, answer) = (ErrorOf(exchange), exchange.Answer<HandshakeRes>());
            var code = error == ErrorCode.SUCCESS ? Compare(clientVersion, answer!) : VersionCheckCode.LATEST;
            callback(error, code, answer?.ContentsForUpdate);
        });
    }

    /// <param name="callback">Called with the response, or with null if there was no valid response.</param>
    public void RequestMaintenanceCheck(string serverName, Action<ProtocolRes?> callback) => Ask(
        new MaintenanceCheckReq { ServerName = serverName, Language = TextManager.GetLanguageSetting() },
        exchange => callback(exchange.Res));

    public void RequestTermsList(TermsListResult callback)
    {
        var isKnown = Enum.TryParse<Language>(TextManager.GetLanguageSetting(), out var language);
        Ask(
            new TermsListReq { Language = isKnown ? language : Language.English },
            exchange => callback(ErrorOf(exchange), exchange.Answer<TermsListRes>()?.List));
    }

    public void RequestTermsConfirm(List<TermsKindVersion> confirms, TermsConfirmResult callback) => Ask(
        new TermsConfirmReq { Confirms = confirms },
        exchange => callback(ErrorOf(exchange), ErrorOf(exchange) == ErrorCode.SUCCESS));

    public void RequestEventsList(EventsListResult callback) => Ask(
        new EventListReq(),
        exchange => callback(ErrorOf(exchange), exchange.Answer<EventListRes>()?.Events));

    /// <summary>Sends the server an address for push notifications to this computer.</summary>
    public void RequestFcmRegister(string regId) => Ask(
        new FcmRegisterReq { RegistrationId = regId, Language = TextManager.GetLanguageSetting() }, static _ => { });

    /// <summary>Counts an event for the usage statistics.</summary>
    public void RequestKeyCount(string key) => Request(new KeyCountReq { Key = key });

    /// <param name="seconds">The time between two keep-alive requests.</param>
    /// <param name="callback">Called with each response, which may contain a notice to all players.</param>
    public void SetAliveConfig(int seconds, Action<AliveRes> callback) => (aliveDuration, aliveNoticeExist) = (seconds, callback);

    public void RequestAlive() => Ask(
        new AliveReq { Language = TextManager.GetLanguageSetting() },
        exchange =>
        {
            if (exchange.Answer<AliveRes>() is { } alive)
                aliveNoticeExist?.Invoke(alive);
            else
                Processing(exchange); // lets the game show the error, such as a login on another device
        });

    protected override void OnFrame() => Client.Process();

    protected override void OnDestroyed() => Client.Dispose();

    protected override void OnQuit() => Client.Dispose();

    void StartAlive()
    {
        if (aliveStarted)
            return;
        aliveStarted = true;
        StartCoroutine(KeepAlive());
    }

    /// <summary>Sends keep-alive requests. A new language triggers one at once, because the responses contain texts.</summary>
    IEnumerator<Wait> KeepAlive()
    {
        while (true)
        {
            RequestAlive();
            var (lastRequest, language) = (App.Time.RealNow, TextManager.GetLanguageSetting());
            yield return Wait.Until(
                () => App.Time.RealNow - lastRequest >= aliveDuration || TextManager.GetLanguageSetting() != language);
        }
    }

    void Ask(Protocol message, Action<ReqAndRes> answered)
    {
        pending.Add(message, answered);
        Request(message);
    }

    void OnProcessing(ReqAndRes exchange)
    {
        if (pending.Remove(exchange.Req.Protocol!, out var answered))
            answered(exchange);
        else
            Processing(exchange);
    }

    static ErrorCode ErrorOf(ReqAndRes exchange) => exchange.Res switch
    {
        { Result: Result.OK } => ErrorCode.SUCCESS,
        { Result: Result.AuthenticationExpired } => ErrorCode.OTHER_DEVICE_LOGIN_ERROR,
        _ => ErrorCode.NETWORK_ERROR,
    };

    static VersionCheckCode Compare(ushort[] own, HandshakeRes answer) =>
        !answer.ProtocolVersionOK || !answer.ClientVersionOK ? VersionCheckCode.UPDATE_REQUIRED
        : own.SequenceEqual(answer.ClientVersion ?? []) ? VersionCheckCode.LATEST
        : VersionCheckCode.UPDATE_IF_YOU_WANT;
}
