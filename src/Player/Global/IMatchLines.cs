/// <summary>The lines to the match servers, for all that leads the player elsewhere.</summary>
public interface IMatchLines
{
    /// <summary>To any of them: the player is in a match, or on the way into one.</summary>
    bool AreOpen { get; }

    /// <summary>Its servers sleep with the computer: whoever comes back has missed nothing.</summary>
    bool IsInCup { get; }

    /// <summary>The player has won a match of a cup, and goes back to the bracket.</summary>
    bool CupGoesOn { get; }

    /// <summary>Takes what has come since the last frame.</summary>
    void Process();

    /// <summary>Leaves for good: rivals hear it at once, and don't wait for somebody who may come back.</summary>
    void AllDisconnect();
}
