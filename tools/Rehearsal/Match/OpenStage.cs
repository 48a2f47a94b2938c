/// <summary>Lets whoever rehearses say when a match begins, and goes nowhere after it.</summary>
public sealed class OpenStage : ISceneCover
{
    /// <summary>Somebody wants to go on from here.</summary>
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
