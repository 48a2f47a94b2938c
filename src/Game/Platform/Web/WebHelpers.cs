/// <summary>The title: it starts the way to the lobby anew when the servers didn't answer.</summary>
public interface IWebStart
{
    void RetryLogin();
}

/// <summary>A screen that looks for opponents. It tells itself that the servers are gone, once.</summary>
public interface IMatchSearch
{
    void NetworkFailGameLobby();
}

/// <summary>The lobby, for those who send the player to one of its pages.</summary>
public interface ILobbyPages
{
    void ChangePage(LobbyPage page);
}
