/// <summary>A screen of the lobby in which the player waits for a match.</summary>
public interface IMatchmakingScreen
{
    /// <summary>Called when the connection to the servers is lost. Shows a message once, and returns to the lobby.</summary>
    void NetworkFailGameLobby();
}
