/// <summary>The connections to the match servers.</summary>
public interface IMatchClients
{
    /// <summary>Whether any connection to a match server is open, or is being opened or closed.</summary>
    bool IsConnected { get; }

    /// <summary>
    /// Whether the player is connected to a tournament that isn't over. The player can then continue even after a long pause,
    /// because the server usually runs on the same computer and was paused, too.
    /// </summary>
    bool IsInCup { get; }

    /// <summary>Whether the player has won a tournament match and continues in the tournament.</summary>
    bool IsCupContinuing { get; }

    /// <summary>Handles the messages that have arrived since the last frame.</summary>
    void Process();

    /// <summary>Leaves the current match and closes all connections.</summary>
    void AllDisconnect();
}
