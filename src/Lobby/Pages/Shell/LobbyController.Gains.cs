using Engine;
using Swingvale;

/// <summary>What was won since the last look flies into the purse, once the player can see it.</summary>
public partial class LobbyController
{
    const float FirstWait = 0.5f, WaitAfterPopup = 0.02f;

    /// <summary>The screen has lit up after the change of scenes.</summary>
    bool fadeInCallbackFlag;

    static bool HasPopup => UIManager.Instance.GetPopupCount() > 0;

    public override void FadeInCallback() => StartRoutine(Arm());

    /// <summary>
    /// Shows the gains that wait, unless something lies over them. In a visit's beginning the news come first: they end with
    /// the gains.
    /// </summary>
    public void CheckGetAni(float delay = 0)
    {
        if (!fadeInCallbackFlag)
            return;
        if (!Entry.IsDataCheck && CurrentPage == LobbyPage.Home && !TutorialManager.IsRunning)
        {
            if (!HasPopup)
                ShowBars(); // a search that was given up has hidden them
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
        Web.Renewed -= ShowAnew;
        Web.Arrived -= OnArrived;
        if (UIManager.IsValidInstance())
            UIManager.Instance.PopupClosed -= OnPopupClosed;
    }

    /// <summary>Whoever is on the way into a match hears of it when nothing lies over the lobby any more.</summary>
    static void OnArrived(List<ItemData> gains)
    {
        LobbyAgenda.Instance.LateGains.AddRange(gains);
        if (!Global.Instance.IsInMatch)
            TellLateGains();
    }

    /// <summary>What the player should have seen when they pressed the button. The advice to try again is out of date.</summary>
    static void TellLateGains()
    {
        var gains = LobbyAgenda.Instance.LateGains.ToList();
        LobbyAgenda.Instance.LateGains.Clear();
        UIManager.Instance.GetPopupComponent<DefaultPopupUI>()?.Owner.Destroy();
        TellArrival(() => RewardShow.Open(User.ToShow(gains), RewardWrap.CardPack));
    }

    /// <param name="show">Opens what has arrived.</param>
    public static void TellArrival(Action show)
    {
        var box = UIManager.Instance.Tell(SysMessageType.Operation_RewardSafe, show).Owner.Get<DefaultPopupUI>()!;
        box.LookGenerous();
        box.SetOkButtonText(TextOf(SysMessageType.Shop_Showme));
    }

    IEnumerator<Wait> Arm()
    {
        yield return Wait.Until(static () => ScreenFadeManager.Instance.IsFadeEnd);
        yield return Wait.Seconds(FirstWait);
        SplitGround.ReadAhead();
        fadeInCallbackFlag = true;
        CheckGetAni();
    }

    void PlayGains()
    {
        if (HasPopup || !ControllerManager.Instance.IsSceneLoad)
            return; // something lies over the lobby, or the player is on the way elsewhere
        if (LobbyAgenda.Instance.LateGains.Count > 0)
        {
            TellLateGains();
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
