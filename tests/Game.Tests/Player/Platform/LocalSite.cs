using System.Net;
using System.Net.Sockets;

/// <summary>A web address of this computer. Until it opens, callers are refused, and nobody else can take its place.</summary>
sealed class LocalSite : IDisposable
{
    readonly Socket place = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    readonly HttpListener site = new();

    public LocalSite()
    {
        place.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        Address = $"http://127.0.0.1:{((IPEndPoint)place.LocalEndPoint!).Port}/";
    }

    public string Address { get; }

    public HttpListener Open()
    {
        site.Prefixes.Add(Address);
        place.Dispose();
        site.Start();
        return site;
    }

    public void Dispose()
    {
        place.Dispose();
        site.Close();
    }
}
