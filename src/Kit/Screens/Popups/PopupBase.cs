using Engine;

/// <summary>What every popup has: a dimmer behind it, what the back key does, and what happens when it has gone.</summary>
public sealed class PopupBase : Component
{
    public enum BackKeyAction { Destroy, Callback, None }

    SceneObject? popupBack;
    Action? backKeyAction;
    Action? destroyAction;

    public BackKeyAction BackKeyActionType { get; private set; }

    /// <summary>It shows what the player has just got: however much else has changed, that is seen to its end.</summary>
    public bool ShowsGain { get; set; }

    /// <summary>It darkens what is behind it. A popup that fills the window leaves nothing of that to see.</summary>
    internal bool Dims => popupBack.Alive() && Owner.Get<WorldCover>() is null;

    public void SetBackKeyAction(BackKeyAction type, Action? action = null) =>
        (BackKeyActionType, backKeyAction) = (type, action);

    /// <summary>Runs when the popup has gone, whatever removed it.</summary>
    public void SetDestroyCallback(Action? action) => destroyAction = action;

    /// <summary>The back key was pressed while this popup lay on top.</summary>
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
        if (popupBack.GetBelow<Touchable>() is { } touch)
            touch.Clicked = OnClickPopupBack;
    }

    protected override void OnDestroyed()
    {
        if (popupBack.Alive())
            popupBack.Destroy();
        UIManager.Instance.TellPopupClosed();
        destroyAction?.Invoke();
    }

    void OnClickPopupBack()
    {
        if (BackKeyActionType == BackKeyAction.Destroy)
            Owner.Destroy();
    }
}
