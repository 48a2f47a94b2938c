using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The actions of the buttons on the result screen of a challenge.</summary>
sealed class ChallengeResultButtonHandler(UIChallengeResult result) : Component
{
    ChallengeMatchmaking matching = null!;

    Action allowRetry = static () => { };

    public static void BeginRun()
    {
        MatchEndHandler.Instance.Watch(static play =>
        {
            if (play.UiInGame is UIInGame { ChallengeResult: { } result })
                result.Owner.Attach(new ChallengeResultButtonHandler(result));
        });
        if (ControllerManager.Instance.CurrentState == GameState.InGame)
            ControllerManager.Instance.Restart();
        else
            Global.GoInGame();
    }

    protected override void OnCreated()
    {
        matching = Owner.Attach(new ChallengeMatchmaking { Ready = BeginRun, Failed = ShowFailure });
        result.PlayingAgain = PlayAgain;
        result.Leaving = static failed => DailyChallengeLoader.Load(ShowChallenge, failed);
        Web.Request(new ChallengeInfoGetReq());
    }

    void PlayAgain(Action failed)
    {
        allowRetry = failed;
        var shown = User.DailyChallenge.NextTicket!;
        if (Currency.Of(shown.Type) is { } currency && currency.OwnedBy(User) < shown.Count)
        {
            failed();
            UIManager.Instance.ShowOffer(currency.ShortageText, SysMessageType.Shop_Title, () => GoShop(currency.ShopSection));
            return;
        }
        DailyChallengeLoader.Load(() =>
        {
            if (User.DailyChallenge.NextTicket is { } ticket && (ticket.Type, ticket.Count) == (shown.Type, shown.Count))
                matching.Begin(ticket.Type);
            else
                ShowChallenge();
        }, failed);
    }

    void ShowFailure(SysMessageType? reason)
    {
        allowRetry();
        if (reason is { } text)
            Global.Instance.ShowMatchFailure(text);
    }

    static void GoShop(ShopItemType section)
    {
        LobbyPopupQueue.Instance.GoShopItem = section;
        Global.Instance.GoLobby(LobbyPage.Shop);
    }

    static void ShowChallenge()
    {
        LobbyPopupQueue.Instance.NextPopups.Add(new(ChallengePopupUI.Path, Back: false));
        Global.Instance.GoLobby(LobbyPage.GameModeSelect);
    }
}
