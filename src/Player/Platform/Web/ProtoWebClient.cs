using System.Net.Http.Headers;
using Swingvale;
using SwingvaleGame;

namespace Tamrik;

/// <summary>
/// Talks with one web server: sends one request after the other, again when no answer comes in time, and hands the answers
/// out in order. All of it happens on the game's thread, but for the bytes' way there and back.
/// </summary>
public sealed class ProtoWebClient : IDisposable
{
    const int LongestAnswer = 4 * 1024 * 1024;

    static readonly SocketsHttpHandler connections = new() { MaxConnectionsPerServer = 10, UseProxy = false, UseCookies = false };

    static readonly HttpClient http = new(connections)
    {
        Timeout = Timeout.InfiniteTimeSpan, // time is measured here, by the game's clock
        MaxResponseContentBufferSize = LongestAnswer,
    };

    readonly TimeProvider clock;
    readonly Queue<ReqAndRes> ready = [];
    Uri url;
    LobbyKeys keys = new();
    long startTime;
    CancellationTokenSource? cancel;
    Task<ProtocolRes?>? attempt;

    public ProtoWebClient(string url, TimeProvider clock)
    {
        (this.url, this.clock) = (new(url), clock);
        startTime = clock.GetTimestamp();
    }

    /// <summary>Gets what went wrong, for those who look for faults.</summary>
    public event Action<string> Logged = static _ => { };

    /// <summary>The handshake is answered; true when the versions fit.</summary>
    public event Action<bool> Handshaked = static _ => { };

    public event Action Authenticated = static () => { };

    /// <summary>Every request that got an answer, in order.</summary>
    public event Action<ReqAndRes> Processing = static _ => { };

    /// <summary>A request goes out again; the number says how often it has.</summary>
    public event Action<Protocol, int> RetryOccurred = static (_, _) => { };

    /// <summary>A request won't be answered. Those behind it are given up too, and each is told.</summary>
    public event Action<Protocol> RetryFailed = static _ => { };

    /// <summary>How often a request is sent again before it is given up.</summary>
    public byte RetryMax { get; set; } = 5;

    /// <summary>Milliseconds for an answer.</summary>
    public uint TimeOut { get; set; } = 5000;

    public string URL
    {
        get => url.AbsoluteUri;
        set => url = new(value);
    }

    /// <summary>The player's number on the servers; 0 before the login.</summary>
    public long Suid { get; private set; }

    /// <summary>The session's number; 0 before the login.</summary>
    public uint Hash { get; private set; }

    /// <summary>Milliseconds since the request in flight was sent.</summary>
    public uint ElapsedTime => (uint)clock.GetElapsedTime(startTime).TotalMilliseconds;

    /// <summary>Bytes are on their way. Tests that step the clock wait until there are none.</summary>
    public bool IsInFlight => attempt is { IsCompleted: false };

    public void Request(Protocol message) => ready.Enqueue(new(Suid, message));

    /// <summary>Hands out an answer that has come, and sends the next request.</summary>
    public void Process()
    {
        if (attempt is { IsCompletedSuccessfully: true })
            Finish(attempt.Result);
        else if (attempt is { IsCompleted: true })
            NoteFault(attempt);

        if (cancel is not null)
        {
            if (ElapsedTime > TimeOut)
                Retry();
        }
        else if (ready.TryPeek(out var next))
        {
            Send(next);
        }
    }

    /// <summary>Takes the request in flight back; it goes out again with the next step.</summary>
    public void Abort()
    {
        cancel?.Cancel();
        (cancel, attempt) = (null, null);
        startTime = clock.GetTimestamp();
    }

    /// <summary>Forgets all requests.</summary>
    public void Reset()
    {
        Abort();
        ready.Clear();
    }

    public void Dispose() => Reset();

    void Send(ReqAndRes exchange)
    {
        startTime = clock.GetTimestamp();
        cancel = new();
        var (to, request, known, callOff) = (url, LobbyFrame.PackRequest(exchange.Req, Hash, keys), keys, cancel.Token);
        attempt = Task.Run(() => Exchange(to, request, known, callOff)); // even the first bytes take the game too long
    }

    /// <summary>Whatever goes wrong here counts as no answer: the request goes out again when its time is over.</summary>
    static async Task<ProtocolRes?> Exchange(Uri url, byte[] request, LobbyKeys keys, CancellationToken cancel)
    {
        using var content = new ByteArrayContent(request);
        content.Headers.ContentType = new MediaTypeHeaderValue("application/octet-stream");
        using var response = await http.PostAsync(url, content, cancel).ConfigureAwait(false);
        response.EnsureSuccessStatusCode();
        return LobbyFrame.ReadAnswer(await response.Content.ReadAsByteArrayAsync(cancel).ConfigureAwait(false), keys);
    }

    /// <summary>The request waits for the end of its time all the same, so that a server that is down isn't hammered.</summary>
    void NoteFault(Task fault)
    {
        attempt = null;
        Logged(fault.Exception?.InnerException?.Message ?? "The request was called off.");
    }

    void Retry()
    {
        var exchange = ready.Peek();
        var count = exchange.IncreaseRetry();
        Abort();
        if (count <= RetryMax)
        {
            RetryOccurred(exchange.Req.Protocol!, count);
            return;
        }
        var lost = ready.ToArray();
        ready.Clear();
        foreach (var request in lost)
            RetryFailed(request.Req.Protocol!);
    }

    void Finish(ProtocolRes? answer)
    {
        (cancel, attempt) = (null, null);
        var exchange = ready.Dequeue();
        exchange.Res = answer;
        TakeKeys(answer);
        Processing(exchange);
    }

    void TakeKeys(ProtocolRes? answer)
    {
        switch (answer)
        {
            case HandshakeRes handshake:
                if (handshake.ProtocolVersionOK)
                    keys = new([handshake.Key1, handshake.Key2, handshake.Key3, handshake.Key4], Hash);
                Handshaked(handshake.ProtocolVersionOK);
                break;
            case ILoginRes login when answer.Result == Result.OK:
                (Suid, Hash) = (login.Suid, login.Hash);
                keys = new(keys.Words, Hash);
                Authenticated();
                break;
        }
    }
}
