using Engine;

/// <summary>Finds popups that close by themselves, or by a click that was meant for something else.</summary>
sealed class UnexpectedPopupCloseDetector(MonkeySession session) : ProblemDetector(session)
{
    /// <summary>Time after an input in which this input may still close a popup, in seconds.</summary>
    const float ClickEffectTime = 5;

    /// <summary>Time after a simulated fault in which popups may close by themselves, in seconds.</summary>
    const float FaultEffectTime = 60;

    /// <summary>Time in seconds for which a popup that closes automatically may cause other popups to close, too.</summary>
    const float CloseDelay = 1;

    /// <summary>Popups that can close automatically, for example at the end of a video.</summary>
    static readonly string[] selfClosingPopups = ["BoxOpenEffectUI", "Attendance", "VideoUI"];

    readonly Dictionary<SceneObject, double> opened = [];

    /// <summary>The last time at which a popup that closes automatically was open, in seconds.</summary>
    double lastSelfClosing = double.MinValue;

    static bool IsSceneAtRest => ControllerManager.Instance.IsSceneLoad && ScreenFadeManager.Instance.IsFadeEnd;

    public override void AfterFrame()
    {
        if (Player.App.Scenes.ScreenRoot.Find("Popup") is not { } layer)
            return;
        foreach (var window in layer.Children)
        {
            opened.TryAdd(window, Session.Now);
            if (selfClosingPopups.Contains(window.Name))
                lastSelfClosing = Session.Now;
        }
        foreach (var (window, time) in opened)
        {
            if (window.Alive())
                continue;
            opened.Remove(window);
            var mayClose = Session.Now - lastSelfClosing < CloseDelay || Shop.MustReload;
            // Ignore popups that the game closes for a good reason, for example because the offer in the popup has expired.
            if (Session.IsCheckRunning || mayClose || !IsSceneAtRest)
                continue;
            var (openFor, idleFor) = (Session.Now - time, Session.Now - Session.Clicks.LastInput);
            if (Session.Clicks.Unseen.Length > 0 && idleFor == 0)
                Session.Find($"A click that was meant for something else closed {window.Name}", Session.Clicks.Unseen);
            else if (idleFor > ClickEffectTime && Session.TimeSinceFault > FaultEffectTime)
                Session.Find($"{window.Name} closed by itself", $"After {openFor:0.0} s, {idleFor:0.0} s after the last input.");
        }
    }
}
