/// <summary>A screen of the lobby in which the player waits for a match.</summary>
public interface IMatchRoom
{
    /// <summary>The servers are gone: says so once, and leads back to the lobby.</summary>
    void NetworkFailGameLobby();
}
