using System.Buffers;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Server;

/// <summary>A minimal HTTP server on top of Kestrel. The rest of ASP.NET Core would take too long to start.</summary>
sealed class WebServer : IHttpApplication<HttpContext>, IDisposable
{
    /// <summary>Maximum size of a request's body, in bytes. The game's requests are far smaller.</summary>
    const int MaxRequestLength = 64 * 1024;

    /// <summary>
    /// Maximum time by which tests can delay a reply. For longer delays, the reply is an error after this time.
    /// </summary>
    static readonly TimeSpan maxDelay = TimeSpan.FromSeconds(5);

    readonly KestrelServer server;
    readonly Dictionary<string, WebRequestHandler> handlers = [];
    readonly List<StaticFileFolder> files = [];
    readonly ConnectionLimiter limiter = new();
    readonly WebRequestHandler refuseTooLong;
    readonly NetworkSettings network;
    readonly TimeProvider clock;
    readonly string secret = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
    int delayedCount;

    /// <param name="refuseTooLong">Creates the reply to requests that are too long.</param>
    public WebServer(WebRequestHandler refuseTooLong, NetworkSettings network, TimeProvider clock)
    {
        (this.refuseTooLong, this.network, this.clock) = (refuseTooLong, network, clock);
        var options = new KestrelServerOptions { AddServerHeader = false };
        options.Listen(
            network.Address, port: 0, endpoint => endpoint.Use(next => connection => limiter.HandleConnection(connection, next)));
        // Kestrel's log isn't needed, because it would mostly report that clients have disconnected.
        var log = NullLoggerFactory.Instance;
        server = new(Options.Create(options), new SocketTransportFactory(Options.Create(new SocketTransportOptions()), log), log);
    }

    /// <summary>The URL of this server for players, ending with a slash. Available after <see cref="Start"/>.</summary>
    public string Address =>
        new UriBuilder(server.Features.Get<IServerAddressesFeature>()!.Addresses.First()) { Host = network.Host }.Uri.AbsoluteUri;

    /// <summary>The URL for requests, ending with a slash. Its random part keeps out web pages and other programs.</summary>
    public string SecretAddress => $"{Address}{secret}/";

    /// <summary>Number of replies that are held back until the clock advances.</summary>
    public int DelayedResponses => delayedCount;

    public void Serve(string path, WebRequestHandler answer) => handlers.Add($"/{secret}/{path}", answer);

    /// <param name="path">The path that the files' URLs start with, ending with a slash.</param>
    public void ServeFiles(string path, string folder) => files.Add(new("/" + path, folder));

    public void Start() => server.StartAsync(this, CancellationToken.None).GetAwaiter().GetResult();

    public void Dispose()
    {
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        server.StopAsync(timeout.Token).GetAwaiter().GetResult();
        server.Dispose();
    }

    HttpContext IHttpApplication<HttpContext>.CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    void IHttpApplication<HttpContext>.DisposeContext(HttpContext context, Exception? exception)
    {
    }

    async Task IHttpApplication<HttpContext>.ProcessRequestAsync(HttpContext context)
    {
        if (!handlers.TryGetValue(context.Request.Path, out var answer))
        {
            foreach (var folder in files)
            {
                if (folder.Find(context.Request) is { } file)
                {
                    await StaticFileFolder.Send(file, context);
                    return;
                }
            }
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        limiter.StopCounting(context.Connection.Id);
        var (reply, delay) = await Reply(context.Request.Body, answer);
        if (delay > maxDelay)
            (reply, delay) = (null, maxDelay);
        if (delay > TimeSpan.Zero)
            await WaitForDelay(delay);
        if (reply is null)
        {
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            return;
        }
        context.Response.ContentType = "application/octet-stream";
        context.Response.ContentLength = reply.Length;
        await context.Response.Body.WriteAsync(reply);
    }

    /// <summary>
    /// Holds back a reply for the given time. <see cref="DelayedResponses"/> is lowered in the timer's callback, so that tests
    /// see the correct number as soon as they have advanced the clock.
    /// </summary>
    async Task WaitForDelay(TimeSpan delay)
    {
        var over = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Interlocked.Increment(ref delayedCount);
        await using var timer = clock.CreateTimer(
            _ =>
            {
                Interlocked.Decrement(ref delayedCount);
                over.SetResult();
            },
            null, delay, Timeout.InfiniteTimeSpan);
        await over.Task;
    }

    async Task<WebResponse> Reply(Stream body, WebRequestHandler answer)
    {
        var request = ArrayPool<byte>.Shared.Rent(MaxRequestLength + 1);
        try
        {
            var length = 0;
            for (var read = -1; read != 0 && length <= MaxRequestLength; length += read)
                read = await body.ReadAsync(request.AsMemory(length));
            return length > MaxRequestLength ? refuseTooLong([]) : answer(request.AsSpan(0, length));
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(request);
        }
    }
}
