using Engine;

/// <summary>Hides the screen while scenes change.</summary>
public interface ISceneCover
{
    /// <summary>The loading screen is up: the back key does nothing.</summary>
    bool IsLoading { get; }

    /// <summary>
    /// Darkens the screen, runs the action in the dark, and lights up again when the new scene allows it. Another call
    /// before the dark replaces the first.
    /// </summary>
    void FadeOutAndIn(Action afterFadeOut, float fadeOutTime, float fadeInTime);

    /// <summary>The next scene comes behind the loading screen, which runs its loading steps and then starts it.</summary>
    void StartLoading();

    /// <summary>The next scene comes without the loading screen and starts itself.</summary>
    void SkipLoading();

    void SceneCreated(ControllerBase controller);
}

/// <summary>Changes scenes in the open, for tools and tests.</summary>
sealed class NoCover : ISceneCover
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
