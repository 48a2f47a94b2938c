using Server;
using Swingvale;
using SwingvaleGame;

public sealed partial class Meanwhile
{
    /// <summary>Windows of the lobby.</summary>
    public enum Window
    {
        Options, Profile, Invitation, Box, Till, Quests, Calendar, Mailbox, News, Flags, Challenge, CardOnSale, OfferOfGold,
    }

    /// <summary>The first one opens with the page.</summary>
    public enum Ranking { World = 1, Nations, Friends }

    [Station]
    void OnPage(LobbyPage page)
    {
        GoInWithAPast();
        if (page < LobbyPage.None)
            GoTo(page);
    }

    [Station]
    void InRanking(Ranking tab)
    {
        GoInWithAPast();
        GoTo(LobbyPage.Ranking);
        Page<LobbyRankingUI>(LobbyPage.Ranking)!.SetTab((int)tab);
        Player.Run(Moment);
    }

    [Station]
    void InWindow(Window window)
    {
        GoInWithAPast();
        switch (window)
        {
            case Window.Options: Press(static () => Lobby?.TopUI.BtnOption); break;
            case Window.Profile: Press(static () => Lobby?.TopUI.BtnProfile); break;
            case Window.Mailbox: Press(static () => Lobby?.TopUI.Mail.Button); break;
            case Window.News: Press(static () => Lobby?.TopUI.News.Button); break;
            case Window.Quests: Press(static () => Lobby?.Home?.Owner.GetBelow<QuestLobbyBtn>()?.Tile.Button); break;
            case Window.Calendar: Press(static () => Lobby?.Home?.Owner.GetBelow<AttendanceBtn>()?.Tile.Button); break;
            case Window.Invitation: Screens.Create(UIPanelName.Popup, InvitationPopupUI.Path); break;
            case Window.Flags: Screens.Create(UIPanelName.Popup, FlagChangePopupUI.Path); break;
            case Window.Box: PressBox(User.RewardBoxes[0]); break;
            case Window.Till: OpenTill(); break;
            case Window.Challenge: OpenChallenge(); break;
            case Window.CardOnSale: CardPurchasePopupUI.Open(Global.Instance.ShopData.Cards[0]); break;
            case Window.OfferOfGold: OpenOfferOfGold(); break;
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

    /// <summary>Only gems open the one before it now, whose window comes to lie under the hand that clicks it.</summary>
    [Station]
    void WhileABoxCountsDown()
    {
        GoIn();
        Player.FindGems(1000);
        StartBox(^1);
        Screens.ClearPopup();
        Player.Run(Moment);
    }

    void OpenTill()
    {
        var shop = Global.Instance.ShopData;
        ShopPurchase.Buy(shop.Products.First(static product => product.Info.PriceType == PriceType.Cash), static () => { });
        Player.Play(static () => Get<TillPopupUI>() is not null, Patience);
    }

    void OpenChallenge()
    {
        while (!User.IsOpenChallengeMode())
            WinDuels(1);
        Lobby!.OpenModes();
        Player.Play(static () => Page<LobbyModeSelectUI>(LobbyPage.GameModeSelect) is not null, Patience);
        Player.Run(Moment);
        ModeKind.All[LobbyModeSelectUI.Challenge].Enter();
    }

    /// <summary>To somebody who can't pay for a match.</summary>
    void OpenOfferOfGold()
    {
        Player.Change(static account => account.Wallet.Pay(Reason.Purchase, gold: account.Wallet.AllGold));
        var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[^1].StadiumId;
        InducePurchasePopupUI.Open(Player.Ask(new InducePurchaseCheckReq { StadiumId = park }));
    }

    /// <summary>Somebody who has played for a while: rankings know them, and every page has something for them.</summary>
    void GoInWithAPast()
    {
        GoIn();
        Player.Change(static account => account.Wallet.Earn(Reason.Mail, gold: 100_000, cash: 10_000));
        WinDuels(12);
        ComeHome("after many duels");
    }

    /// <summary>Past all that opens there on its own.</summary>
    void GoIn()
    {
        Player.ComeIn();
        ComeHome("at the beginning");
    }
}
