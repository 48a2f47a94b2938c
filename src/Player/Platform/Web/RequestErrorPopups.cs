using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Shows the errors of requests to the lobby server, and offers a solution if there is one.</summary>
static class RequestErrorPopups
{
    /// <summary>Interval that effectively stops keep-alive requests during maintenance, in seconds.</summary>
    const int Never = 300_000;

    static UIManager Screens => UIManager.Instance;

    static bool IsMaintenanceShown => Screens.GetPopupComponent<DefaultPopupUI>(
        static box => box.Explain.Text == TextOf(SysMessageType.Network_ServerUpdateNotice)) is not null;

    /// <summary>Returns whether an error concerns the whole session, not only a single request.</summary>
    public static bool IsSessionEnd(Result result) =>
        result is Result.MaintenanceNow or Result.AuthenticationExpired or Result.UserBlocked;

    public static void Show(Protocol request, Result result)
    {
        switch (result)
        {
            case Result.MaintenanceNow when IsMaintenanceShown:
                break; // a single message is enough for all pending requests
            case Result.MaintenanceNow:
                Web.SetAlivePeriod(Never);
                Global.Instance.NotifyIfAway(
                    Global.ServerEvent.Maintenance, SysMessageType.Common_Notice, SysMessageType.Network_ServerUpdateNotice);
                ShowSessionEnd(SysMessageType.Common_Notice, SysMessageType.Network_ServerUpdateNotice, canClose: true)
                    .SetDestroyCallback(static () =>
                    {
                        if (Global.Instance.UserDataLoad)
                            Web.MarkDataOutdated(); // requests have failed during the maintenance, so data may be missing
                        Web.SetAlivePeriod();
                    });
                break;
            case Result.AuthenticationExpired:
                ShowSessionEnd(SysMessageType.Network_AccountEnd, SysMessageType.Network_OverlapAccess, canClose: false);
                break;
            case Result.UserBlocked:
                ShowSessionEnd(SysMessageType.Network_AccountEnd, SysMessageType.Operation_ExitPopup, canClose: false);
                break;
            case Result.SuggestedPriceDifferent:
                Screens.ClearPopup();
                Screens.ShowMessage(
                    SysMessageType.Shop_PriceNoMatch, () => ControllerManager.Instance.ChangeState(GameState.Title));
                break;
            case Result.NicknameChangeInsufficientCash or Result.CountryChangeInsufficientCash:
                Global.Instance.ShowShortage(Currency.Gems);
                break;
            case Result.CardLevelUpInsufficientGold:
                Global.Instance.ShowShortage(Currency.Gold, keepsPopups: true);
                break;
            case var _ when request is SteamInitTransactionReq or SteamFinalizeTransactionReq:
                break; // the shop itself shows the result of a payment
            case Result.InvalidShopProduct or Result.ShopSingleGoodsInvalid or Result.SpecialGoldPackNotExists
                or Result.PackageExpired or Result.PackageNotSalesTerm:
                Screens.ShowMessage(SysMessageType.Shop_OfferOver); // the shop still showed an offer that has ended
                break;
            case var _ when request is NicknameChangeReq:
                Screens.ShowMessage(result switch
                {
                    Result.NicknameCursed => SysMessageType.Login_Nickname_Prohibition,
                    Result.NicknameDuplicated => SysMessageType.Login_Nickname_Duplicate,
                    _ => SysMessageType.Login_Nickname_CreateFail,
                });
                break;
            case var _ when request is ChallengeConnectReq or ChallengeInfoGetReq:
                ShowChallengeError(result);
                break;
            case Result.AccountNotSaved:
                Screens.ShowError(TextOf(SysMessageType.Operation_SaveFails));
                break;
            default:
                Screens.ShowError(FailureText(result));
                break;
        }
    }

    /// <summary>Shows a message, if one is needed, about a request that got no response after all retries.</summary>
    /// <param name="isAwaited">Whether a callback is waiting for the response.</param>
    /// <returns>True if other requests that have failed at the same time need no further message.</returns>
    public static bool ShowNoResponse(Protocol request, bool isAwaited)
    {
        switch (request)
        {
            case KeyCountReq:
                return false;
            case HandshakeReq or AuthReq or AuthGoogleReq or AuthFacebookReq or TermsListReq or TermsConfirmReq:
                return false; // the code that has sent the request shows its own message
            case BattleConnectReq or TournamentConnectReq or BattleRoyaleConnectReq or ChallengeConnectReq:
                Screens.ShowError(TextManager.GetString(StringTag.Network_FailGameLobby), Global.Instance.NetworkErrGoLobby);
                return true;
        }
        var message = App.Current.Service<PlayerHostedServers>().GetNoResponseMessage(StringTag.Network_Fail);
        if (ControllerManager.Instance.Controller is ILoginScene title)
        {
            Screens.ClearPopup();
            Screens.ShowError(TextManager.GetString(StringTag.Network_FailNRetry), title.RetryLogin);
        }
        else if (ControllerManager.Instance.CurrentState == GameState.InGame)
        {
            if (!isAwaited)
                return false; // no message, because a match can continue without the lobby server
            Screens.ShowError(message);
        }
        else if (Screens.GetPopupComponent<IMatchmakingScreen>() is { } waitingScreen)
        {
            waitingScreen.NetworkFailGameLobby();
        }
        else
        {
            Screens.ClearPopup();
            if (request is not SteamFinalizeTransactionReq) // after a payment, the shop shows its own message
                Screens.ShowError(message);
        }

        return true;
    }

    static void ShowChallengeError(Result result)
    {
        var text = result switch
        {
            Result.ChallengeWrongBatter or Result.ChallengeNeedToRefresh or Result.ChallengeConnectMax =>
                TextOf(SysMessageType.Challenge_Timechecking),
            Result.ChallengeRankCalculating =>
                User.DailyChallenge.RankHours(SysMessageType.Challenge_InitializeRankingPopup),
            _ => FailureText(result),
        };
        Screens.ShowError(text, Global.Instance.NetworkErrGoLobby).SetBackKeyAction(PopupBase.BackKeyAction.None);
    }

    static string FailureText(Result result) => $"{TextOf(SysMessageType.Network_Fail)}{{{result}}}";

    /// <summary>Shows a message with a button that quits the game.</summary>
    /// <param name="canClose">Whether the player can also close the message and continue.</param>
    static PopupBase ShowSessionEnd(SysMessageType title, SysMessageType text, bool canClose)
    {
        // Closes an older message first. If the player can continue, a message without a close button stays open.
        if (Screens.GetPopupComponent<DefaultPopupUI>(box => box.CanBeClosed || !canClose) is { } older)
            older.Owner.Destroy();
        var popup = Screens.CreateDefaultPopup(
            TextOf(title), TextOf(text), DefaultPopupUI.ButtonType.OK, okCallback: Global.Instance.AppQuit);
        var box = popup.Get<DefaultPopupUI>()!;
        box.ShowSeriousHost();
        if (!canClose)
            box.DisableClose();
        var popupBase = popup.Get<PopupBase>()!;
        popupBase.SetBackKeyAction(PopupBase.BackKeyAction.None);
        return popupBase;
    }
}
