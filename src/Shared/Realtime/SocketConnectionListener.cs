using System.Net;
using System.Net.Sockets;

namespace G.Network;

/// <summary>Accepts connections to a server and passes the sockets to a callback.</summary>
public sealed class SocketConnectionListener : IDisposable
{
    /// <summary>The delay after a failed attempt to accept a connection, for example because too many are open.</summary>
    static readonly TimeSpan errorPause = TimeSpan.FromMilliseconds(200);

    readonly Socket listener;
    readonly Action<Socket> accepted;

    /// <param name="port">The port to listen on, or 0 for any free port.</param>
    /// <param name="accepted">Called for each new connection, usually on a worker thread.</param>
    public SocketConnectionListener(IPAddress address, int port, Action<Socket> accepted)
    {
        this.accepted = accepted;
        listener = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        listener.Bind(new IPEndPoint(address, port));
        listener.Listen();
        EndPoint = (IPEndPoint)listener.LocalEndPoint!;
        _ = AcceptAsync();
    }

    public IPEndPoint EndPoint { get; }

    public void Dispose() => listener.Dispose();

    async Task AcceptAsync()
    {
        while (await NextAsync().ConfigureAwait(false) is { } socket)
            accepted(socket);
    }

    /// <summary>Waits for the next connection. Returns null when the listener has been disposed.</summary>
    async Task<Socket?> NextAsync()
    {
        while (true)
        {
            try
            {
                return await listener.AcceptAsync().ConfigureAwait(false);
            }
            catch (SocketException e) when (e.SocketErrorCode is SocketError.ConnectionAborted or SocketError.ConnectionReset)
            {
                // The client disconnected before the connection was accepted, so wait for the next client.
            }
            catch (Exception e) when (
                e is ObjectDisposedException or SocketException { SocketErrorCode: SocketError.OperationAborted })
            {
                return null;
            }
            catch (SocketException)
            {
                await Task.Delay(errorPause).ConfigureAwait(false); // there may be too many connections, so wait for some to end
            }
        }
    }
}
