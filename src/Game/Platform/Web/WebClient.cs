using System.Text;
using Engine;
using Swingvale;
using SwingvaleGame;

namespace Tamrik;

/// <summary>
/// The platform's line to one web server. What the platform itself asks comes back through the callback given with the
/// question, always once; the game's own answers go to <see cref="Processing"/>.
/// </summary>
public sealed partial class WebClient : Component
{
    public enum ErrorCode { SUCCESS, OTHER_DEVICE_LOGIN_ERROR, NETWORK_ERROR }

    public enum VersionCheckCode { LATEST, UPDATE_IF_YOU_WANT, UPDATE_REQUIRED }

    public delegate void HandshakedResult(ErrorCode error, VersionCheckCode code, string? versionInfo);

    public delegate void TermsListResult(ErrorCode error, List<Terms>? list);

    public delegate void TermsConfirmResult(ErrorCode error, bool result);

    public delegate void EventsListResult(ErrorCode error, List<EventItem>? list);

    public delegate void MaintenanceCheckResult(
        ErrorCode error, bool isMaintenance, string? contents, DateTime startTime, DateTime endTime, string? serverUrl, string? patchUrl);

    static readonly TimeSpan assumedMaintenance = TimeSpan.FromHours(1);

    readonly ProtoWebClient client;
    HandshakedResult? handshakedResult;
    TermsListResult? termsListResult;
    TermsConfirmResult? termsConfirmResult;
    EventsListResult? eventsListResult;
    MaintenanceCheckResult? maintenanceCheckResult;
    Action<AliveRes>? aliveNoticeExist;
    int aliveDuration = 30;
    bool aliveStarted;

    WebClient(ProtoWebClient client)
    {
        this.client = client;
        client.Processing += OnProcessing;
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
        handshakedResult = callback;
        Request(new HandshakeReq
        {
            ProtocolVersion = protocolVersion,
            ClientVersion = clientVersion,
            Language = language,
            MarketType = Device.Market,
        });
    }

    public void RequestMaintenanceCheck(string serverName, MaintenanceCheckResult callback)
    {
        maintenanceCheckResult = callback;
        Request(new MaintenanceCheckReq { ServerName = serverName, Language = TextManager.GetLanguageSetting() });
    }

    public void RequestTermsList(TermsListResult callback)
    {
        termsListResult = callback;
        Request(new TermsListReq
        {
            Language = Enum.TryParse<Language>(TextManager.GetLanguageSetting(), out var language) ? language : Language.English,
        });
    }

    public void RequestTermsConfirm(List<TermsKindVersion> confirms, TermsConfirmResult callback)
    {
        termsConfirmResult = callback;
        Request(new TermsConfirmReq { Confirms = confirms });
    }

    public void RequestEventsList(EventsListResult callback)
    {
        eventsListResult = callback;
        Request(new EventListReq());
    }

    /// <summary>Counts how far players get.</summary>
    public void RequestKeyCount(string key) => Request(new KeyCountReq { Key = key });

    /// <param name="seconds">Between two signs of life.</param>
    /// <param name="callback">Takes what the server has to tell everybody.</param>
    public void SetAliveConfig(int seconds, Action<AliveRes> callback) => (aliveDuration, aliveNoticeExist) = (seconds, callback);

    public void RequestAlive() => Request(new AliveReq { Language = TextManager.GetLanguageSetting() });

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

    IEnumerator<Wait> KeepAlive()
    {
        while (true)
        {
            RequestAlive();
            yield return Wait.RealSeconds(aliveDuration);
        }
    }

    void OnProcessing(ReqAndRes exchange)
    {
        var answer = exchange.Res;
        var result = answer?.Result ?? Result.DeserializationFailed;
        var error = ErrorOf(answer);
        switch (exchange.Req.Protocol)
        {
            case MaintenanceCheckReq:
                TellMaintenance(answer as MaintenanceCheckRes, result);
                break;
            case HandshakeReq request:
                TellHandshake(request, answer as HandshakeRes, error);
                break;
            case AuthReq or AuthAppleReq or AuthGoogleReq or AuthFacebookReq or AuthSteamReq:
                TellLogin(answer, result, error);
                break;
            case AliveReq when answer is AliveRes alive:
                aliveNoticeExist?.Invoke(alive);
                break;
            case TermsListReq:
                termsListResult?.Invoke(error, error == ErrorCode.SUCCESS ? exchange.Answer<TermsListRes>()?.List ?? [] : null);
                break;
            case TermsConfirmReq:
                termsConfirmResult?.Invoke(error, error == ErrorCode.SUCCESS);
                break;
            case EventListReq:
                eventsListResult?.Invoke(error, exchange.Answer<EventListRes>()?.Events);
                break;
            case FcmRegisterReq:
                break;
            default:
                Processing(exchange);
                break;
        }
    }

    static ErrorCode ErrorOf(ProtocolRes? answer) => answer switch
    {
        { Result: Result.OK } => ErrorCode.SUCCESS,
        { Result: Result.AuthenticationExpired } => ErrorCode.OTHER_DEVICE_LOGIN_ERROR,
        _ => ErrorCode.NETWORK_ERROR,
    };

    void TellMaintenance(MaintenanceCheckRes? answer, Result result)
    {
        if (answer is not null && result == Result.OK)
        {
            maintenanceCheckResult?.Invoke(
                ErrorCode.SUCCESS, answer.IsMaintenance, answer.Message, answer.StartTime, answer.EndTime, answer.ServerUrl, answer.PatchUrl);
            return;
        }
        var now = App.Time.UtcNow.UtcDateTime;
        maintenanceCheckResult?.Invoke(ErrorCode.NETWORK_ERROR, true, answer?.Message ?? "", now, now + assumedMaintenance, null, null);
    }

    void TellHandshake(HandshakeReq request, HandshakeRes? answer, ErrorCode error)
    {
        var code = answer switch
        {
            _ when error != ErrorCode.SUCCESS => VersionCheckCode.LATEST,
            { ProtocolVersionOK: true, ClientVersionOK: true } =>
                request.ClientVersion!.SequenceEqual(answer.ClientVersion ?? []) ? VersionCheckCode.LATEST : VersionCheckCode.UPDATE_IF_YOU_WANT,
            _ => VersionCheckCode.UPDATE_REQUIRED,
        };
        handshakedResult?.Invoke(error, code, answer?.ContentsForUpdate);
    }
}
