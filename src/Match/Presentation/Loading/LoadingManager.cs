using Engine;

/// <summary>
/// Covers scene changes, with a fade or with a loading screen that has a progress bar and a tip. Behind a loading screen, the new
/// scene starts when all loading steps that it has added are done.
/// </summary>
public sealed class LoadingManager : SceneSingleton<LoadingManager>, ISceneTransition
{
    const float FadeTime = 0.35f;

    /// <summary>The share of the progress bar that is filled when the scene has been created, before its loading steps.</summary>
    const float SceneShare = 0.1f;

    readonly List<LoadingBase> steps = [];
    LoadingScreen? screen;
    Coroutine? run;
    ControllerBase? next;
    bool isCovered;

    static ScreenFadeManager Fade => ScreenFadeManager.Instance;

    public bool IsLoading => run is { IsDone: false };

    /// <summary>Adds a loading step for the scene that is being opened.</summary>
    public void AddLoadingBase(LoadingBase step) => steps.Add(step);

    public void FadeOutAndIn(Action afterFadeOut, float fadeOutTime, float fadeInTime)
    {
        StopAllCoroutines();
        Fade.SetFadeOutAndIn(afterFadeOut, null, fadeOutTime, fadeInTime);
    }

    public void StartLoading()
    {
        CloseScreen();
        isCovered = true;
        next = null;
        steps.Clear();
        screen = App.Scenes.GetTemplate("Manager/LoadingManager").Create<LoadingScreen>(App.Scenes.ScreenRoot);
        screen.ShowTip(LoadingTips.Pick(App.EffectRandom));
        run = StartCoroutine(Run(), isCritical: true);
    }

    public void SkipLoading()
    {
        CloseScreen();
        isCovered = false;
    }

    public void SceneCreated(ControllerBase controller)
    {
        next = controller;
        if (isCovered)
            return;
        Fade.StopWaitingForFadeIn = true;
        controller.ControlStart();
        if (Fade.IsFadeEnd)
            controller.FadeInCallback(); // the first scene after the start of the program has no fade
        else
            Fade.AfterFadeInCallback = controller.FadeInCallback;
    }

    public void ShowMatch() => screen?.ShowMatch();

    public void SetUserWait() => screen?.ShowWaiting();

    protected override void Initialize() => Owner.SurvivesSceneChange = true;

    IEnumerator<Wait> Run()
    {
        Fade.StopWaitingForFadeIn = true;
        while (next is null)
            yield return Wait.Frame;
        screen!.Gauge.Value = SceneShare;
        yield return Wait.Frame;

        foreach (var step in steps)
            step.Init();
        var total = Math.Max(1, steps.Sum(step => step.MaxLoadingCount));
        var counted = 0;
        foreach (var step in steps.ToArray())
        {
            yield return Wait.For(
                StartCoroutine(step.Load(() => screen.Gauge.Value = SceneShare + (1 - SceneShare) * ++counted / total)));
        }

        while (!Fade.IsFadeEnd)
            yield return Wait.Frame;
        screen.Gauge.Value = 1;
        yield return Wait.EndOfFrame;
        Fade.SetFadeOutAndIn(Begin, next.FadeInCallback, FadeTime, FadeTime);
    }

    void CloseScreen()
    {
        screen?.Owner.Destroy();
        screen = null;
    }

    void Begin()
    {
        CloseScreen();
        foreach (var step in steps)
            step.OnScreenClosed();
        Fade.StopWaitingForFadeIn = true;
        next!.ControlStart();
    }
}
