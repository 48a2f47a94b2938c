using Engine;

/// <summary>Windows that the player hasn't closed: a click that was meant for something else did, or nobody.</summary>
sealed class Windows(Sitting sitting) : Sense(sitting)
{
    /// <summary>Seconds after a click in which windows may go for it.</summary>
    const float LongestWay = 5;

    /// <summary>Seconds without any trouble, which closes windows, too.</summary>
    const float Calm = 60;

    readonly Dictionary<SceneObject, double> opened = [];

    public override void AfterFrame()
    {
        if (Player.App.Scenes.ScreenRoot.Find("Popup") is not { } layer)
            return;
        foreach (var window in layer.Children)
            opened.TryAdd(window, Sitting.Now);
        foreach (var (window, time) in opened)
        {
            if (window.Alive())
                continue;
            opened.Remove(window);
            if (!ControllerManager.Instance.IsSceneLoad || !ScreenFadeManager.Instance.IsFadeEnd)
                continue;
            if (Sitting.Eyes.Unseen.Length > 0 && Sitting.Now == Sitting.Eyes.LastAct)
                Sitting.Find($"A click closes {window.Name} that was meant for something else", Sitting.Eyes.Unseen);
            else if (Sitting.Now - Sitting.Eyes.LastAct > LongestWay && Sitting.Calm > Calm)
                Sitting.Find($"{window.Name} closes by itself", $"After {Sitting.Now - time:0.0} s, {Sitting.Now - Sitting.Eyes.LastAct:0.0} s of them without a hand.");
        }
    }
}
