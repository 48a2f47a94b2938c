using Engine;
using Swingvale;

/// <summary>The part of the lobby that animates newly received gold, gems, trophies, stars and boxes.</summary>
public partial class LobbyController
{
    const float FirstWait = 0.5f, WaitAfterPopup = 0.02f;

    /// <summary>Whether the lobby has completely faded in.</summary>
    bool fadeInCallbackFlag;

    static bool HasPopup => UIManager.Instance.GetPopupCount() > 0;

    public override void FadeInCallback() => StartCoroutine(WaitForFadeIn());

    /// <summary>
    /// Plays the animations of newly received items, unless a popup is open. If the checks of <see cref="LobbyEntryChecks"/> are
    /// still due on the home page, they run first, and the animations follow when the checks are completed.
    /// </summary>
    public void CheckGetAni(float delay = 0)
    {
        if (!fadeInCallbackFlag)
            return;
        if (!Entry.IsDataCheck && CurrentPage == LobbyPage.Home && !TutorialManager.IsRunning)
        {
            if (!HasPopup)
                ShowBars(); // the bars are still hidden after a cancelled search for an opponent
            Entry.Begin();
        }
        else
        {
            After(delay, PlayGains);
        }
    }

    protected override void OnShown() => UIManager.Instance.PopupClosed += OnPopupClosed;

    protected override void OnHidden()
    {
        Web.DataReloaded -= OnPlayerDataChanged;
        Web.LateRewardsReceived -= OnLateRewardsReceived;
        if (UIManager.IsValidInstance())
            UIManager.Instance.PopupClosed -= OnPopupClosed;
    }

    /// <summary>Shows rewards that arrived late, either now or when the player returns to the lobby.</summary>
    static void OnLateRewardsReceived(List<ItemData> gains)
    {
        LobbyPopupQueue.Instance.LateRewards.AddRange(gains);
        if (!Global.Instance.IsInMatch)
            ShowLateRewards();
    }

    /// <summary>
    /// Shows the rewards that the player has received although the server's response was lost. If a message about the failed
    /// request is still open, it is closed first.
    /// </summary>
    static void ShowLateRewards()
    {
        var gains = LobbyPopupQueue.Instance.LateRewards.ToList();
        LobbyPopupQueue.Instance.LateRewards.Clear();
        UIManager.Instance.GetPopupComponent<DefaultPopupUI>()?.Owner.Destroy();
        ShowLateRewardMessage(() => RewardRevealScreen.Open(User.GetShownItems(gains), BoxOrCardPack.CardPack));
    }

    /// <summary>Informs the player that a missing reward has arrived.</summary>
    /// <param name="show">Called when the player confirms the message, to show the reward.</param>
    public static void ShowLateRewardMessage(Action show)
    {
        var box = UIManager.Instance.ShowMessage(SysMessageType.Operation_RewardSafe, show).Owner.Get<DefaultPopupUI>()!;
        box.ShowRewardHost();
        box.SetOkButtonText(TextOf(SysMessageType.Shop_Showme));
    }

    IEnumerator<Wait> WaitForFadeIn()
    {
        yield return Wait.Until(static () => ScreenFadeManager.Instance.IsFadeEnd);
        yield return Wait.Seconds(FirstWait);
        VersusBackground.Preload();
        fadeInCallbackFlag = true;
        CheckGetAni();
    }

    void PlayGains()
    {
        if (HasPopup || !ControllerManager.Instance.IsSceneLoad)
            return;
        if (LobbyPopupQueue.Instance.LateRewards.Count > 0)
        {
            ShowLateRewards();
            return;
        }
        ShowBars();
        User.TrimSurplus();
        TopUI.CheckGetAni();
        if (CurrentPage == LobbyPage.Home)
            Home?.CheckGetBoxAni();
    }

    void OnPopupClosed() => CheckGetAni(WaitAfterPopup);
}
