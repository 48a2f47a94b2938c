using Engine;
using Swingvale;
using Tamrik;

/// <summary>Ways out that messages offer.</summary>
public partial class Global
{
    /// <summary>Seconds after which the servers have surely booked a match whose player doesn't come back.</summary>
    const float LongestBooking = 80;

    static ControllerManager Scenes => ControllerManager.Instance;

    /// <summary>While the player is in it.</summary>
    static ILobby? Lobby => Scenes.Controller as ILobby;

    public void AppQuit() => App.Platform.Close();

    /// <summary>Asks in the platform's words, which are there before the game's own.</summary>
    public SceneObject AskToQuit() => UIManager.Instance.CreateDefaultPopup(
        TextManager.GetString(StringTag.Quit), TextManager.GetString(StringTag.QuitConfirm), DefaultPopupUI.ButtonType.YesNo,
        AppQuit);

    /// <summary>
    /// Leaves the current scene for a page of the lobby. After a long sleep the lobby would show what was true before it: then
    /// the way leads through the title, except in the middle of a cup.
    /// </summary>
    public void GoLobby(LobbyPage page)
    {
        LobbyPage = page;
        if (IsOutdated && Lines is not { CupGoesOn: true })
            ReturnToTitle();
        else
            Scenes.ChangeState(GameState.Lobby);
    }

    /// <summary>Into the ballpark, to the match that has been set up.</summary>
    public static void GoInGame()
    {
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_InGameLoadingCommon");
        Scenes.ChangeState(GameState.InGame);
    }

    /// <summary>
    /// The player has left a match, or lost the line to it: the servers may book it or give a fee back now, or when they have
    /// waited long enough.
    /// </summary>
    public void AwaitBooking()
    {
        MatchInProgress.End();
        Web.LookSoon();
        After(LongestBooking, Web.LookSoon);
    }

    /// <summary>Back to the lobby's home, from wherever the servers have left the player.</summary>
    public void NetworkErrGoLobby()
    {
        AwaitBooking();
        if (Scenes.CurrentState == GameState.InGame)
        {
            GoLobby(LobbyPage.Home); // the screens of the match go with it
            return;
        }
        LobbyPage = LobbyPage.Home;
        Lobby?.ChangePage(LobbyPage.Home);
        UIManager.Instance.ClearPopup();
    }

    /// <summary>Says why there will be no match. Without a connection the way leads home.</summary>
    public void TellNoMatch(SysMessageType reason) =>
        UIManager.Instance.Tell(reason, reason == SysMessageType.Network_FailGameLobby ? NetworkErrGoLobby : null);

    /// <summary>To the gems in the shop. Outside of the lobby there is no shop.</summary>
    public void GoJewelShop() => Lobby?.GoShop(ShopItemType.Gem);

    public void GoGoldShop() => Lobby?.GoShop(ShopItemType.Gold);

    /// <summary>Whether the purse holds a price. If not, the player is told, and shown the way to more.</summary>
    /// <param name="keepsWindows">A player who doesn't go to the shop comes back to what was open.</param>
    public bool CanPay(PriceType type, decimal price, bool keepsWindows = false)
    {
        var money = Currency.Of(type);
        if (price <= (money?.OwnedBy(User) ?? 0))
            return true;
        if (money is null)
            UIManager.Instance.Tell(SysMessageType.Shop_CanNotBuy);
        else
            TellShortage(money, keepsWindows);
        return false;
    }

    public void TellShortage(Currency money, bool keepsWindows = false)
    {
        if (!keepsWindows)
            UIManager.Instance.ClearPopup();
        UIManager.Instance.Offer(money.Shortage, SysMessageType.Shop_Title, () => Lobby?.GoShop(money.Shelf));
    }
}
