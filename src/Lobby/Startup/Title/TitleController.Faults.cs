using Engine;

/// <summary>
/// The part of the title screen that recovers from errors. An exception in an event handler or a response is only logged,
/// as everywhere in the game. On the title screen, this could leave the player with nothing to do, so the login starts
/// again if there is no more progress.
/// </summary>
public sealed partial class TitleController
{
    /// <summary>
    /// Time without progress after which the login starts again, in seconds. Waiting for a slow connection doesn't count.
    /// </summary>
    const float Patience = 10;

    Coroutine? afterFault;

    /// <summary>The first line of the last error after which the login started again.</summary>
    string? lastFault;

    /// <summary>
    /// The highest progress since the last error. If the progress stays below this value, the title
    /// screen isn't getting any further.
    /// </summary>
    float furthest;

    /// <summary>The delay before the next attempt, after the servers or the connection have failed.</summary>
    Coroutine? pause;

    bool GoesOn => Screens.GetPopupCount() > 0 || !ControllerManager.Instance.IsSceneLoad || pause is { IsDone: false }
        || patcher is { IsRunning: true };

    protected override void OnShown() => App.Logged += OnLogged;

    protected override void OnHidden() => App.Logged -= OnLogged;

    void OnLogged(LogLevel level, string text)
    {
        if (level == LogLevel.Error && afterFault is not { IsDone: false })
            afterFault = StartCoroutine(BeginAgain(text), isOnlyWay: true);
    }

    IEnumerator<Wait> BeginAgain(string fault)
    {
        furthest = titleUI.Progress.Value;
        for (var passed = 0f; passed < Patience; passed += Web.IsSlow ? 0 : App.Time.RealDelta)
        {
            if (GoesOn || titleUI.Progress.Value > furthest)
                (passed, furthest) = (0, titleUI.Progress.Value);
            yield return Wait.Frame;
        }
        var kind = fault.Split('\n')[0];
        if (kind == lastFault)
            throw new InvalidOperationException($"The title screen is stuck after the same error has occurred twice: {fault}");
        lastFault = kind;
        CheckServiceStatus();
    }
}
