using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>The part of the title screen that requests all data for the lobby after the login.</summary>
public sealed partial class TitleController
{
    const int RequestCount = 9;

    /// <summary>Maximum time to wait for the response to an invitation, in seconds.</summary>
    const double InvitationTime = 5;

    Coroutine? loading;
    int responseCount;

    /// <summary>Loads all data and opens the lobby. Another call stops the current one and starts again.</summary>
    public void LoadData()
    {
        loading?.Stop();
        responseCount = 0;
        titleUI.SetStageHidden(false);
        titleUI.LiftLogo(false);
        titleUI.SetStateLabel(TextOf(SysMessageType.Common_Loading));
        loading = StartCoroutine(LoadAll(), isCritical: true);
    }

    IEnumerator<Wait> LoadAll()
    {
        State.IsOutdated = false;
        yield return RequestAndWait(new UserDataLoadReq(), OnPlayerLoaded);
        User.StadiumNotice.FindNewStadiums(User.Stadiums);
        URLScheme.Instance().RemoveLinks(invitationCode: "");
        foreach (var token in URLScheme.Instance().Invitations)
            yield return FriendAccept(token);
        yield return RequestAndWait(new ProfileInfoGetReq { Suid = User.Suid });
        yield return RequestAndWait(new AchievementsGetReq());
        yield return RequestAndWait(new ShopProductListGetReq { Language = LanguageSettings.Current }, ShopProductListGet);
        yield return OpenStore();
        yield return RequestAndWait(new NoticeReq { Lang = LanguageSettings.Current.ToString() }, State.SetNotice);
        yield return RequestAndWait(
            new LeagueGradeTableGetReq(), answer => Tables.LeagueGradeTable.ReLoad(answer.LeagueGradeInfos));
        yield return RequestAndWait(new FriendInviteRewardInfoReq());
        yield return RequestAndWait(new QuestUpdateInfoReq());
        if (SaveData.Instance.Graphic == GraphicsOption.None)
        {
            yield return RequestAndWait(
                new GraphicsOptionGetReq { DeviceModel = DeviceInfo.Model },
                answer => SaveData.Instance.Graphic = (GraphicsOption)answer.Level);
        }
        State.UserDataLoad = true;
        titleUI.SetProgress(1);
        JitWarmup.Prepare(App.ServiceOrNull<JitWarmupProfile>());
        App.Platform.CompactMemory(); // a short pause isn't noticeable on the title screen
        yield return Wait.Until(() => !splash.Alive() || splash.IsNearlyOver(ControllerManager.FadeTime));
        GoLobby();
    }

    /// <summary>
    /// Accepts an invitation from a friend, whose link the player has opened. If this fails, the player gets a message and the
    /// game starts anyway. If there is no response, the invitation is kept for the next start.
    /// </summary>
    Wait FriendAccept(string token)
    {
        var end = App.Time.RealNow + InvitationTime;
        var (isAnswered, isMessageClosed) = (false, true);
        this.Ask(
            new FriendAcceptReq { InvitationToken = token },
            answer =>
            {
                isAnswered = true;
                URLScheme.Instance().RemoveLinks(token);
                isMessageClosed = answer.ErrorCode == Result.OK;
                if (!isMessageClosed)
                    Screens.ShowMessage(InvitationLinkPopupUI.GetMessage(answer.ErrorCode, token), () => isMessageClosed = true);
            },
            showIndicator: false);
        return Wait.Until(() => isMessageClosed && (isAnswered || App.Time.RealNow > end));
    }

    /// <summary>Sends a request and waits for the response. If it fails, the login starts again after a message.</summary>
    Wait RequestAndWait<T>(IRequest<T> request, Action<T>? answered = null) where T : ProtocolRes
    {
        var isAnswered = false;
        this.Ask(
            request, answer =>
            {
                titleUI.SetProgress(0.8f + 0.2f * ++responseCount / RequestCount);
                isAnswered = true;
                answered?.Invoke(answer);
            },
            failed: RetryAfterMessage, showIndicator: false);
        return Wait.Until(() => isAnswered);
    }

    void RetryAfterMessage()
    {
        if (Screens.GetCurrentPopup()?.Get<PopupBase>() is { } message)
            message.SetDestroyCallback(RetryLogin);
        else
            RetryLogin();
    }

    void OnPlayerLoaded(UserDataLoadRes answer)
    {
        User.ClearPendingGains(); // the lobby shouldn't animate gold and gems from before the login
        if (TutorialManager.TutorialStepServer == TutorialStepServer.Start || User.NickName.Length == 0)
            AskName();
    }

    static void ShopProductListGet(ShopProductListGetRes answer) => State.ShopData = new ShopData(answer);

    /// <summary>Connects to the store, and delivers paid purchases that the player hasn't received yet.</summary>
    Wait OpenStore()
    {
        var isOpen = false;
        IAP.Init((success, processedPending) =>
        {
            (State.IapInitFlag, State.IapInitSuccess) = (true, success);
            if (success)
                State.ShopData.SetStoreProducts(IAP.RequestProductData(State.ShopData.GetProductCodes()));
            State.ShopData.IsOutdated |= processedPending;
            if (processedPending)
                Screens.ShowMessage(SysMessageType.Shop_NoneProvideSupply, () => isOpen = true);
            else
                isOpen = true;
        });
        return Wait.Until(() => isOpen);
    }

    static void GoLobby()
    {
        State.LobbyPage = LobbyPage.Home;
        ControllerManager.Instance.ChangeState(GameState.Lobby);
    }
}
