using System.Net;
using System.Net.Sockets;

namespace G.Network;

/// <summary>A server's door: hands every socket that connects to its owner.</summary>
public sealed class FrameListener : IDisposable
{
    /// <summary>Long enough for other connections to end when there were too many.</summary>
    static readonly TimeSpan errorPause = TimeSpan.FromMilliseconds(200);

    readonly Socket door;
    readonly Action<Socket> accepted;

    /// <param name="address">Where to listen.</param>
    /// <param name="port">0 takes any free port.</param>
    /// <param name="accepted">Called on a worker thread.</param>
    public FrameListener(IPAddress address, int port, Action<Socket> accepted)
    {
        this.accepted = accepted;
        door = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        door.Bind(new IPEndPoint(address, port));
        door.Listen();
        EndPoint = (IPEndPoint)door.LocalEndPoint!;
        _ = AcceptAsync();
    }

    public IPEndPoint EndPoint { get; }

    public void Dispose() => door.Dispose();

    async Task AcceptAsync()
    {
        while (await NextAsync().ConfigureAwait(false) is { } visitor)
            accepted(visitor);
    }

    /// <summary>Null once the door is closed.</summary>
    async Task<Socket?> NextAsync()
    {
        while (true)
        {
            try
            {
                return await door.AcceptAsync().ConfigureAwait(false);
            }
            catch (SocketException e) when (e.SocketErrorCode is SocketError.ConnectionAborted or SocketError.ConnectionReset)
            {
                // A visitor who left before we opened.
            }
            catch (Exception e) when (
                e is ObjectDisposedException or SocketException { SocketErrorCode: SocketError.OperationAborted })
            {
                return null;
            }
            catch (SocketException)
            {
                await Task.Delay(errorPause).ConfigureAwait(false); // such as too many open files: it passes
            }
        }
    }
}
