using Engine;

/// <summary>Windows that the player hasn't closed: a click that was meant for something else did, or nobody.</summary>
sealed class Windows(Sitting sitting) : Sense(sitting)
{
    /// <summary>Seconds after a click in which windows may go for it.</summary>
    const float LongestWay = 5;

    /// <summary>Seconds without any trouble, which closes windows, too.</summary>
    const float Calm = 60;

    /// <summary>Seconds in which a show and all that belongs to it goes.</summary>
    const float ShowsEnd = 1;

    /// <summary>They end by themselves when they have shown everything.</summary>
    static readonly string[] shows = ["BoxOpenEffectUI", "Attendance", "VideoUI"];

    readonly Dictionary<SceneObject, double> opened = [];

    /// <summary>A question that is asked in a show goes with it.</summary>
    double lastShow = double.MinValue;

    static bool IsSceneAtRest => ControllerManager.Instance.IsSceneLoad && ScreenFadeManager.Instance.IsFadeEnd;

    public override void AfterFrame()
    {
        if (Player.App.Scenes.ScreenRoot.Find("Popup") is not { } layer)
            return;
        foreach (var window in layer.Children)
        {
            opened.TryAdd(window, Sitting.Now);
            if (shows.Contains(window.Name))
                lastShow = Sitting.Now;
        }
        foreach (var (window, time) in opened)
        {
            if (window.Alive())
                continue;
            opened.Remove(window);
            if (Sitting.IsAway || Sitting.Now - lastShow < ShowsEnd || !IsSceneAtRest || Global.Instance.ShopData.IsOver)
                continue; // windows that sell something go with the offer
            var (life, rest) = (Sitting.Now - time, Sitting.Now - Sitting.Eyes.LastAct);
            if (Sitting.Eyes.Unseen.Length > 0 && rest == 0)
                Sitting.Find($"A click closes {window.Name} that was meant for something else", Sitting.Eyes.Unseen);
            else if (rest > LongestWay && Sitting.Calm > Calm)
                Sitting.Find($"{window.Name} closes by itself", $"After {life:0.0} s; no hand moved for {rest:0.0} s.");
        }
    }
}
