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

/// <summary>
/// A minimal HTTP server on top of Kestrel. It doesn't use the rest of ASP.NET Core, which would take too long to start.
/// </summary>
sealed class WebServer : IHttpApplication<HttpContext>, IDisposable
{
    /// <summary>Maximum size of a request, in bytes. The game's requests are far smaller.</summary>
    const int LongestRequest = 64 * 1024;

    /// <summary>
    /// Longest time that a reply is held back. After that the client has given up waiting and sends the request again.
    /// </summary>
    static readonly TimeSpan longestWait = TimeSpan.FromSeconds(5);

    readonly KestrelServer server;
    readonly Dictionary<string, WebRequestHandler> answers = [];
    readonly List<WebFiles> files = [];
    readonly ConnectionLimiter lines = new();
    readonly WebRequestHandler refuseLong;
    readonly NetworkSettings doors;
    readonly TimeProvider clock;
    readonly string secret = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
    int held;

    /// <param name="refuseLong">Creates the reply to requests that are too long.</param>
    public WebServer(WebRequestHandler refuseLong, NetworkSettings doors, TimeProvider clock)
    {
        (this.refuseLong, this.doors, this.clock) = (refuseLong, doors, clock);
        var options = new KestrelServerOptions { AddServerHeader = false };
        options.Listen(doors.Address, port: 0, door => door.Use(next => line => lines.Attend(line, next)));
        var log = NullLoggerFactory.Instance; // it would only report clients that disconnect
        server = new(Options.Create(options), new SocketTransportFactory(Options.Create(new SocketTransportOptions()), log), log);
    }

    /// <summary>
    /// The URL under which players reach this server, ending with a slash. Available after <see cref="Start"/>.
    /// </summary>
    public string Address =>
        new UriBuilder(server.Features.Get<IServerAddressesFeature>()!.Addresses.First()) { Host = doors.Host }.Uri.AbsoluteUri;

    /// <summary>
    /// The URL for requests, ending with a slash. It contains a random part, so that web pages and other programs
    /// on the computer can't send any.
    /// </summary>
    public string SecretAddress => $"{Address}{secret}/";

    /// <summary>Number of replies that are held back until the clock advances.</summary>
    public int HeldReplies => held;

    public void Serve(string path, WebRequestHandler answer) => answers.Add($"/{secret}/{path}", answer);

    /// <param name="path">The path that the files' URLs start with, ending with a slash.</param>
    public void ServeFiles(string path, string folder) => files.Add(new("/" + path, folder));

    public void Start() => server.StartAsync(this, CancellationToken.None).GetAwaiter().GetResult();

    public void Dispose()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        server.StopAsync(patience.Token).GetAwaiter().GetResult();
        server.Dispose();
    }

    HttpContext IHttpApplication<HttpContext>.CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    void IHttpApplication<HttpContext>.DisposeContext(HttpContext context, Exception? exception)
    {
    }

    async Task IHttpApplication<HttpContext>.ProcessRequestAsync(HttpContext context)
    {
        if (!answers.TryGetValue(context.Request.Path, out var answer))
        {
            foreach (var folder in files)
            {
                if (folder.Find(context.Request) is { } file)
                {
                    await WebFiles.Send(file, context);
                    return;
                }
            }
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        lines.Forget(context.Connection.Id);
        var (reply, delay) = await Reply(context.Request.Body, answer);
        if (delay > longestWait)
            (reply, delay) = (null, longestWait);
        if (delay > TimeSpan.Zero)
            await Hold(delay);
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
    /// Waits on the servers' clock. The timer itself decrements the counter, so the counter is right as soon as
    /// a test has advanced the clock.
    /// </summary>
    async Task Hold(TimeSpan delay)
    {
        var over = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Interlocked.Increment(ref held);
        await using var timer = clock.CreateTimer(
            _ =>
            {
                Interlocked.Decrement(ref held);
                over.SetResult();
            },
            null, delay, Timeout.InfiniteTimeSpan);
        await over.Task;
    }

    async Task<WebReply> Reply(Stream body, WebRequestHandler answer)
    {
        var request = ArrayPool<byte>.Shared.Rent(LongestRequest + 1);
        try
        {
            var length = 0;
            for (var read = -1; read != 0 && length <= LongestRequest; length += read)
                read = await body.ReadAsync(request.AsMemory(length));
            return length > LongestRequest ? refuseLong([]) : answer(request.AsSpan(0, length));
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(request);
        }
    }
}
