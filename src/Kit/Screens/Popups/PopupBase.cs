using Engine;

/// <summary>Manages a popup's dark background, the back key and a callback for when the popup has been closed.</summary>
public sealed class PopupBase : Component
{
    public enum BackKeyAction { Destroy, Callback, None }

    SceneObject? popupBack;
    Action? backKeyAction;
    Action? destroyAction;

    public BackKeyAction BackKeyActionType { get; private set; }

    /// <summary>
    /// Whether the popup shows a reward or a match result. If the game must restart from the title screen, for example after a
    /// long pause, it waits until such popups are closed.
    /// </summary>
    public bool HasRewardOrResult { get; set; }

    /// <summary>Whether the popup darkens the screen behind it. A popup that fills the window doesn't need to.</summary>
    internal bool DarkensScreen => popupBack.Alive() && Owner.Get<BackgroundCameraDisabler>() is null;

    public void SetBackKeyAction(BackKeyAction type, Action? action = null) =>
        (BackKeyActionType, backKeyAction) = (type, action);

    /// <summary>Sets an action to run when the popup has been removed for any reason.</summary>
    public void SetDestroyCallback(Action? action) => destroyAction = action;

    /// <summary>Called when the back key is pressed while this is the top popup.</summary>
    public void GoBack()
    {
        if (BackKeyActionType == BackKeyAction.Destroy)
            Owner.Destroy();
        else if (BackKeyActionType == BackKeyAction.Callback)
            backKeyAction?.Invoke();
    }

    internal void AddBack()
    {
        popupBack = App.Scenes.GetTemplate(CommonString.PopupBack).Create(Owner);
        popupBack.MoveToBack();
        if (popupBack.GetInChildren<Touchable>() is { } touch)
            touch.Clicked = OnClickPopupBack;
    }

    protected override void OnDestroyed()
    {
        if (popupBack.Alive())
            popupBack.Destroy();
        UIManager.Instance.RaisePopupClosed();
        destroyAction?.Invoke();
    }

    void OnClickPopupBack()
    {
        if (BackKeyActionType == BackKeyAction.Destroy)
            Owner.Destroy();
    }
}
