using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>
/// Runs the checks that are due each time the player enters the lobby. They update the player's data and open pending popups one
/// after another. The checks start when the home page is first shown, but not during the tutorial.
/// </summary>
public sealed class LobbyEntryChecks : Component
{
    Coroutine? dataCheck;

    bool hasTutorial;

    public bool IsDataCheck { get; private set; }

    public required LobbyController Lobby { get; init; }

    /// <summary>Whether no popup is open, and no update of the player's data is running that could open a popup.</summary>
    static bool HasNoPopup => UIManager.Instance.GetPopupCount() == 0 && !Web.IsReloadingData;

    static bool ComesFromTitle => ControllerManager.Instance.PrevState == GameState.Title;

    protected override void OnCreated() => hasTutorial = TutorialManager.IsRunning;

    public void Begin()
    {
        if (!IsDataCheck && dataCheck is null or { IsDone: true } && !TutorialManager.IsRunning)
            dataCheck = StartCoroutine(CheckData());
    }

    /// <summary>Runs all checks. Each check waits until no popup is open.</summary>
    IEnumerator<Wait> CheckData()
    {
        yield return Wait.Until(static () => HasNoPopup);
        if (!ComesFromTitle)
            yield return RequestAndWait(new UserDataLoadReq(), _ => Lobby.Home?.Setting());
        yield return Wait.Until(static () => HasNoPopup);
        if (ComesFromTitle && MatchInProgress.Cup != TournamentType.None)
            yield return RequestAndWait(new TournamentInfoGetReq(), ShowInterruptedCup);
        else if (ComesFromTitle && MatchInProgress.HasMatch)
            ShowInterruptedMatch();
        MatchInProgress.Clear();
        yield return Wait.Until(static () => HasNoPopup);
        yield return RequestAndWait(new LeagueRankGetReq(), SeasonPopups.Show);
        yield return Wait.Until(static () => HasNoPopup);
        yield return RequestAndWait(new GlobalRankEndCheckReq(), GlobalRankEndPopupUI.Show);
        yield return Wait.Until(static () => HasNoPopup);
        if (Global.Instance.LastPlayStadiumId is >= 0 and var stadiumId
            && Global.Instance.OfferDeclinedDay != InducePurchasePopupUI.Today)
        {
            yield return RequestAndWait(new InducePurchaseCheckReq { StadiumId = stadiumId }, InducePurchaseCheck);
        }

        yield return Wait.Until(static () => HasNoPopup);
        if (!hasTutorial && User is { AttendanceReward: true, AttendanceInfos.Count: > 0 })
            UIManager.Instance.Create(UIPanelName.Popup, AttendancePopup.Path);
        yield return Wait.Until(static () => HasNoPopup);
        ReviewCheck();
        yield return Wait.Until(static () => HasNoPopup);
        InduceLinkLogin();
        yield return Wait.Until(static () => HasNoPopup);

        RequestUpdates();
        IsDataCheck = Global.Instance.LobbyDataLoad = true;
        // Cancels the desktop notifications that were scheduled while the player was away. If the window is still minimised, the
        // game may have restarted by itself, so the notifications are kept.
        if (!Global.Instance.IsAway)
            Global.Instance.SettingNotification(paused: false);
        Lobby.CheckGetAni();
    }

    void RequestUpdates()
    {
        if (!ComesFromTitle)
            Web.Request(new QuestUpdateInfoReq());
        Lobby.TopUI.Mail.RequestDailyGifts();
        this.Ask(new NoticeReq { Lang = LanguageSettings.Current.ToString() }, Lobby.TopUI.News.SetNotice, showIndicator: false);
        Lobby.UnlockAnnouncements.Check();
    }

    /// <summary>Sends a request and waits for the response. The checks continue even if the request fails.</summary>
    Wait RequestAndWait<T>(IRequest<T> request, Action<T> received) where T : ProtocolRes
    {
        var isDone = false;
        this.Ask(
            request, answer =>
            {
                isDone = true;
                received(answer);
            },
            failed: () =>
            {
                isDone = true;
                Web.MarkDataOutdated();
            });
        return Wait.Until(() => isDone);
    }

    /// <summary>Shows the outcome of a duel or battle royale that was interrupted, for example by closing the game.</summary>
    static void ShowInterruptedMatch() => UIManager.Instance.ShowMessage(
        MatchInProgress.WasWon ? SysMessageType.Match_CutShortWon
        : MatchInProgress.WasRefunded() ? SysMessageType.Match_CutShortPaid
        : SysMessageType.Match_CutShort);

    static void ShowInterruptedCup(TournamentInfoGetRes answer)
    {
        var type = MatchInProgress.Cup;
        var wasPaidBack = MatchInProgress.WasRefunded(answer.TournamentInfos![(int)type - 1]);
        var text = TextOf(
            wasPaidBack ? SysMessageType.Tournament_CutShortPaid : SysMessageType.Tournament_CutShort,
            TextOf(CupWidgetExtensions.GetParkName(type)));
        if (!wasPaidBack && MatchInProgress.RunnerUpPrize is > 0 and var gold)
            text += '\n' + TextOf(SysMessageType.Tournament_info_2ndPlace, $"{gold:n0}");
        UIManager.Instance.ShowMessage(text);
    }

    void InducePurchaseCheck(InducePurchaseCheckRes answer)
    {
        if (!answer.IsOpen)
            return;
        Lobby.TopUI.GoldGemAni();
        InducePurchasePopupUI.Open(answer);
    }

    /// <summary>Asks the player for a review, at most twice.</summary>
    static void ReviewCheck()
    {
        var page = GameConfig.Settings.Addresses.Store;
        var stage = Global.Instance.ReviewCount;
        if (page.Length == 0 || ReviewAndSignInPrompts.GetNextReview(User.ProfileData.BattleWinCount, stage) is not { } next)
            return;
        Global.Instance.ReviewCount = next;
        UIManager.Instance.ShowOffer(SysMessageType.Common_ReviewNotice, SysMessageType.Common_Confirm, () =>
        {
            Global.Instance.ReviewCount = ReviewAndSignInPrompts.ReviewDone;
            App.Current.Platform.OpenAddress(GameConfig.Settings.Addresses.ToAbsoluteUrl(page));
        }).SetBackKeyAction(PopupBase.BackKeyAction.None);
    }

    /// <summary>Asks guests to link their account, at most three times. An unlinked account could be lost.</summary>
    static void InduceLinkLogin()
    {
        var stage = Global.Instance.LoginLinkablePopupCount;
        if (!Account.IsGuestAccount() || Account.SignInServices is null
            || ReviewAndSignInPrompts.GetNextLink(User.ProfileData.BattleGameCount, stage) is not { } next)
        {
            return;
        }
        Global.Instance.LoginLinkablePopupCount = next;
        UIManager.Instance.ShowOffer(
            SysMessageType.Common_AccountConnect, SysMessageType.Common_AccountConnectButton,
            static () => UIManager.Instance.Create(UIPanelName.Popup, LoginPopupUI.Path));
    }
}
