using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>
/// Runs the checks that are due each time the player enters the lobby. They update the player's data and open pending popups one
/// after another. The checks start when the home page is first shown.
/// </summary>
public sealed class LobbyEntry : Component
{
    Coroutine? dataCheck;

    /// <summary>Whether the checks have been completed.</summary>
    public bool IsDataCheck { get; private set; }

    public required LobbyController Lobby { get; init; }

    /// <summary>Whether no popup is open and no update of the player's data is running that could open one.</summary>
    static bool HasNoPopup => UIManager.Instance.GetPopupCount() == 0 && !Web.IsReloadingData;

    static bool ComesFromTitle => ControllerManager.Instance.PrevState == GameState.Title;

    /// <summary>Starts the checks, unless they are running, have been completed, or the player is in the tutorial.</summary>
    public void Begin()
    {
        if (!IsDataCheck && dataCheck is null or { IsDone: true } && !TutorialManager.IsRunning)
            dataCheck = StartCoroutine(CheckData());
    }

    /// <summary>
    /// Runs the checks. Each one waits until no popup is open, so that it never covers another popup
    /// or the search for an opponent.
    /// </summary>
    IEnumerator<Wait> CheckData()
    {
        yield return Wait.Until(static () => HasNoPopup);
        if (!ComesFromTitle)
            yield return RequestAndWait(new UserDataLoadReq(), _ => Lobby.Home?.Setting());
        yield return Wait.Until(static () => HasNoPopup);
        if (ComesFromTitle && MatchInProgress.Cup != TournamentType.None)
            yield return RequestAndWait(new TournamentInfoGetReq(), CupCutShort);
        else if (ComesFromTitle && MatchInProgress.IsOpen)
            MatchCutShort();
        MatchInProgress.Clear();
        yield return Wait.Until(static () => HasNoPopup);
        yield return RequestAndWait(new LeagueRankGetReq(), SeasonPopups.Show);
        yield return Wait.Until(static () => HasNoPopup);
        yield return RequestAndWait(new GlobalRankEndCheckReq(), GlobalRankEndPopupUI.Show);
        yield return Wait.Until(static () => HasNoPopup);
        if (Global.Instance.LastPlayStadiumId is >= 0 and var park
            && Global.Instance.OfferDeclinedOn != InducePurchasePopupUI.Today)
        {
            yield return RequestAndWait(new InducePurchaseCheckReq { StadiumId = park }, InducePurchaseCheck);
        }

        yield return Wait.Until(static () => HasNoPopup);
        if (User is { AttendanceReward: true, AttendanceInfos.Count: > 0 })
            UIManager.Instance.Create(UIPanelName.Popup, AttendancePopup.Path);
        yield return Wait.Until(static () => HasNoPopup);
        ReviewCheck();
        yield return Wait.Until(static () => HasNoPopup);
        InduceLinkLogin();
        yield return Wait.Until(static () => HasNoPopup);

        AskForNews();
        IsDataCheck = Global.Instance.LobbyDataLoad = true;
        // The game can get here while it is minimised, because it restarts when the computer wakes from sleep.
        if (!Global.Instance.IsAway)
            Global.Instance.SettingNotification(paused: false);
        Lobby.CheckGetAni();
    }

    /// <summary>Requests updates in the background, without blocking the player.</summary>
    void AskForNews()
    {
        if (!ComesFromTitle)
            Web.Request(new QuestUpdateInfoReq());
        Lobby.TopUI.Mail.RequestDailyGifts();
        this.Ask(new NoticeReq { Lang = LanguageSettings.Current.ToString() }, Lobby.TopUI.News.Take, showIndicator: false);
        Lobby.UnlockAnnouncements.Check();
    }

    /// <summary>
    /// Sends a request and waits for the response. If the request fails, this check is skipped and the player's data is reloaded
    /// soon. Responses that arrive after the player has left the lobby are ignored.
    /// </summary>
    Wait RequestAndWait<T>(IRequest<T> request, Action<T> answered) where T : ProtocolRes
    {
        var isDone = false;
        this.Ask(
            request, answer =>
            {
                isDone = true;
                answered(answer);
            },
            failed: () =>
            {
                isDone = true;
                Web.MarkDataOutdated();
            });
        return Wait.Until(() => isDone);
    }

    /// <summary>
    /// Tells the player the outcome of an interrupted duel or battle royale. The game was closed or the
    /// servers went down during the match.
    /// </summary>
    static void MatchCutShort() => UIManager.Instance.ShowMessage(
        MatchInProgress.WasWon ? SysMessageType.Match_CutShortWon
        : MatchInProgress.WasRefunded() ? SysMessageType.Match_CutShortPaid
        : SysMessageType.Match_CutShort);

    /// <summary>
    /// Tells the player the outcome of an interrupted cup. The game was closed or the servers went down during the cup.
    /// </summary>
    static void CupCutShort(TournamentInfoGetRes answer)
    {
        var type = MatchInProgress.Cup;
        var wasPaidBack = MatchInProgress.WasRefunded(answer.TournamentInfos![(int)type - 1]);
        var text = TextOf(
            wasPaidBack ? SysMessageType.Tournament_CutShortPaid : SysMessageType.Tournament_CutShort,
            TextOf(CupDisplay.NameIn(type)));
        if (!wasPaidBack && MatchInProgress.SecondPrize is > 0 and var gold)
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

    /// <summary>
    /// Asks for a review, at most twice, if the address of a store page is configured. The stage is saved before the popup opens,
    /// so closing the game instead of answering counts as well.
    /// </summary>
    static void ReviewCheck()
    {
        var page = GameConfig.Settings.Addresses.Store;
        var asked = Global.Instance.ReviewCount;
        if (page.Length == 0 || EntryPrompts.NextReview(User.ProfileData.BattleWinCount, asked) is not { } next)
            return;
        Global.Instance.ReviewCount = next;
        UIManager.Instance.ShowOffer(SysMessageType.Common_ReviewNotice, SysMessageType.Common_Confirm, () =>
        {
            Global.Instance.ReviewCount = EntryPrompts.ReviewDone;
            App.Current.Platform.OpenAddress(GameConfig.Settings.Addresses.ToAbsoluteUrl(page));
        }).SetBackKeyAction(PopupBase.BackKeyAction.None);
    }

    /// <summary>
    /// Asks guests to link their account to a sign-in, at most three times. Guests lose their account if
    /// this computer's settings are lost.
    /// </summary>
    static void InduceLinkLogin()
    {
        var asked = Global.Instance.LoginLinkablePopupCount;
        if (!Account.IsGuestAccount() || Account.SignInServices is null
            || EntryPrompts.NextLink(User.ProfileData.BattleGameCount, asked) is not { } next)
        {
            return;
        }
        Global.Instance.LoginLinkablePopupCount = next;
        UIManager.Instance.ShowOffer(
            SysMessageType.Common_AccountConnect, SysMessageType.Common_AccountConnectButton,
            static () => UIManager.Instance.Create(UIPanelName.Popup, LoginPopupUI.Path));
    }
}
