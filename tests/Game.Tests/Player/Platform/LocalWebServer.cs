using System.Net;
using System.Net.Sockets;

/// <summary>A local web server that reserves its port immediately, but refuses connections until it is opened.</summary>
sealed class LocalWebServer : IDisposable
{
    readonly Socket place = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    readonly HttpListener listener = new();

    public LocalWebServer()
    {
        place.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        Address = $"http://127.0.0.1:{((IPEndPoint)place.LocalEndPoint!).Port}/";
    }

    public string Address { get; }

    public HttpListener Open()
    {
        listener.Prefixes.Add(Address);
        place.Dispose();
        listener.Start();
        return listener;
    }

    public void Dispose()
    {
        place.Dispose();
        listener.Close();
    }
}
