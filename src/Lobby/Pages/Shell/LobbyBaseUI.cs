using Engine;

/// <summary>Base class of the lobby's pages. Pages fade in and out, and the screen ignores clicks during the fade.</summary>
public abstract class LobbyBaseUI : Component, IPlayerDataListener
{
    public const float FadeTime = 0.2f;

    public Action? ShowEnd { get; set; }

    public Action? HideEnd { get; set; }

    public abstract void OnPlayerDataChanged();

    public void Show()
    {
        UIManager.Instance.SetTouchCover(true, FadeTime);
        App.Tweens.StopAllOf(Owner);
        Widget.Alpha = 0;
        Owner.Show();
        Widget.FadeTo(1, FadeTime).RealTime().OnDone(() =>
        {
            UIManager.Instance.SetTouchCover(false);
            ShowEnd?.Invoke();
        });
    }

    public void Hide()
    {
        UIManager.Instance.SetTouchCover(true);
        App.Tweens.StopAllOf(Owner);
        Widget.FadeTo(0, FadeTime).RealTime().OnDone(() =>
        {
            Owner.Hide();
            UIManager.Instance.SetTouchCover(false);
            HideEnd?.Invoke();
        });
    }

    /// <summary>Enables clicks again, in case the page is destroyed during a fade.</summary>
    protected override void OnDestroyed() => UIManager.Instance.SetTouchCover(false);
}
