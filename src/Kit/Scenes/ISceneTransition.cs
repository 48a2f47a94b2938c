using Engine;

/// <summary>Hides the screen while scenes change.</summary>
public interface ISceneTransition
{
    /// <summary>Whether a scene is being loaded behind the loading screen. The back key is disabled in the meantime.</summary>
    bool IsLoading { get; }

    /// <summary>Fades to black, runs the action that changes the scene, and fades in again.</summary>
    void FadeOutAndIn(Action afterFadeOut, float fadeOutTime, float fadeInTime);

    /// <summary>Called before a scene is loaded behind the loading screen.</summary>
    void StartLoading();

    /// <summary>Called before a scene is loaded without the loading screen.</summary>
    void SkipLoading();

    void SceneCreated(ControllerBase controller);
}

/// <summary>Changes scenes without hiding the screen, for tools and tests.</summary>
sealed class InstantSceneTransition : ISceneTransition
{
    Action? next;

    public bool IsLoading => false;

    public void FadeOutAndIn(Action afterFadeOut, float fadeOutTime, float fadeInTime)
    {
        next = afterFadeOut;
        App.Current.Post(() =>
        {
            next?.Invoke();
            next = null;
        });
    }

    public void StartLoading()
    {
    }

    public void SkipLoading()
    {
    }

    public void SceneCreated(ControllerBase controller) => controller.ControlStart();
}
