using System.Net;

namespace Server;

/// <summary>The network settings of all servers. By default they can only be reached from this computer.</summary>
public sealed record NetworkSettings
{
    /// <summary>The IP address that all servers listen on. Each server uses any free port.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// <summary>The host name or address that players connect to.</summary>
    public string Host { get => field ?? $"{Address}"; init; }

    /// <summary>
    /// Maximum number of connections to each match server. Each connection needs a file handle, and the process crashes without
    /// free handles. Some systems allow only about a thousand, and the game's files need about two hundred.
    /// </summary>
    public int MaxConnections { get; init; } = 60;
}
