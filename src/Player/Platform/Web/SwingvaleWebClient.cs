using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>
/// Through this every screen asks the lobby. A screen hears only good answers; whatever goes wrong is shown to the player
/// here.
/// </summary>
public sealed partial class SwingvaleWebClient
{
    const byte Resends = 3;

    /// <summary>Milliseconds.</summary>
    const uint UsualAnswer = 250;

    readonly Dictionary<Protocol, Waiting> waiting = new(ReferenceEqualityComparer.Instance);
    readonly object ownWait = new();
    WebClient? web;
    double lossTold = double.NaN;

    /// <param name="Screen">Who asks, if the answer is of no use without them.</param>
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

    /// <summary>The one of the running game. The title gives it its address.</summary>
    public static SwingvaleWebClient Instance => App.Current.Service<SwingvaleWebClient>();

    static WaitSign Sign => UIManager.Instance.WaitSign;

    /// <summary>Off where no lobby is there to answer: requests are dropped.</summary>
    public bool RequestAble { get; set; } = true;

    /// <summary>Answers where screens are shown without a lobby. A question that it has no answer to is dropped.</summary>
    public Func<Protocol, ProtocolRes?>? StandIn { private get; set; }

    /// <summary>Gets each sign of life's answer, which may carry a notice to everybody.</summary>
    public event Action<AliveRes> AliveAnswered = static _ => { };

    /// <summary>Names the lobby to ask from now on. It is open.</summary>
    public void SetUrl(string url)
    {
        var next = WebClient.GetInstance(url);
        if (next != web)
            Join(next);
        SetAlivePeriod(); // maintenance may have ended in the meantime
    }

    /// <summary>Asks, and keeps the player waiting until the answer is there. Screens ask by <c>this.Ask</c> instead.</summary>
    /// <param name="answered">Runs for a good answer. The player's data has taken it over already.</param>
    /// <param name="failed">
    /// Runs when there will be none, after the player was told. If the request could have changed something, the player's data
    /// is by then as the servers have it.
    /// </param>
    /// <param name="showIndicator">Off for what the player needn't wait for.</param>
    /// <param name="screen">Who asks: once it has gone, nobody waits any more and no callback runs.</param>
    /// <param name="lost">
    /// Takes the place of <paramref name="failed"/> when no answer has come at all, or the servers can't save anything now or
    /// are closed. It deals with the doubt itself, perhaps by asking once more.
    /// </param>
    public void Request<T>(
        IAsk<T> message, Action<T> answered, Action? failed = null, bool showIndicator = true, Component? screen = null,
        Action? lost = null)
        where T : ProtocolRes =>
        Send((Protocol)message, new(exchange => answered((T)exchange.Res!), failed, lost, showIndicator, screen));

    /// <summary>Tells the lobby something; its answer doesn't matter.</summary>
    public void Request(Protocol message) => Send(message, null);

    /// <summary>Keeps the player waiting for something else than an answer. The next answer takes the sign away.</summary>
    public void SetIndicator(bool visible)
    {
        if (visible)
            Sign.Begin(ownWait);
        else
            Sign.End(ownWait);
    }

    /// <summary>The line is slow: an answer has been on its way for longer than most take.</summary>
    public bool IsKeptWaiting => web is { Client: { IsInFlight: true, ElapsedTime: > UsualAnswer } };

    public bool IsIndicator() => Sign.IsWaiting;

    /// <summary>Forgets who waits for answers. Those who deal with a lost one themselves are told.</summary>
    public void InitOnProcess()
    {
        var forgotten = waiting.ToArray();
        waiting.Clear();
        foreach (var (message, entry) in forgotten)
        {
            Sign.End(message);
            entry.Lost?.Invoke();
        }
        foreach (var (_, lost) in afterLook.ToArray())
            lost?.Invoke();
        (look, isDoubtful) = (null, false);
        doubted.Clear();
        afterLook.Clear();
        SetIndicator(false);
    }

    /// <param name="seconds">Between two signs of life.</param>
    internal void SetAlivePeriod(int seconds = 30) => web?.SetAliveConfig(seconds, answer =>
    {
        AliveAnswered(answer);
        TryLookAgain();
    });

    void Join(WebClient next)
    {
        if (web.Alive())
            web.Owner.Destroy(); // or it would go on asking a lobby that has moved
        web = next;
        web.Client.RetryMax = Resends;
        web.Processing += OnProcess;
        web.Client.RetryFailed += OnRetryFailed;
        web.LoggedIn += OnLoggedIn;
    }

    void Send(Protocol message, Waiting? expected)
    {
        if (ControllerManager.Instance.IsStartingOver)
        {
            expected?.Lost?.Invoke(); // like those that are forgotten at that moment
            return;
        }
        if (!RequestAble)
            return;
        if (StandIn is not null)
        {
            if (expected is not { } asked || StandIn(message) is not { } answer)
                return;
            Await(message, asked);
            App.Current.Post(() => OnProcess(new(0, message) { Res = answer }));
            return;
        }
        if (web is null)
            throw new InvalidOperationException("Nobody has said where the lobby is: call SetUrl first.");
        if (expected is { } entry)
            Await(message, entry);
        if (message is IChange && doubted.Count > 0)
            SendAfterLook(message);
        else
            web.Request(message);
    }

    void Await(Protocol message, Waiting entry)
    {
        waiting.Add(message, entry);
        if (entry.ShowsSign)
            Sign.Begin(message, entry.Screen);
    }

    /// <summary>The servers of matches want to hear who it is, too.</summary>
    void OnLoggedIn()
    {
        User.Suid = web!.Client.Suid;
        User.AccountId = Account.AccountId;
    }

    void OnProcess(ReqAndRes exchange)
    {
        var request = exchange.Req.Protocol!;
        var entry = TakeOut(request);
        var result = exchange.Res?.Result ?? Result.DeserializationFailed;
        if (result is Result.UnknownError or Result.AccountNotSaved or Result.MaintenanceNow && entry is { Lost: { } lost })
        {
            if (entry is { ShowsSign: true } || WebErrors.IsForEverybody(result))
                WebErrors.Show(request, result); // what is asked again and again in the background is told once
            lost();
            return;
        }
        if (result != Result.OK)
        {
            if (entry is not null || WebErrors.IsForEverybody(result))
                WebErrors.Show(request, result);
            GiveUp(WebErrors.IsForEverybody(result) ? null : request, entry);
            return;
        }
        if (request == look)
            known = User.CountBelongings();
        try
        {
            User.TakeAnswer(request, exchange.Res!);
            entry?.Answered.Invoke(exchange);
        }
        catch (Exception error)
        {
            Log.Error(error);
            GiveUp(request, entry);
        }
    }

    /// <param name="request">None if there is nothing more to be asked in this visit.</param>
    void GiveUp(Protocol? request, Waiting? entry)
    {
        if (request is IChange)
        {
            LookAgain(entry is { } asked ? asked.Fail : null, entry?.Lost);
            return;
        }
        // A player who waits can press again. What the game asks on its own would stay unknown.
        if (request is not null && entry is not { ShowsSign: true } && Global.Instance.UserDataLoad)
            LookSoon();
        entry?.Fail();
    }

    /// <summary>Requests that wait in a row are lost together: the player hears of the first.</summary>
    void OnRetryFailed(Protocol request)
    {
        var entry = TakeOut(request);
        if (request != look)
            TellLoss(request, entry);
        if (entry is { Lost: { } lost })
        {
            lost();
            return;
        }
        if (request is IChange)
            doubted.Add(request);
        GiveUp(request, entry);
    }

    /// <summary>It never went out, so nothing can have come of it.</summary>
    void GiveUpUnsent(Protocol request)
    {
        var entry = TakeOut(request);
        TellLoss(request, entry);
        entry?.Fail();
    }

    void TellLoss(Protocol request, Waiting? entry)
    {
        var now = App.Current.Time.RealNow;
        if (now != lossTold && WebErrors.ShowLost(request, isAwaited: entry is not null))
            lossTold = now;
    }

    /// <summary>Removed before anything runs for it: that may ask the same again.</summary>
    Waiting? TakeOut(Protocol message)
    {
        if (!waiting.Remove(message, out var entry))
            return null;
        Sign.End(message);
        if (!waiting.Values.Any(other => other.ShowsSign))
            SetIndicator(false);
        return entry.IsWanted ? entry : null;
    }
}
