using Engine;

/// <summary>
/// The part of the title screen that recovers from errors. After an unexpected error, the title screen could wait forever. If
/// there is no more progress after such an error, the login therefore starts again.
/// </summary>
public sealed partial class TitleController
{
    /// <summary>Seconds without progress after an error until the login restarts, not counting slow responses.</summary>
    const float StuckTimeout = 10;

    Coroutine? recovery;

    /// <summary>The first line of the error message that last caused a new login.</summary>
    string? lastError;

    /// <summary>The highest progress since the last error. If it doesn't increase in time, the login starts again.</summary>
    float highestProgress;

    /// <summary>The delay before the next attempt, after the servers or the connection have failed.</summary>
    Coroutine? retryDelay;

    bool IsBusy => Screens.GetPopupCount() > 0 || !ControllerManager.Instance.IsSceneLoad || retryDelay is { IsDone: false }
        || patcher is { IsRunning: true };

    protected override void OnShown() => App.Logged += OnLogged;

    protected override void OnHidden() => App.Logged -= OnLogged;

    void OnLogged(LogLevel level, string text)
    {
        if (level == LogLevel.Error && recovery is not { IsDone: false })
            recovery = StartCoroutine(RestartLogin(text), isCritical: true);
    }

    IEnumerator<Wait> RestartLogin(string error)
    {
        highestProgress = titleUI.Progress.Value;
        for (var passed = 0f; passed < StuckTimeout; passed += Web.IsSlow ? 0 : App.Time.RealDelta)
        {
            if (IsBusy || titleUI.Progress.Value > highestProgress)
                (passed, highestProgress) = (0, titleUI.Progress.Value);
            yield return Wait.Frame;
        }
        var firstLine = error.Split('\n')[0];
        if (firstLine == lastError)
            throw new InvalidOperationException($"The title screen is stuck after the same error has occurred twice: {error}");
        lastError = firstLine;
        CheckServiceStatus();
    }
}
