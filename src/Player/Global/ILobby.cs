/// <summary>The lobby, for all that leads the player back to it from below.</summary>
public interface ILobby
{
    /// <summary>A visit has just begun: home still asks what has changed.</summary>
    bool IsEntering { get; }

    void ChangePage(LobbyPage page);

    /// <summary>Closes what is open, and shows this part of the shop.</summary>
    void GoShop(ShopItemType part);

    /// <summary>The servers have set the clocks again after a short pause.</summary>
    void OnApplicationResume();
}
