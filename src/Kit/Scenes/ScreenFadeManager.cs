using Engine;

/// <summary>Fades the whole screen to black and back.</summary>
public sealed class ScreenFadeManager : SceneSingleton<ScreenFadeManager>
{
    const int AboveEverything = 30000;
    const float WiderThanAnyWindow = 4000;

    Image fadeImage = null!;
    Coroutine? mainRoutine;
    Coroutine? subRoutine;

    /// <summary>Set this to true to end the black screen of <see cref="SetFadeOutAndIn"/>, which then fades in.</summary>
    public bool StopWaitingForFadeIn { private get; set; }

    /// <summary>
    /// Called when <see cref="SetFadeOutAndIn"/> has faded in. Can be replaced until then, for example by the new scene.
    /// </summary>
    public Action? AfterFadeInCallback { private get; set; }

    public bool IsFadeEnd => !fadeImage.IsActiveSelf;

    float Darkness => fadeImage.IsActiveSelf ? fadeImage.Alpha : 0;

    protected override void Initialize()
    {
        var panel = App.Scenes.ScreenRoot.AddChild(new Panel("ScreenFade", depth: AboveEverything));
        fadeImage = panel.AddChild(
            new Image("Black", "white", 0, 0, WiderThanAnyWindow, ScreenSpace.Height + 10) { Color = Color.Black });
        fadeImage.Attach(new Touchable()); // blocks touches on everything below
        fadeImage.Hide();
    }

    /// <summary>
    /// Fades to black, runs the first action, waits until <see cref="StopWaitingForFadeIn"/> is set, fades in and runs the second
    /// action. Another call cancels the current sequence.
    /// </summary>
    public void SetFadeOutAndIn(Action? afterFadeOut, Action? afterFadeIn, float fadeOutTime, float fadeInTime)
    {
        Stop();
        AfterFadeInCallback = afterFadeIn;
        mainRoutine = StartCoroutine(FadeOutAndIn(afterFadeOut, fadeOutTime, fadeInTime), isCritical: true);
    }

    /// <summary>Darkens the screen.</summary>
    /// <param name="time">The duration in seconds of real time.</param>
    /// <param name="targetAlpha">The darkness at the end. 1 is black.</param>
    /// <param name="isExclusive">Whether this cancels a running sequence of <see cref="SetFadeOutAndIn"/>.</param>
    public Coroutine SetFadeOut(float time, float targetAlpha = 1, bool isExclusive = true)
    {
        Stop(sequence: isExclusive);
        return subRoutine = StartCoroutine(Fade(0, targetAlpha, time));
    }

    /// <summary>Fades in from the current darkness until the screen is completely visible.</summary>
    /// <param name="time">The duration for a black screen, in seconds of real time. A partly dark screen takes less time.</param>
    /// <param name="isExclusive">Whether this cancels a running sequence of <see cref="SetFadeOutAndIn"/>.</param>
    public Coroutine SetFadeIn(float time, bool isExclusive = true)
    {
        var from = Darkness;
        Stop(sequence: isExclusive);
        return subRoutine = StartCoroutine(Fade(from, 0, time * from));
    }

    /// <summary>Cancels the current fade and shows the screen at once.</summary>
    /// <param name="sequence">Whether this cancels a running sequence of <see cref="SetFadeOutAndIn"/>.</param>
    public void StopFade(bool sequence = true)
    {
        Stop(sequence);
        fadeImage.Hide();
    }

    void Stop(bool sequence = true)
    {
        if (sequence)
            mainRoutine?.Stop();
        subRoutine?.Stop();
    }

    IEnumerator<Wait> FadeOutAndIn(Action? afterFadeOut, float fadeOutTime, float fadeInTime)
    {
        StopWaitingForFadeIn = false;
        subRoutine = StartCoroutine(Fade(Darkness, 1, fadeOutTime));
        yield return Wait.For(subRoutine);
        if (afterFadeOut is null)
            StopWaitingForFadeIn = true;
        else
            afterFadeOut(); // exceptions aren't caught here, because the game can't continue without the next scene
        while (!StopWaitingForFadeIn)
            yield return Wait.Frame;
        yield return Wait.For(SetFadeIn(fadeInTime, isExclusive: false));
        if (AfterFadeInCallback is { } afterFadeIn)
            ExceptionGuard.TryRun(afterFadeIn, static action => action()); // only logs errors, as the new scene can continue
    }

    /// <summary>Changes the darkness in real time, because the game time may be stopped or slow when a scene ends.</summary>
    IEnumerator<Wait> Fade(float from, float to, float time)
    {
        fadeImage.Show();
        for (var passed = 0f; passed < time; passed += App.Time.RealDelta)
        {
            fadeImage.Alpha = float.Lerp(from, to, passed / time);
            yield return Wait.Frame;
        }
        fadeImage.Alpha = to;
        fadeImage.SetActive(to > 0);
    }
}
