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
    /// Maximum number of connections to each match server. Each connection needs a file handle, and the process crashes if none
    /// is free. Some systems allow a process only about a thousand handles, and the game's files need about two hundred of them.
    /// </summary>
    public int MaxConnections { get; init; } = 60;
}
