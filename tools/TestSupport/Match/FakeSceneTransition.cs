/// <summary>Replaces the loading screen, so that tests decide when a match begins.</summary>
public sealed class FakeSceneTransition : ISceneTransition
{
    /// <summary>Called instead of fading to another scene.</summary>
    public Action? Left { get; init; }

    public bool IsLoading => false;

    public void FadeOutAndIn(Action afterFadeOut, float fadeOutTime, float fadeInTime) => Left?.Invoke();

    public void StartLoading()
    {
    }

    public void SkipLoading()
    {
    }

    public void SceneCreated(ControllerBase controller)
    {
    }
}
