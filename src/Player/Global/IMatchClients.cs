/// <summary>The connections to the match servers.</summary>
public interface IMatchClients
{
    /// <summary>Whether any connection is open. The player is then in a match or about to join one.</summary>
    bool IsConnected { get; }

    /// <summary>
    /// Whether the player is connected to a cup that hasn't ended. Its server usually runs on the same computer and sleeps with
    /// it, so the player misses nothing during a long pause.
    /// </summary>
    bool IsInCup { get; }

    /// <summary>Whether the player has won a match and continues in the tournament.</summary>
    bool IsCupContinuing { get; }

    /// <summary>Handles the messages that have arrived since the last frame.</summary>
    void Process();

    /// <summary>Closes all connections for good. Opponents don't wait for the player to reconnect.</summary>
    void AllDisconnect();
}
