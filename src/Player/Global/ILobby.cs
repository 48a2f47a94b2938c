/// <summary>The functions of the lobby that other parts of the game use.</summary>
public interface ILobby
{
    /// <summary>Whether the home page is open, but the checks on entering the lobby aren't finished yet.</summary>
    bool IsEntering { get; }

    void ChangePage(LobbyPage page);

    /// <summary>Closes all popups and opens a section of the shop.</summary>
    void GoShop(ShopItemType part);

    /// <summary>Called when the countdowns have been updated from the server, for example after a short pause.</summary>
    void OnApplicationResume();
}
