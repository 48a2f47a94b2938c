using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>
/// What happens once in every visit as soon as home is seen: the servers are asked what has changed, and what the player must
/// know opens, one window after the other, each only when the one before has gone.
/// </summary>
public sealed class LobbyEntry : Component
{
    Routine? dataCheck;

    /// <summary>It has run to its end in this visit.</summary>
    public bool IsDataCheck { get; private set; }

    public required LobbyController Lobby { get; init; }

    /// <summary>None is open, and none will open when the player's data has come again.</summary>
    static bool HasNoPopup => UIManager.Instance.GetPopupCount() == 0 && !Web.IsLookingAgain;

    static bool ComesFromTitle => ControllerManager.Instance.PrevState == GameState.Title;

    /// <summary>Begins, unless it runs or has ended. Lessons come first: a player in the middle of them is left alone.</summary>
    public void Begin()
    {
        if (!IsDataCheck && dataCheck is null or { IsDone: true } && !TutorialManager.IsRunning)
            dataCheck = StartRoutine(CheckData());
    }

    /// <summary>Nothing opens over a window that is open already: not over the search for an opponent, either.</summary>
    IEnumerator<Wait> CheckData()
    {
        yield return Wait.Until(static () => HasNoPopup);
        if (!ComesFromTitle)
            yield return AskInTurn(new UserDataLoadReq(), _ => Lobby.Home?.Setting());
        yield return Wait.Until(static () => HasNoPopup);
        if (ComesFromTitle && MatchInProgress.Cup != TournamentType.None)
            yield return AskInTurn(new TournamentInfoGetReq(), CupCutShort);
        else if (ComesFromTitle && MatchInProgress.IsOpen)
            MatchCutShort();
        MatchInProgress.Forget();
        yield return Wait.Until(static () => HasNoPopup);
        yield return AskInTurn(new LeagueRankGetReq(), SeasonPopups.Show);
        yield return Wait.Until(static () => HasNoPopup);
        yield return AskInTurn(new GlobalRankEndCheckReq(), GlobalRankEndPopupUI.Show);
        yield return Wait.Until(static () => HasNoPopup);
        if (Global.Instance.LastPlayStadiumId is >= 0 and var park
            && Global.Instance.OfferDeclinedOn != InducePurchasePopupUI.Today)
        {
            yield return AskInTurn(new InducePurchaseCheckReq { StadiumId = park }, InducePurchaseCheck);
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
        if (!Global.Instance.IsAway) // the game also starts over when a computer wakes with its window minimised
            Global.Instance.SettingNotification(paused: false);
        Lobby.CheckGetAni();
    }

    /// <summary>None of these keeps the player waiting.</summary>
    void AskForNews()
    {
        if (!ComesFromTitle)
            Web.Request(new QuestUpdateInfoReq());
        Lobby.TopUI.Mail.AskForGifts();
        this.Ask(new NoticeReq { Lang = LanguageSettings.Current.ToString() }, Lobby.TopUI.News.Take, showIndicator: false);
        Lobby.ParkNews.Check();
    }

    /// <summary>
    /// Waits for an answer. A request that fails skips its step until the game looks again; an answer that finds the lobby gone
    /// is forgotten.
    /// </summary>
    Wait AskInTurn<T>(IAsk<T> request, Action<T> answered) where T : ProtocolRes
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
                Web.LookSoon();
            });
        return Wait.Until(() => isDone);
    }

    /// <summary>The game was closed, or the servers went down, while the player was in a duel or a battle royale.</summary>
    static void MatchCutShort() => UIManager.Instance.Tell(
        MatchInProgress.WasWon ? SysMessageType.Match_CutShortWon
        : MatchInProgress.WasPaidBack() ? SysMessageType.Match_CutShortPaid
        : SysMessageType.Match_CutShort);

    /// <summary>The same in a cup.</summary>
    static void CupCutShort(TournamentInfoGetRes answer)
    {
        var type = MatchInProgress.Cup;
        var wasPaidBack = MatchInProgress.WasPaidBack(answer.TournamentInfos![(int)type - 1]);
        var text = TextOf(
            wasPaidBack ? SysMessageType.Tournament_CutShortPaid : SysMessageType.Tournament_CutShort,
            TextOf(CupFace.NameIn(type)));
        if (!wasPaidBack && MatchInProgress.SecondPrize is > 0 and var gold)
            text += '\n' + TextOf(SysMessageType.Tournament_info_2ndPlace, $"{gold:n0}");
        UIManager.Instance.Tell(text);
    }

    void InducePurchaseCheck(InducePurchaseCheckRes answer)
    {
        if (!answer.IsOpen)
            return;
        Lobby.TopUI.GoldGemAni();
        InducePurchasePopupUI.Open(answer);
    }

    /// <summary>
    /// Asks twice at most, and only where there is a page to write on. The stage is stored first: a player who goes away isn't
    /// asked again.
    /// </summary>
    static void ReviewCheck()
    {
        var page = GameConfig.Settings.Addresses.Store;
        var asked = Global.Instance.ReviewCount;
        if (page.Length == 0 || EntryPrompts.NextReview(User.ProfileData.BattleWinCount, asked) is not { } next)
            return;
        Global.Instance.ReviewCount = next;
        UIManager.Instance.Offer(SysMessageType.Common_ReviewNotice, SysMessageType.Common_Confirm, () =>
        {
            Global.Instance.ReviewCount = EntryPrompts.ReviewDone;
            App.Current.Platform.OpenAddress(GameConfig.Settings.Addresses.Complete(page));
        }).SetBackKeyAction(PopupBase.BackKeyAction.None);
    }

    /// <summary>
    /// Guests lose everything with their settings; those who can tie the account to a sign-in are asked to, three times at most.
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
        UIManager.Instance.Offer(
            SysMessageType.Common_AccountConnect, SysMessageType.Common_AccountConnectButton,
            static () => UIManager.Instance.Create(UIPanelName.Popup, LoginPopupUI.Path));
    }
}
