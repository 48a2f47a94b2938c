using System.Net;

namespace Server;

/// <summary>Where the servers listen, and how players find them: by default from this computer only.</summary>
public sealed record Doors
{
    /// <summary>On which all of them listen, each at any free port.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// <summary>The address or name at which players are told to find them.</summary>
    public string Host { get => field ?? $"{Address}"; init; }

    /// <summary>
    /// Connections that a match server holds at once. Each takes a handle: some systems give a process a thousand, the game's own
    /// files take two hundred of them, and a process without any left dies.
    /// </summary>
    public int MostLines { get; init; } = 60;
}
