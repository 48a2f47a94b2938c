using Tamrik;

/// <summary>
/// Servers that run inside this game or a friend's game. Without them, the game uses the server addresses from its settings.
/// </summary>
public sealed class HostedServers
{
    /// <summary>
    /// Waits until the servers have started, and returns the address to contact first. Can be called again after a failure.
    /// </summary>
    public Func<string>? Open { get; set; }

    /// <summary>Whether the servers run in a friend's game. They stop when that game is closed.</summary>
    public bool IsGuest { get; init; }

    /// <summary>
    /// Creates a new pass for the account that was last used on this computer's own servers. Returns null if there is none. Only
    /// the game that runs the servers can do this.
    /// </summary>
    public Func<string?>? CreateReplacementPass { get; init; }

    /// <summary>Returns the message for players whose requests get no response.</summary>
    public string GetNoResponseMessage(StringTag usual) =>
        IsGuest ? TextOf(SysMessageType.Operation_HostSilent) : TextManager.GetString(usual);
}
