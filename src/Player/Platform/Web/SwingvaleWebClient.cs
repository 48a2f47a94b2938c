using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Sends requests to the lobby server, and updates the player's data with the responses.</summary>
public sealed partial class SwingvaleWebClient
{
    const byte MaxRetries = 3;

    /// <summary>Time after which a response counts as slow, in milliseconds.</summary>
    const uint UsualResponseTime = 250;

    readonly Dictionary<Protocol, Waiting> waiting = new(ReferenceEqualityComparer.Instance);
    readonly object manualWait = new();
    WebClient? web;
    double noResponseShownAt = double.NaN;

    /// <param name="Screen">The component that has sent the request, or null.</param>
    readonly record struct Waiting(
        Action<ReqAndRes> Answered, Action? Failed, Action? Lost, bool ShowsSign, Component? Screen)
    {
        public bool IsWanted => Screen is null || Screen.Alive();

        public void Fail()
        {
            if (IsWanted)
                Failed?.Invoke();
        }
    }

    /// <summary>The client of the running game. The title screen sets its address.</summary>
    public static SwingvaleWebClient Instance => App.Current.Service<SwingvaleWebClient>();

    static BusyIndicator Indicator => UIManager.Instance.BusyIndicator;

    /// <summary>Whether requests are sent. If false, they are dropped, for example in tools without a lobby server.</summary>
    public bool RequestAble { get; set; } = true;

    /// <summary>Replaces the responses of the lobby server. If this returns null, the request is dropped.</summary>
    public Func<Protocol, ProtocolRes?>? ResponseOverride { private get; set; }

    /// <summary>Raised for each keep-alive response, which may contain a notice to all players.</summary>
    public event Action<AliveRes> AliveAnswered = static _ => { };

    /// <summary>Sets the address of the lobby server. Called when the server isn't under maintenance.</summary>
    public void SetUrl(string url)
    {
        var next = WebClient.GetInstance(url);
        if (next != web)
            UseClient(next);
        SetAlivePeriod(); // restores the usual interval of keep-alive requests after maintenance
    }

    /// <summary>Sends a request and reports its result. Components call <c>this.Ask</c> instead.</summary>
    /// <param name="answered">Called after a successful response. The player's data has already been updated.</param>
    /// <param name="failed">Called if the request has failed, unless <paramref name="lost"/> is called.</param>
    /// <param name="screen">The component that sends the request. If it is destroyed, the response isn't reported.</param>
    /// <param name="lost">
    /// An optional callback for requests that the server may have processed in spite of an error, such as a timeout. It is called
    /// instead of <paramref name="failed"/>.
    /// </param>
    public void Request<T>(
        IRequest<T> message, Action<T> answered, Action? failed = null, bool showIndicator = true, Component? screen = null,
        Action? lost = null)
        where T : ProtocolRes =>
        Send((Protocol)message, new(exchange => answered((T)exchange.Res!), failed, lost, showIndicator, screen));

    /// <summary>Sends a request without callbacks. The response still updates the player's data.</summary>
    public void Request(Protocol message) => Send(message, null);

    /// <summary>Shows or hides the loading indicator for other tasks, such as a login.</summary>
    public void SetIndicator(bool visible)
    {
        if (visible)
            Indicator.Begin(manualWait);
        else
            Indicator.End(manualWait);
    }

    public bool IsSlow => web is { Client: { IsInFlight: true, ElapsedTime: > UsualResponseTime } };

    public bool IsIndicator() => Indicator.IsWaiting;

    /// <summary>Ends all pending requests, because the login starts again. Only their <c>lost</c> callbacks are called.</summary>
    public void InitOnProcess()
    {
        var cancelled = waiting.ToArray();
        waiting.Clear();
        foreach (var (message, entry) in cancelled)
        {
            Indicator.End(message);
            entry.Lost?.Invoke();
        }
        foreach (var (_, lost) in reloadCallbacks.ToArray())
            lost?.Invoke();
        (reloadRequest, isOutdated) = (null, false);
        unconfirmed.Clear();
        reloadCallbacks.Clear();
        SetIndicator(false);
    }

    /// <param name="seconds">The time between two keep-alive requests.</param>
    internal void SetAlivePeriod(int seconds = 30) => web?.SetAliveConfig(seconds, answer =>
    {
        AliveAnswered(answer);
        ReloadIfOutdated();
    });

    void UseClient(WebClient next)
    {
        if (web.Alive())
            web.Owner.Destroy(); // the old client would otherwise continue to send keep-alive requests
        web = next;
        web.Client.RetryMax = MaxRetries;
        web.Processing += OnProcess;
        web.Client.RetryFailed += OnRetryFailed;
        web.LoggedIn += OnLoggedIn;
    }

    void Send(Protocol message, Waiting? expected)
    {
        if (ControllerManager.Instance.IsReturningToTitle)
        {
            expected?.Lost?.Invoke();
            return;
        }
        if (!RequestAble)
            return;
        if (ResponseOverride is not null)
        {
            if (expected is not { } asked || ResponseOverride(message) is not { } answer)
                return;
            Await(message, asked);
            App.Current.Post(() => OnProcess(new(0, message) { Res = answer }));
            return;
        }
        if (web is null)
            throw new InvalidOperationException("The address of the lobby server is unknown. Call SetUrl first.");
        if (expected is { } entry)
            Await(message, entry);
        if (message is IAccountChangeRequest && unconfirmed.Count > 0)
            SendAfterReload(message);
        else
            web.Request(message);
    }

    void Await(Protocol message, Waiting entry)
    {
        waiting.Add(message, entry);
        if (entry.ShowsSign)
            Indicator.Begin(message, entry.Screen);
    }

    /// <summary>Stores the player's IDs, which the match servers need as well.</summary>
    void OnLoggedIn()
    {
        User.Suid = web!.Client.Suid;
        User.AccountId = Account.AccountId;
    }

    void OnProcess(ReqAndRes exchange)
    {
        var request = exchange.Req.Protocol!;
        var entry = RemovePending(request);
        var result = exchange.Res?.Result ?? Result.DeserializationFailed;
        if (result is Result.UnknownError or Result.AccountNotSaved or Result.MaintenanceNow && entry is { Lost: { } lost })
        {
            // Background requests, which show no loading indicator, are repeated later. Most of their errors aren't shown.
            if (entry is { ShowsSign: true } || RequestErrorPopups.IsSessionEnd(result))
                RequestErrorPopups.Show(request, result);
            lost();
            return;
        }
        if (result != Result.OK)
        {
            if (entry is not null || RequestErrorPopups.IsSessionEnd(result))
                RequestErrorPopups.Show(request, result);
            GiveUp(RequestErrorPopups.IsSessionEnd(result) ? null : request, entry);
            return;
        }
        if (request == reloadRequest)
            ownedBefore = User.CountBelongings();
        try
        {
            User.ApplyResponse(request, exchange.Res!);
            Shop.ApplyResponse(exchange.Res!);
            entry?.Answered.Invoke(exchange);
        }
        catch (Exception error)
        {
            Log.Error(error);
            GiveUp(request, entry);
        }
    }

    /// <summary>Handles a failed request. If it could have changed the player's data, the data is loaded again.</summary>
    /// <param name="request">The request, or null if the data shouldn't be loaded again.</param>
    void GiveUp(Protocol? request, Waiting? entry)
    {
        if (request is IAccountChangeRequest)
        {
            ReloadPlayerData(entry is { } asked ? asked.Fail : null, entry?.Lost);
            return;
        }
        // If a request without a loading indicator fails, data may be missing. The game soon loads all data again.
        if (request is not null && entry is not { ShowsSign: true } && Global.Instance.UserDataLoad)
            MarkDataOutdated();
        entry?.Fail();
    }

    /// <summary>Called for each request that gets no response. Requests that fail together cause a single message.</summary>
    void OnRetryFailed(Protocol request)
    {
        var entry = RemovePending(request);
        if (request != reloadRequest)
            ShowNoResponse(request, entry);
        if (entry is { Lost: { } lost })
        {
            lost();
            return;
        }
        if (request is IAccountChangeRequest)
            unconfirmed.Add(request);
        GiveUp(request, entry);
    }

    /// <summary>Gives up a request that was never sent, and therefore hasn't changed anything.</summary>
    void GiveUpUnsent(Protocol request)
    {
        var entry = RemovePending(request);
        ShowNoResponse(request, entry);
        entry?.Fail();
    }

    void ShowNoResponse(Protocol request, Waiting? entry)
    {
        var now = App.Current.Time.RealNow;
        if (now != noResponseShownAt && RequestErrorPopups.ShowNoResponse(request, isAwaited: entry is not null))
            noResponseShownAt = now;
    }

    /// <summary>Removes a pending request. Returns its callbacks, or null if there are none or their screen is closed.</summary>
    Waiting? RemovePending(Protocol message)
    {
        if (!waiting.Remove(message, out var entry))
            return null;
        Indicator.End(message);
        if (!waiting.Values.Any(other => other.ShowsSign))
            SetIndicator(false);
        return entry.IsWanted ? entry : null;
    }
}
