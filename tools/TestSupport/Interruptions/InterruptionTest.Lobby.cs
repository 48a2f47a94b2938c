/*
 * Puts the player on a page, on a ranking tab, in a popup or in another lobby situation such as a
 * playing video or a box countdown. Each setup step enters the lobby first. Steps that show a
 * page, tab or popup pass their navigation through Go, which keeps it in reopenScreen, so that
 * ReloadChangedData can open the same screen a second time and compare the two.
 * EnterLobbyWithProgress continues in a lobby that is already open, while EnterLobby starts with
 * Player.EnterLobby each time.
 */
using Server;
using Swingvale;
using SwingvaleGame;

public sealed partial class InterruptionTest
{
    /// <summary>
    /// Open needs a case for each of these values, because a value without one would leave the
    /// lobby unchanged without an error.
    /// </summary>
    public enum LobbyPopup
    {
        Options, Profile, Invitation, Box, Payment, Quests, Calendar, Mailbox, News, Flags, Challenge, CardOffer, GoldOffer,
        Card, Ball, Picture, Name, Leagues, Friends, Chest, Gold, Package, PaymentInfo,
    }

    /// <summary>The tabs of the ranking page, except for the first one, which is already open.</summary>
    public enum RankingTab { World = 1, Nations, Friends }

    /// <summary>Opens the current screen again from anywhere in the lobby. Null if that is impossible.</summary>
    Action? reopenScreen;

    [SetupStep]
    bool OnPage(LobbyPage page)
    {
        // None is rejected before the lobby is entered, so no time is spent on duels for a page
        // that can't be shown.
        if (page == LobbyPage.None)
            return false;
        EnterLobbyWithProgress();
        Go(() => GoToPage(page));
        return true;
    }

    [SetupStep]
    void OnRankingTab(RankingTab tab)
    {
        EnterLobbyWithProgress();
        Go(() =>
        {
            GoTo(LobbyPage.Ranking);
            // The enum value serves as the tab's index. World is 1 because index 0 is the tab that
            // is already open. The page has to be opened first, since the tab is set on its
            // object.
            Page<LobbyRankingUI>(LobbyPage.Ranking)!.SetTab((int)tab);
            Player.Run(Moment);
        });
    }

    [SetupStep]
    void InPopup(LobbyPopup window)
    {
        EnterLobbyWithProgress();
        Go(() => Open(window));
    }

    /// <summary>Opens a page. The shop always opens with its first tab.</summary>
    void GoToPage(LobbyPage page)
    {
        if (page == LobbyPage.Shop)
            OpenShop(ShopItemType.Daily);
        else
            GoTo(page);
    }

    /// <summary>
    /// The action is run now and possibly again later from a different page and with changed data.
    /// It must therefore contain the whole way to the screen and not rely on what is open at the
    /// moment.
    /// </summary>
    void Go(Action there)
    {
        reopenScreen = there;
        there();
    }

    /// <summary>
    /// Popups with a button in the top bar or on the home page are opened by pressing it, and the
    /// others directly through their own class or Screens.Create. Offers from the shop open their
    /// tab first. The lambdas look up their button when they are called, and return null while a
    /// part of the lobby is missing.
    /// </summary>
    void Open(LobbyPopup window)
    {
        switch (window)
        {
            case LobbyPopup.Options: Press(static () => Lobby?.TopUI.BtnOption); break;
            case LobbyPopup.Profile: Press(static () => Lobby?.TopUI.BtnProfile); break;
            case LobbyPopup.Mailbox: Press(static () => Lobby?.TopUI.Mail.Button); break;
            case LobbyPopup.News: Press(static () => Lobby?.TopUI.News.Button); break;
            case LobbyPopup.Quests: Press(static () => Lobby?.Home?.Owner.GetInChildren<QuestLobbyBtn>()?.Tile.Button); break;
            case LobbyPopup.Calendar: Press(static () => Lobby?.Home?.Owner.GetInChildren<AttendanceBtn>()?.Tile.Button); break;
            case LobbyPopup.Invitation: Screens.Create(UIPanelName.Popup, InvitationLinkPopupUI.Path); break;
            case LobbyPopup.Flags: Screens.Create(UIPanelName.Popup, FlagChangePopupUI.Path); break;
            // Takes the last box, because the first one is ready to be opened, as WhileBoxOpens
            // uses it.
            case LobbyPopup.Box: PressBox(User.RewardBoxes[^1]); break;
            case LobbyPopup.Payment: OpenPayment(); break;
            case LobbyPopup.Challenge: OpenChallenge(); break;
            case LobbyPopup.CardOffer:
                OpenShop(ShopItemType.Daily);
                // Find returns null once every card offer has been bought, so this relies on at
                // least one that can still be bought.
                CardPurchasePopupUI.Open(Shop.Cards.Find(static offer => offer.BuyAble())!);
                break;
            case LobbyPopup.GoldOffer: OpenGoldOffer(); break;
            case LobbyPopup.Card: LobbyCardInfoPopupUI.Open(User.EquipmentCards.First(static card => !card.Lock)); break;
            // Looks up the player's item for the ball in the shop's last offer, which links both
            // by BasicId.
            case LobbyPopup.Ball: BallItemBasicPopupUI.Open(User.BallItems.Find(Shop.Balls[^1].BasicId)!); break;
            case LobbyPopup.Picture: PhotoChangePopupUI.Open(null); break;
            case LobbyPopup.Name: Screens.Create(UIPanelName.Popup, NicknamePopupUI.Path); break;
            case LobbyPopup.Leagues: Screens.Create(UIPanelName.Popup, LeagueInfoPopupUI.Path); break;
            case LobbyPopup.Friends: Press(static () => Lobby?.Home?.Friends.Tile.Button); break;
            case LobbyPopup.Chest:
                OpenShop(ShopItemType.Chest);
                RewardBoxInfoPopupUI.Open(Offer(ProductType.Chest));
                break;
            case LobbyPopup.Gold:
                OpenShop(ShopItemType.Gold);
                PurchasePopupUI.Open(Offer(ProductType.Gold));
                break;
            case LobbyPopup.Package:
                OpenShop(ShopItemType.Package);
                PackagePurchasePopupUI.Open(Shop.Packages.Find(static package => package.BuyAble())!);
                break;
            case LobbyPopup.PaymentInfo: Screens.Create(UIPanelName.Popup, BuyInfoPopupUI.Path); break;
        }
        Player.Run(Moment);
    }

    [SetupStep]
    void DuringVideo()
    {
        EnterLobby();
        VideoPlayerUI.Play(static _ => { });
        Player.Run(Moment);
    }

    [SetupStep]
    void WhileBoxOpens()
    {
        EnterLobby();
        PressBox(User.RewardBoxes[0]); // the first box is ready to be opened
        // Waits for the effect itself, because it needn't exist as soon as the box has been
        // pressed. The short run afterwards moves into the animation.
        Player.Play(static () => Get<BoxOpenEffectUI>() is not null, Timeout);
        Player.Run(Moment);
    }

    /// <summary>Starts a box's countdown. Until it ends, other locked boxes can only be opened with gems.</summary>
    [SetupStep]
    void DuringBoxCountdown()
    {
        EnterLobby();
        Player.AddGems(1000);
        StartBox(^1);
        // Closes what starting the box may have left open, so that the situation is the plain
        // lobby with a running countdown.
        Screens.ClearPopup();
        Player.Run(Moment);
    }

    void OpenPayment()
    {
        var shop = Shop;
        ShopPurchase.Buy(shop.Products.First(static product => product.Info.PriceType == PriceType.Cash), static () => { });
        // The popup may appear some time after the purchase begins, so the step waits until it
        // exists.
        Player.Play(static () => Get<PaymentPopupUI>() is not null, Timeout);
    }

    void OpenChallenge()
    {
        // Wins one duel at a time and checks again, so a player who already has the mode plays
        // none.
        while (!User.IsOpenChallengeMode())
            WinDuels(1);
        Lobby!.OpenModes();
        // The mode's Enter is called only after the selection page exists and has had a moment to
        // settle.
        Player.Play(static () => Page<LobbyModeSelectUI>(LobbyPage.GameModeSelect) is not null, Timeout);
        Player.Run(Moment);
        GameModeOption.All[LobbyModeSelectUI.Challenge].Enter();
    }

    /// <summary>Opens the special offer for players who can't pay for a match.</summary>
    void OpenGoldOffer()
    {
        // The wallet is emptied first, since the offer is meant for players who can't pay.
        Player.Change(static account => account.Wallet.Pay(WalletChangeReason.Purchase, gold: account.Wallet.AllGold));
        var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[^1].StadiumId;
        // TryAdd keeps the trophies of a stadium the player already has, and otherwise adds it
        // with 0. The request below then asks for an offer for this same stadium.
        Player.Change(account => account.Parks.Trophies.TryAdd(park, 0));
        InducePurchasePopupUI.Open(Player.Ask(new InducePurchaseCheckReq { StadiumId = park }));
    }

    /// <summary>Enters the lobby as a player who has played for a while, so that rankings and other pages aren't empty.</summary>
    void EnterLobbyWithProgress()
    {
        if (Lobby is not null) // the game is still open from the previous situation
        {
            // Popups are closed and the home page is opened, but the account keeps its progress,
            // so the twelve duels aren't repeated for each situation.
            LeaveScreen(LobbyPage.Home);
            return;
        }
        EnterLobby();
        Player.Change(static account => account.Wallet.Earn(WalletChangeReason.Mail, gold: 100_000, cash: 10_000));
        WinDuels(12);
        ReturnToLobby("after many duels");
    }

    /// <summary>Enters the lobby and closes everything that opens automatically.</summary>
    void EnterLobby()
    {
        Player.EnterLobby();
        ReturnToLobby("at the beginning");
    }
}
