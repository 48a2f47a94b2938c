using Tamrik;

/// <summary>Servers that run beside the game. Without any, the settings name those that it talks to.</summary>
public sealed class OwnServers
{
    /// <summary>Waits until they listen, and tells where their gate is. May be asked again after it has failed.</summary>
    public Func<string>? Open { get; set; }

    /// <summary>They belong to another game, and go when it is closed.</summary>
    public bool IsGuest { get; init; }

    /// <summary>
    /// A pass for the account that was last played at home, if there is one. Only the game that the servers run in can ask for
    /// it.
    /// </summary>
    public Func<string?>? ReplaceLostPass { get; init; }

    /// <summary>For a player whom they don't answer.</summary>
    public string WordsForSilence(StringTag usual) =>
        IsGuest ? TextOf(SysMessageType.Operation_HostSilent) : TextManager.GetString(usual);
}
