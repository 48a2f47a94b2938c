using Engine;

/// <summary>What was won since the last look flies into the purse, once the player can see it.</summary>
public partial class LobbyController
{
    const float FirstWait = 0.5f, WaitAfterPopup = 0.02f;

    /// <summary>The screen has lit up after the change of scenes.</summary>
    bool fadeInCallbackFlag;

    public override void FadeInCallback() => StartRoutine(Arm());

    /// <summary>Shows the gains that wait, unless something lies over them.</summary>
    public IEnumerator<Wait> CheckGetAni(float delay = 0)
    {
        if (!fadeInCallbackFlag)
            yield break;
        if (delay > 0)
            yield return Wait.Seconds(delay);
        TopUI.CheckGetAni();
    }

    protected override void OnShown() => UIManager.Instance.PopupClosed += OnPopupClosed;

    protected override void OnHidden()
    {
        if (UIManager.IsValidInstance())
            UIManager.Instance.PopupClosed -= OnPopupClosed;
    }

    IEnumerator<Wait> Arm()
    {
        yield return Wait.Until(static () => ScreenFadeManager.Instance.IsFadeEnd);
        fadeInCallbackFlag = true;
        StartRoutine(CheckGetAni(FirstWait));
    }

    void OnPopupClosed() => StartRoutine(CheckGetAni(WaitAfterPopup));
}
