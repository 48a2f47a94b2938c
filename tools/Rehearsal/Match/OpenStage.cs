/// <summary>Lets whoever rehearses say when a match begins, and goes nowhere after it.</summary>
public sealed class OpenStage : ISceneCover
{
    public bool IsLoading => false;

    public void FadeOutAndIn(Action afterFadeOut, float fadeOutTime, float fadeInTime)
    {
    }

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
