/*
 * Acts as one player of a match at the level of network messages, for duels and battle royales
 * alike, since TProtocol selects the message family. Play connects, logs in, waits for the other
 * players and repeats turns until the time is over. Each step goes through Ask, which registers a
 * predicate and sends a request; OnProcess completes the wait when a message satisfies that
 * predicate. The keys are shared state: the login uses the key from the invitation, and later
 * requests need the one that the server sends.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using G.Network;
using G.Util;
using Server;
using Swingvale;

/// <summary>Plays a match without running the game, and measures the response times.</summary>
sealed class MatchLoadClient<TProtocol> : TcpClient where TProtocol : class, IMessage
{
    static readonly MessageFactory messages = MessageFactory.Of<TProtocol>();
    /// <summary>
    /// Applies separately to the connection and to each awaited response, matchmaking included.
    /// When it runs out, WaitAsync throws and Play fails.
    /// </summary>
    static readonly TimeSpan timeout = TimeSpan.FromSeconds(60);

    readonly ConcurrentDictionary<Predicate<TProtocol>, TaskCompletionSource> awaited = [];
    /// <summary>
    /// Continuations run asynchronously so that the rest of Play doesn't run inside the network
    /// callback that completes the task.
    /// </summary>
    readonly TaskCompletionSource connected = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly List<double> times = [];
    readonly MatchConnectionDetails invitation;
    long playerId;

    public MatchLoadClient(MatchConnectionDetails invitation)
    {
        this.invitation = invitation;
        KeyChain.Set(KeyIndex.Common, invitation.Key);
    }

    /// <summary>Plays a match for the given time, and returns the servers' response times in milliseconds.</summary>
    /// <param name="isFound">Returns whether a message from the servers means that matchmaking has succeeded.</param>
    public async Task<List<double>> Play(TProtocol login, Predicate<TProtocol> isFound, TimeSpan time)
    {
        Connect(invitation.Host, invitation.Port);
        await connected.Task.WaitAsync(timeout);
        // Runs beside the turns, the first time after two seconds. These messages use
        // KeyIndex.None, so they don't depend on the server's key having arrived.
        using var alive = new Timer(_ => Send(messages.Create<IKeepAliveMessage>()), null, 2_000, 2_000);
        await Ask(login, isFound);
        await Ask(messages.Create<ILoadingEndReport>(), static message => message is IAllPlayersLoadedNotification);
        await Ask(messages.Create<IGameStartRequest>(), static message => message is IGameStartNotification);
        var ball = 0;
        // The time is checked only between turns, so a turn that has begun is finished. Each
        // complete turn adds three response times; login and loading add none.
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < time;)
            await PlayTurn(ball++);
        Disconnect();
        return times;
    }

    protected override void OnConnect(int error)
    {
        if (error == 0)
            connected.TrySetResult();
        else
            connected.TrySetException(new IOException("Can't connect to the match server."));
    }

    protected override bool OnProcess(ReadOnlyMemory<byte> body, KeyIndex key)
    {
        var message = MessageSerializer.Deserialize<TProtocol?>(body)!;
        // Reflection finds the key in either message family. It must be stored before the loop
        // below completes a wait, because Play may then send its next request at once, which needs
        // KeyIndex.Remote.
        if (message.GetType().GetProperty("RemoteKey")?.GetValue(message) is string remote)
        {
            KeyChain.Set(KeyIndex.Remote, remote);
            playerId = (long)message.GetType().GetProperty("PlayerId")!.GetValue(message)!;
        }
        foreach (var (isIt, waiting) in awaited)
        {
            // Messages that nobody waits for are ignored here. Whoever removes the entry completes
            // it, so SetResult is called once for each wait.
            if (isIt(message) && awaited.TryRemove(isIt, out _))
                waiting.SetResult();
        }
        return true;
    }

    async Task PlayTurn(int ball)
    {
        // Comparing the player's ID keeps another player's turn from ending this wait. The pauses
        // in the turn stand for play and aren't measured; together they last about 3.2 to 4.6
        // seconds.
        await Measure(
            messages.Create<ITurnStartRequest>(), message => message is ITurnStartNotification turn && turn.PlayerId == playerId);
        await Task.Delay(Random.Shared.Next(800, 1_200));
        var pitch = messages.Create<IPitchingStartReport>();
        (pitch.BallType, pitch.BallSpeed) = (1, 85);
        Send(pitch);
        await Task.Delay(900);
        Send(messages.Create<IHittingStartReport>());
        var hit = messages.Create<IBattedBallReport>();
        (hit.X, hit.Y, hit.V) = (90, 30, 40);
        Send(hit);
        await Task.Delay(Random.Shared.Next(1_500, 2_500));
        var score = messages.Create<IScoreReport>();
        (score.Id, score.SecureScore) = (ball, ScoreResult.ComputeChecksum(0, 0, 0, ball));
        await Measure(score, message => message is IScoreNotification response && response.PlayerId == playerId);
        await Measure(
            messages.Create<ITurnEndRequest>(), message => message is ITurnEndNotification turn && turn.PlayerId == playerId);
    }

    async Task Measure(object request, Predicate<TProtocol> isResponse)
    {
        var start = Stopwatch.GetTimestamp();
        await Ask(request, isResponse);
        times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }

    async Task Ask(object request, Predicate<TProtocol> isResponse)
    {
        var response = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        // Registered before sending, because a quick response could otherwise arrive while nothing
        // waits for it.
        awaited[isResponse] = response;
        Send(request);
        await response.Task.WaitAsync(timeout);
    }

    void Send(object message)
    {
        var key = message switch
        {
            IKeepAliveMessage => KeyIndex.None,
            ILoginMessage => KeyIndex.Common,
            _ => KeyIndex.Remote,
        };
        var bytes = MessageSerializer.Serialize((TProtocol)message);
        Send(bytes, 0, bytes.Length, key);
    }
}
