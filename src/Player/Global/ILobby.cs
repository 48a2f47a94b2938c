/// <summary>The functions of the lobby that other parts of the game use.</summary>
public interface ILobby
{
    /// <summary>Whether the lobby was just opened and is still checking for news on its home page.</summary>
    bool IsEntering { get; }

    void ChangePage(LobbyPage page);

    /// <summary>Closes all popups and opens a section of the shop.</summary>
    void GoShop(ShopItemType part);

    /// <summary>Called when the countdowns have been updated from the server, for example after a short pause.</summary>
    void OnApplicationResume();
}
