using Engine;

/// <summary>
/// The head of a scene, on one of its root objects. It ends the scene before it, and stays until the next one is there.
/// </summary>
public abstract class ControllerBase : Component
{
    /// <summary>The scene is loaded and the screen still dark.</summary>
    public virtual void ControlStart()
    {
    }

    /// <summary>The screen has lit up.</summary>
    public virtual void FadeInCallback()
    {
    }

    /// <summary>The next scene is there.</summary>
    public virtual void ControlEnd()
    {
        if (UIManager.IsValidInstance())
        {
            UIManager.Instance.Clear();
            UIManager.Instance.Disconnect(false);
        }
        ControllerManager.Instance.Forget(this);
        Owner.Destroy();
    }

    /// <summary>
    /// The back key closes the top popup, or goes back in the scene when there is none. Like the mouse, it does nothing in the
    /// dark.
    /// </summary>
    public virtual void OnClickBack()
    {
        if (ControllerManager.Instance.Cover.IsLoading || !ScreenFadeManager.Instance.IsFadeEnd || BackKeyIsHeld)
            return;
        if (UIManager.Instance.GetCurrentPopup() is { } popup)
            popup.Get<PopupBase>()?.GoBack();
        else
            GoBack();
    }

    /// <summary>A request or a dialog of the platform is waited for.</summary>
    protected virtual bool BackKeyIsHeld => UIManager.Instance.WaitSign.IsWaiting;

    /// <summary>The screen belongs to the bat: touches leave no marks on it.</summary>
    public virtual bool IsBatting => false;

    protected virtual void GoBack()
    {
    }

    protected override void OnCreated()
    {
        Owner.SurvivesSceneChange = true;
        var manager = ControllerManager.Instance;
        manager.Beginning();
        manager.TakeOver(this);
        manager.Cover.SceneCreated(this);
    }

    protected override void OnFrame()
    {
        if (App.Input.BackPressed)
            OnClickBack();
    }
}
