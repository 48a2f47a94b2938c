using System.Net;
using System.Security.Cryptography;

namespace Server;

/// <summary>Where the servers listen, and how players find them and get in: by default from this computer only.</summary>
public sealed record Doors
{
    /// <summary>On which they listen.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// <summary>Of the gate and the lobby; 0 takes any free port, as match servers do.</summary>
    public int Port { get; init; }

    /// <summary>The address or name at which players are told to find them.</summary>
    public string Host { get => field ?? $"{Address}"; init; }

    /// <summary>Part of the gate's address and the lobby's: no page in a browser and no other program can ask there.</summary>
    public string Secret { get; init; } = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));

    /// <summary>
    /// Connections that a match server holds at once. Each takes a handle: some systems give a process a thousand, the game's own
    /// files take two hundred of them, and a process without any left dies.
    /// </summary>
    public int MostLines { get; init; } = 60;
}
