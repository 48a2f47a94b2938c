using System.Text;
using Engine;
using Swingvale;
using SwingvaleGame;

namespace Tamrik;

/// <summary>
/// The platform's line to one web server. What the platform itself asks comes back through the callback that was given with
/// the question; all other answers go to <see cref="Processing"/>.
/// </summary>
public sealed partial class WebClient : Component
{
    public enum ErrorCode { SUCCESS, OTHER_DEVICE_LOGIN_ERROR, NETWORK_ERROR }

    public enum VersionCheckCode { LATEST, UPDATE_IF_YOU_WANT, UPDATE_REQUIRED }

    public delegate void HandshakedResult(ErrorCode error, VersionCheckCode code, string? versionInfo);

    public delegate void TermsListResult(ErrorCode error, List<Terms>? list);

    public delegate void TermsConfirmResult(ErrorCode error, bool result);

    public delegate void EventsListResult(ErrorCode error, List<EventItem>? list);

    readonly ProtoWebClient client;
    readonly Dictionary<Protocol, Action<ReqAndRes>> asked = new(ReferenceEqualityComparer.Instance);
    Action<AliveRes>? aliveNoticeExist;
    int aliveDuration = 30;
    bool aliveStarted;

    WebClient(ProtoWebClient client)
    {
        this.client = client;
        client.Processing += OnProcessing;
        client.RetryFailed += request =>
        {
            if (asked.Remove(request, out var answered))
                answered(new(0, request)); // nobody should have to wait for ever
        };
        client.Logged += static fault => Log.Info($"A request failed: {fault}");
    }

    /// <summary>Answers that aren't the platform's own, with the errors among them.</summary>
    public event Action<ReqAndRes> Processing = static _ => { };

    public ProtoWebClient Client => client;

    /// <summary>The last address that was asked for as the game's own.</summary>
    sealed class GameServer
    {
        public string Url { get; set; } = "";
    }

    /// <param name="urlString">None for the game's own server.</param>
    /// <param name="dontDestroy">The client is the game's own and stays when scenes change.</param>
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

    public void Request(Protocol message) => client.Request(message);

    public void RequestHandshake(ushort[] protocolVersion, ushort[] clientVersion, string language, HandshakedResult callback)
    {
        var request = new HandshakeReq
        {
            ProtocolVersion = protocolVersion,
            ClientVersion = clientVersion,
            Language = language,
            MarketType = Device.Market,
        };
        Ask(request, exchange =>
        {
            var (error, answer) = (ErrorOf(exchange), exchange.Answer<HandshakeRes>());
            var code = error == ErrorCode.SUCCESS ? Compare(clientVersion, answer!) : VersionCheckCode.LATEST;
            callback(error, code, answer?.ContentsForUpdate);
        });
    }

    /// <param name="callback">Takes whatever the gate says; none when it can't be reached.</param>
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

    /// <summary>Reports where news for this computer may go. The next start does so again, so no answer is needed.</summary>
    public void RequestFcmRegister(string regId) => Ask(
        new FcmRegisterReq { RegistrationId = regId, Language = TextManager.GetLanguageSetting() }, static _ => { });

    /// <summary>Counts how far players get.</summary>
    public void RequestKeyCount(string key) => Request(new KeyCountReq { Key = key });

    /// <param name="seconds">Between two signs of life.</param>
    /// <param name="callback">Takes what the server has to tell everybody.</param>
    public void SetAliveConfig(int seconds, Action<AliveRes> callback) => (aliveDuration, aliveNoticeExist) = (seconds, callback);

    public void RequestAlive() => Ask(
        new AliveReq { Language = TextManager.GetLanguageSetting() },
        exchange =>
        {
            if (exchange.Answer<AliveRes>() is { } alive)
                aliveNoticeExist?.Invoke(alive);
            else
                Processing(exchange); // so the game hears of maintenance, and of logins elsewhere
        });

    protected override void OnFrame() => client.Process();

    protected override void OnDestroyed() => client.Dispose();

    protected override void OnQuit() => client.Dispose();

    void StartAlive()
    {
        if (aliveStarted)
            return;
        aliveStarted = true;
        StartRoutine(KeepAlive());
    }

    /// <summary>The period may change in the meantime. A new language is told at once: notices come in it.</summary>
    IEnumerator<Wait> KeepAlive()
    {
        while (true)
        {
            RequestAlive();
            var (asked, language) = (App.Time.RealNow, TextManager.GetLanguageSetting());
            yield return Wait.Until(
                () => App.Time.RealNow - asked >= aliveDuration || TextManager.GetLanguageSetting() != language);
        }
    }

    void Ask(Protocol message, Action<ReqAndRes> answered)
    {
        asked.Add(message, answered);
        Request(message);
    }

    void OnProcessing(ReqAndRes exchange)
    {
        if (asked.Remove(exchange.Req.Protocol!, out var answered))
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
