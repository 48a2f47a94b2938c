/// <summary>The connections to the match servers.</summary>
public interface IMatchServerConnections
{
    /// <summary>Whether any connection to a match server is open, or is being opened or closed.</summary>
    bool IsConnected { get; }

    /// <summary>
    /// Whether the player is connected to a tournament that isn't over. After a long pause, the game then doesn't return to the
    /// title screen at once, so that the player can continue the tournament.
    /// </summary>
    bool IsInCup { get; }

    /// <summary>Whether the player has won a tournament match and continues in the tournament.</summary>
    bool IsCupContinuing { get; }

    /// <summary>Handles the messages that have arrived since the last frame.</summary>
    void Process();

    /// <summary>Leaves the current match and closes all connections.</summary>
    void AllDisconnect();
}
