using Engine;

/// <summary>A page of the lobby. Pages fade out and in, and nothing can be touched in the meantime.</summary>
public abstract class LobbyBaseUI : Component, IShowsPlayer
{
    public const float FadeTime = 0.2f;

    /// <summary>Runs when the page has faded in.</summary>
    public Action? ShowEnd { get; set; }

    /// <summary>Runs when the page has faded out and is hidden: the next one may come.</summary>
    public Action? HideEnd { get; set; }

    public abstract void ShowAnew();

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

    /// <summary>A page that dies while it fades must not leave the screen covered.</summary>
    protected override void OnDestroyed() => UIManager.Instance.SetTouchCover(false);
}
