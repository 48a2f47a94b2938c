using Tamrik;

/// <summary>Servers that run inside this game or a friend's game, in place of those in the build settings.</summary>
public sealed class PlayerHostedServers
{
    /// <summary>Returns the address of the servers. If they are still starting, this call waits for them.</summary>
    public Func<string>? Start { get; set; }

    /// <summary>Whether the servers run in a friend's game. They stop when that game is closed.</summary>
    public bool IsFriendsGame { get; init; }

    /// <summary>
    /// Creates a new login ID for the guest account that was last used on this computer, in case the old ID was lost. Returns
    /// null if there is no such account. The property is null if the servers run in a friend's game.
    /// </summary>
    public Func<string?>? CreateReplacementPass { get; init; }

    /// <summary>Returns the message for players whose requests get no response.</summary>
    public string GetNoResponseMessage(StringTag defaultText) =>
        IsFriendsGame ? TextOf(SysMessageType.Operation_HostSilent) : TextManager.GetString(defaultText);
}
