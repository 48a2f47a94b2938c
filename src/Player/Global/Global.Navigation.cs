using Engine;
using Swingvale;
using Tamrik;

/// <summary>Navigation between the scenes, the lobby's pages and the shop.</summary>
public partial class Global
{
    /// <summary>Maximum time that the servers need to store the result after a player has left a match, in seconds.</summary>
    const float MaxRecordingTime = 80;

    static ControllerManager Scenes => ControllerManager.Instance;

    /// <summary>The lobby, or null while another scene is active.</summary>
    static ILobby? Lobby => Scenes.Controller as ILobby;

    public void AppQuit() => App.Platform.Close();

    /// <summary>Asks whether to quit the game. This also works before the game's tables are loaded.</summary>
    public SceneObject AskToQuit() => UIManager.Instance.CreateDefaultPopup(
        TextManager.GetString(StringTag.Quit), TextManager.GetString(StringTag.QuitConfirm), DefaultPopupUI.ButtonType.YesNo,
        AppQuit);

    /// <summary>
    /// Opens a page of the lobby. If the player's data is out of date, opens the title screen instead, except between two matches
    /// of a tournament.
    /// </summary>
    public void GoLobby(LobbyPage page)
    {
        LobbyPage = page;
        if (IsOutdated && MatchClients is not { IsCupContinuing: true })
            ReturnToTitle();
        else
            Scenes.ChangeState(GameState.Lobby);
    }

    /// <summary>Starts the match that has been set up.</summary>
    public static void GoInGame()
    {
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_InGameLoadingCommon");
        Scenes.ChangeState(GameState.InGame);
    }

    /// <summary>
    /// Loads the player's data again soon, and once more after <see cref="MaxRecordingTime"/>. Called when a match or the search
    /// for an opponent has ended early, because the servers may store the result or refund the entry fee late.
    /// </summary>
    public void ReloadAfterMatch()
    {
        MatchInProgress.End();
        Web.MarkDataOutdated();
        After(MaxRecordingTime, Web.MarkDataOutdated);
    }

    /// <summary>Returns to the lobby's home page after a match couldn't start or its connection was lost.</summary>
    public void NetworkErrGoLobby()
    {
        ReloadAfterMatch();
        if (Scenes.CurrentState == GameState.InGame)
        {
            GoLobby(LobbyPage.Home);
            return;
        }
        LobbyPage = LobbyPage.Home;
        Lobby?.ChangePage(LobbyPage.Home);
        UIManager.Instance.ClearPopup();
    }

    /// <summary>Shows why a match can't start. If the connection was lost, returns to the lobby's home page afterwards.</summary>
    public void ShowMatchFailure(SysMessageType reason) =>
        UIManager.Instance.ShowMessage(reason, reason == SysMessageType.Network_FailGameLobby ? NetworkErrGoLobby : null);

    /// <summary>Opens the gem section of the shop. Does nothing outside the lobby.</summary>
    public void GoJewelShop() => Lobby?.GoShop(ShopItemType.Gem);

    public void GoGoldShop() => Lobby?.GoShop(ShopItemType.Gold);

    /// <summary>Returns whether the player can afford a price in gold or gems. If not, offers to open the shop.</summary>
    /// <param name="keepsPopups">Whether open popups stay open below the message.</param>
    public bool CanPay(PriceType type, decimal price, bool keepsPopups = false)
    {
        var currency = Currency.Of(type);
        if (price <= (currency?.OwnedBy(User) ?? 0))
            return true;
        if (currency is null)
            UIManager.Instance.ShowMessage(SysMessageType.Shop_CanNotBuy);
        else
            ShowShortage(currency, keepsPopups);
        return false;
    }

    public void ShowShortage(Currency currency, bool keepsPopups = false)
    {
        if (!keepsPopups)
            UIManager.Instance.ClearPopup();
        UIManager.Instance.ShowOffer(currency.ShortageText, SysMessageType.Shop_Title, () => Lobby?.GoShop(currency.ShopSection));
    }
}
