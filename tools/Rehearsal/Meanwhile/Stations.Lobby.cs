using Swingvale;

public sealed partial class Meanwhile
{
    /// <summary>Windows over the home page.</summary>
    public enum HomeWindow { Options, Profile, Invitation, Box, Till }

    [Station]
    void OnPage(LobbyPage page)
    {
        GoIn();
        if (page < LobbyPage.None)
            GoTo(page);
    }

    [Station]
    void InWindow(HomeWindow window)
    {
        GoIn();
        switch (window)
        {
            case HomeWindow.Options: Press(static () => Lobby?.TopUI.BtnOption); break;
            case HomeWindow.Profile: Press(static () => Lobby?.TopUI.BtnProfile); break;
            case HomeWindow.Invitation: Screens.Create(UIPanelName.Popup, InvitationPopupUI.Path); break;
            case HomeWindow.Box: PressBox(User.RewardBoxes[0]); break;
            default: OpenTill(); break;
        }
        Player.Run(Moment);
    }

    [Station]
    void DuringAFilm()
    {
        GoIn();
        VideoUI.Play(static _ => { });
        Player.Run(Moment);
    }

    [Station]
    void WhileABoxOpens()
    {
        GoIn();
        Player.FindGems(1000);
        PressBox(User.RewardBoxes[0]);
        OwnBoxes.OpenForGems(User.RewardBoxes[0], static () => { });
        Player.Play(static () => Get<BoxOpenEffectUI>() is not null, Patience);
        Player.Run(Moment);
    }

    void OpenTill()
    {
        var shop = Global.Instance.ShopData;
        ShopPurchase.Buy(shop.Products.First(static product => product.Info.PriceType == PriceType.Cash), static () => { });
        Player.Play(static () => Get<TillPopupUI>() is not null, Patience);
    }

    /// <summary>Past all that opens there on its own.</summary>
    void GoIn()
    {
        Player.ComeIn();
        ComeHome("at the beginning");
    }
}
