using System.Buffers;
using System.Net;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Server;

/// <summary>Answers to the bytes of one request.</summary>
delegate byte[] WebAnswer(ReadOnlySpan<byte> request);

/// <summary>
/// The framework's web server, alone: everything around it would take longer to start than the game can wait. Each path has
/// one that answers.
/// </summary>
sealed class WebServer : IHttpApplication<HttpContext>, IDisposable
{
    /// <summary>No request of the game comes near this.</summary>
    const int LongestRequest = 64 * 1024;

    readonly KestrelServer server;
    readonly Dictionary<string, WebAnswer> answers = [];
    readonly WebAnswer refuseLong;

    /// <param name="refuseLong">Answers what is too long to be read.</param>
    /// <param name="port">0 takes any free port.</param>
    public WebServer(WebAnswer refuseLong, int port)
    {
        this.refuseLong = refuseLong;
        var options = new KestrelServerOptions { AddServerHeader = false };
        options.Listen(IPAddress.Loopback, port);
        var log = NullLoggerFactory.Instance; // it only tells of callers who hang up
        server = new(Options.Create(options), new SocketTransportFactory(Options.Create(new SocketTransportOptions()), log), log);
    }

    /// <summary>Where it listens, with a slash at the end; known once it has started.</summary>
    public string Address => server.Features.Get<IServerAddressesFeature>()!.Addresses.First() + "/";

    public void Serve(string path, WebAnswer answer) => answers.Add("/" + path, answer);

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
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        var reply = await Reply(context.Request.Body, answer);
        context.Response.ContentType = "application/octet-stream";
        context.Response.ContentLength = reply.Length;
        await context.Response.Body.WriteAsync(reply);
    }

    async Task<byte[]> Reply(Stream body, WebAnswer answer)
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
