using Engine;

/// <summary>Base class of scene controllers. Creating one ends the previous scene.</summary>
public abstract class ControllerBase : Component
{
    /// <summary>Called when the scene has been loaded, before the screen fades in.</summary>
    public virtual void ControlStart()
    {
    }

    /// <summary>
    /// Called when the screen has faded in. The first scene has no fade, so this is called right after
    /// <see cref="ControlStart"/>.
    /// </summary>
    public virtual void FadeInCallback()
    {
    }

    /// <summary>Called when the next scene has been created.</summary>
    public virtual void ControlEnd()
    {
        if (UIManager.IsValidInstance())
        {
            UIManager.Instance.Clear();
            UIManager.Instance.Disconnect(false);
        }
        ControllerManager.Instance.RemoveController(this);
        Owner.Destroy();
    }

    /// <summary>Handles the back key: closes the top popup or goes back. Ignored while the game is busy.</summary>
    public virtual void OnClickBack()
    {
        if (ControllerManager.Instance.Transition.IsLoading || !ScreenFadeManager.Instance.IsFadeEnd || IsBackKeyIgnored)
            return;
        if (UIManager.Instance.GetCurrentPopup() is { } popup)
            popup.Get<PopupBase>()?.GoBack();
        else
            GoBack();
    }

    /// <summary>Whether the back key is ignored, because the game is waiting, for example for the server.</summary>
    protected virtual bool IsBackKeyIgnored => UIManager.Instance.BusyIndicator.IsWaiting;

    /// <summary>Whether a match is being played, from the introduction of the batters to the last pitch.</summary>
    public virtual bool IsBatting => false;

    protected virtual void GoBack()
    {
    }

    protected override void OnCreated()
    {
        Owner.SurvivesSceneChange = true;
        var manager = ControllerManager.Instance;
        manager.SceneStarting();
        manager.SetController(this);
        manager.Transition.SceneCreated(this);
    }

    protected override void OnFrame()
    {
        if (App.Input.IsBackPressed)
            OnClickBack();
    }
}
