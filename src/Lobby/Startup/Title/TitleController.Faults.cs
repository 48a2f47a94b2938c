using Engine;

/// <summary>
/// Faults in a click, an answer or a new window are logged, as everywhere. Here they may leave nothing to wait for and nothing to
/// press: then everything begins again at the gate.
/// </summary>
public sealed partial class TitleController
{
    /// <summary>
    /// Seconds within which the title opens a window or leads on to the lobby if it still can. Those of a slow line don't count.
    /// </summary>
    const float Patience = 10;

    Routine? afterFault;

    /// <summary>Its first line, after which all has begun again.</summary>
    string? lastFault;

    /// <summary>The bar's best since the last fault. A title that only runs from one fault to the next gets no further.</summary>
    float furthest;

    /// <summary>Until the next try, where the servers or the line have failed.</summary>
    Routine? pause;

    bool GoesOn => Screens.GetPopupCount() > 0 || !ControllerManager.Instance.IsSceneLoad || pause is { IsDone: false }
        || patcher is { IsAtWork: true };

    protected override void OnShown() => App.Logged += Hear;

    protected override void OnHidden() => App.Logged -= Hear;

    void Hear(LogLevel level, string text)
    {
        if (level == LogLevel.Error && afterFault is not { IsDone: false })
            afterFault = StartRoutine(BeginAgain(text), isOnlyWay: true);
    }

    IEnumerator<Wait> BeginAgain(string fault)
    {
        furthest = titleUI.Progress.Value;
        for (var passed = 0f; passed < Patience; passed += Web.IsKeptWaiting ? 0 : App.Time.RealDelta)
        {
            if (GoesOn || titleUI.Progress.Value > furthest)
                (passed, furthest) = (0, titleUI.Progress.Value);
            yield return Wait.Frame;
        }
        var kind = fault.Split('\n')[0];
        if (kind == lastFault)
            throw new InvalidOperationException($"The title stands still, once more after this fault: {fault}");
        lastFault = kind;
        CheckServiceStatus();
    }
}
