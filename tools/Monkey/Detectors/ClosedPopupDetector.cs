using Engine;

/// <summary>Finds popups that close by themselves, or by a click that was meant for something else.</summary>
sealed class ClosedPopupDetector(GameSession session) : ProblemDetector(session)
{
    /// <summary>Time after a click in which it may close a popup, in seconds.</summary>
    const float ClickEffectTime = 5;

    /// <summary>Time after a simulated fault in which popups may close by themselves, in seconds.</summary>
    const float FaultEffectTime = 60;

    /// <summary>Time after one of the <see cref="shows"/> in which other popups may close with it, in seconds.</summary>
    const float ShowsEnd = 1;

    /// <summary>Popups that close by themselves when they have shown everything.</summary>
    static readonly string[] shows = ["BoxOpenEffectUI", "Attendance", "VideoUI"];

    readonly Dictionary<SceneObject, double> opened = [];

    /// <summary>When one of the <see cref="shows"/> was last open. Dialogs opened by it close with it.</summary>
    double lastShow = double.MinValue;

    static bool IsSceneAtRest => ControllerManager.Instance.IsSceneLoad && ScreenFadeManager.Instance.IsFadeEnd;

    public override void AfterFrame()
    {
        if (Player.App.Scenes.ScreenRoot.Find("Popup") is not { } layer)
            return;
        foreach (var window in layer.Children)
        {
            opened.TryAdd(window, Session.Now);
            if (shows.Contains(window.Name))
                lastShow = Session.Now;
        }
        foreach (var (window, time) in opened)
        {
            if (window.Alive())
                continue;
            opened.Remove(window);
            if (Session.IsCheckRunning || Session.Now - lastShow < ShowsEnd || !IsSceneAtRest || Global.Instance.ShopData.IsOver)
                continue; // popups of an offer close when it expires
            var (openFor, idleFor) = (Session.Now - time, Session.Now - Session.Clicks.LastInput);
            if (Session.Clicks.Unseen.Length > 0 && idleFor == 0)
                Session.Find($"A click that was meant for something else closed {window.Name}", Session.Clicks.Unseen);
            else if (idleFor > ClickEffectTime && Session.TimeSinceFault > FaultEffectTime)
                Session.Find($"{window.Name} closed without input", $"After {openFor:0.0} s; no hand moved for {idleFor:0.0} s.");
        }
    }
}
