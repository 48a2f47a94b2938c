using System.Net.Http.Headers;
using Swingvale;
using SwingvaleGame;

namespace Tamrik;

/// <summary>
/// Sends requests to a web server, one at a time. If no response arrives in time, the request is sent again. Responses are
/// delivered in order on the game thread. They are received and decoded in the background.
/// </summary>
public sealed class ProtoWebClient : IDisposable
{
    const int MaxResponseSize = 4 * 1024 * 1024;

    static readonly SocketsHttpHandler connections = new() { MaxConnectionsPerServer = 10, UseProxy = false, UseCookies = false };

    static readonly HttpClient http = new(connections)
    {
        Timeout = Timeout.InfiniteTimeSpan, // the timeout is measured with the game's clock instead
        MaxResponseContentBufferSize = MaxResponseSize,
    };

    readonly TimeProvider clock;
    readonly Queue<ReqAndRes> queue = [];
    Uri url;
    LobbyEncryptionKeys keys = new();
    long startTime;
    CancellationTokenSource? cancel;
    Task<ProtocolRes?>? attempt;

    public ProtoWebClient(string url, TimeProvider clock)
    {
        (this.url, this.clock) = (new(url), clock);
        startTime = clock.GetTimestamp();
    }

    /// <summary>Raised with the error message of a failed transfer, for debugging.</summary>
    public event Action<string> Logged = static _ => { };

    /// <summary>Raised after the handshake, with whether the protocol versions match.</summary>
    public event Action<bool> Handshaked = static _ => { };

    public event Action Authenticated = static () => { };

    /// <summary>Raised for each request that has got a response, in order.</summary>
    public event Action<ReqAndRes> Processing = static _ => { };

    /// <summary>Raised when a request is sent again, with the number of retries so far.</summary>
    public event Action<Protocol, int> RetryOccurred = static (_, _) => { };

    /// <summary>Raised for a request that failed after all retries, and for all requests behind it in the queue.</summary>
    public event Action<Protocol> RetryFailed = static _ => { };

    public byte RetryMax { get; set; } = 5;

    /// <summary>Maximum time to wait for a response, in milliseconds.</summary>
    public uint TimeOut { get; set; } = 5000;

    public string URL
    {
        get => url.AbsoluteUri;
        set => url = new(value);
    }

    /// <summary>The player's ID on the servers, or 0 before the login.</summary>
    public long Suid { get; private set; }

    /// <summary>The ID of the session, or 0 before the login.</summary>
    public uint Hash { get; private set; }

    /// <summary>The time since the current request was sent, in milliseconds.</summary>
    public uint ElapsedTime => (uint)clock.GetElapsedTime(startTime).TotalMilliseconds;

    /// <summary>Whether a transfer is in progress. Tests that control the clock wait until it has ended.</summary>
    public bool IsInFlight => attempt is { IsCompleted: false };

    public void Request(Protocol message) => queue.Enqueue(new(Suid, message));

    /// <summary>Delivers a response that has arrived, and sends the next request. Must be called in every frame.</summary>
    public void Process()
    {
        if (attempt is { IsCompletedSuccessfully: true })
            Finish(attempt.Result);
        else if (attempt is { IsCompleted: true })
            LogFailure(attempt);

        if (cancel is not null)
        {
            if (ElapsedTime > TimeOut)
                Retry();
        }
        else if (queue.TryPeek(out var next))
        {
            Send(next);
        }
    }

    /// <summary>Cancels the current transfer. The request stays in the queue, so <see cref="Process"/> sends it again.</summary>
    public void Abort()
    {
        cancel?.Cancel();
        (cancel, attempt) = (null, null);
        startTime = clock.GetTimestamp();
    }

    public void Reset()
    {
        Abort();
        queue.Clear();
    }

    public void Dispose() => Reset();

    void Send(ReqAndRes exchange)
    {
        startTime = clock.GetTimestamp();
        cancel = new();
        var (address, request, currentKeys, token) =
            (url, LobbyMessageCodec.PackRequest(exchange.Req, Hash, keys), keys, cancel.Token);
        // Starting the transfer on this thread would delay the frame.
        attempt = Task.Run(() => Exchange(address, request, currentKeys, token));
    }

    /// <summary>Sends a request and reads the response.</summary>
    static async Task<ProtocolRes?> Exchange(Uri url, byte[] request, LobbyEncryptionKeys keys, CancellationToken cancel)
    {
        using var content = new ByteArrayContent(request);
        content.Headers.ContentType = new MediaTypeHeaderValue("application/octet-stream");
        using var response = await http.PostAsync(url, content, cancel).ConfigureAwait(false);
        response.EnsureSuccessStatusCode();
        return LobbyMessageCodec.ReadResponse(await response.Content.ReadAsByteArrayAsync(cancel).ConfigureAwait(false), keys);
    }

    /// <summary>
    /// Logs a failed transfer. The request is only repeated after the timeout, to reduce the load on the server.
    /// </summary>
    void LogFailure(Task failed)
    {
        attempt = null;
        Logged(failed.Exception?.InnerException?.Message ?? "The request was cancelled.");
    }

    void Retry()
    {
        var exchange = queue.Peek();
        var count = exchange.IncreaseRetry();
        Abort();
        if (count <= RetryMax)
        {
            RetryOccurred(exchange.Req.Protocol!, count);
            return;
        }
        var lost = queue.ToArray();
        queue.Clear();
        foreach (var request in lost)
            RetryFailed(request.Req.Protocol!);
    }

    void Finish(ProtocolRes? answer)
    {
        (cancel, attempt) = (null, null);
        var exchange = queue.Dequeue();
        exchange.Res = answer;
        UpdateKeys(answer);
        Processing(exchange);
    }

    void UpdateKeys(ProtocolRes? answer)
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
                keys = new(keys.HandshakeKey, Hash);
                Authenticated();
                break;
        }
    }
}
