using Engine;

/// <summary>Darkens the whole screen and clears it again.</summary>
public sealed class ScreenFadeManager : SceneSingleton<ScreenFadeManager>
{
    const int AboveEverything = 30000;
    const float WiderThanAnyWindow = 4000;

    Image fadeImage = null!;
    Routine? mainRoutine;
    Routine? subRoutine;

    /// <summary>Lets a sequence that holds the screen dark go on to its end.</summary>
    public bool StopWaitingForFadeIn { private get; set; }

    /// <summary>Runs when the screen has cleared; also set while a sequence is on its way.</summary>
    public Action? AfterFadeInCallback { private get; set; }

    public bool IsFadeEnd => !fadeImage.ActiveSelf;

    float Darkness => fadeImage.ActiveSelf ? fadeImage.Alpha : 0;

    protected override void Initialize()
    {
        var panel = App.Scenes.ScreenRoot.AddChild(new Panel("ScreenFade", depth: AboveEverything));
        fadeImage = panel.AddChild(
            new Image("Black", "white", 0, 0, WiderThanAnyWindow, ScreenSpace.Height + 10) { Color = Color.Black });
        fadeImage.Attach(new Touchable()); // nothing can be touched through it
        fadeImage.Hide();
    }

    /// <summary>
    /// Fades to black, runs the first action, stays dark until <see cref="StopWaitingForFadeIn"/>, clears the screen
    /// and runs the second action. A new sequence replaces the running one.
    /// </summary>
    public void SetFadeOutAndIn(Action? afterFadeOut, Action? afterFadeIn, float fadeOutTime, float fadeInTime)
    {
        Stop();
        AfterFadeInCallback = afterFadeIn;
        mainRoutine = StartRoutine(FadeOutAndIn(afterFadeOut, fadeOutTime, fadeInTime), isOnlyWay: true);
    }

    /// <param name="isExclusive">
    /// Ends a sequence that is on its way. Otherwise that one goes on, as if its own fade were over.
    /// </param>
    public Routine SetFadeOut(float time, float targetAlpha = 1, bool isExclusive = true)
    {
        Stop(sequence: isExclusive);
        return subRoutine = StartRoutine(Fade(0, targetAlpha, time));
    }

    /// <inheritdoc cref="SetFadeOut"/>
    public Routine SetFadeIn(float time, bool isExclusive = true)
    {
        var from = Darkness;
        Stop(sequence: isExclusive);
        return subRoutine = StartRoutine(Fade(from, 0, time * from));
    }

    /// <summary>Ends whatever darkens the screen, and shows it at once. Nothing in the game needs it yet.</summary>
    /// <param name="sequence">Also one that would still run its actions.</param>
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
        subRoutine = StartRoutine(Fade(Darkness, 1, fadeOutTime));
        yield return Wait.For(subRoutine);
        if (afterFadeOut is null)
            StopWaitingForFadeIn = true;
        else
            afterFadeOut(); // a fault in it ends the game: no scene would be there in the light
        while (!StopWaitingForFadeIn)
            yield return Wait.Frame;
        yield return Wait.For(SetFadeIn(fadeInTime, isExclusive: false));
        if (AfterFadeInCallback is { } afterFadeIn)
            Fault.Contain(afterFadeIn, static action => action()); // the screen is clear again: players can go on
    }

    /// <summary>In real time: a scene may stand still, or be slow, as it is left.</summary>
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
