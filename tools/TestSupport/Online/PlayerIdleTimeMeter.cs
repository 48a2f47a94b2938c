using Engine;

/// <summary>Measures the longest time in which a player can do nothing and sees nothing new.</summary>
public sealed class PlayerIdleTimeMeter(App app)
{
    /// <summary>Number of frames from one check of the screen to the next.</summary>
    const int CheckInterval = 6;

    /// <summary>If the screen hasn't changed for this many seconds, look for a button that the player can press.</summary>
    const double ButtonCheckDelay = 0.5;

    int seen;
    double since;

    /// <summary>The longest time without anything to do or see, and when it ended, in seconds.</summary>
    public (double Length, double At) Longest { get; private set; }

    /// <summary>Updates the measurement. Call this after each frame.</summary>
    public void Update()
    {
        if (app.Time.Frame % CheckInterval != 0)
            return;
        var now = app.Time.RealNow;
        var hash = HashScreen();
        if (hash != seen || (now - since > ButtonCheckDelay && HasWork()))
            (seen, since) = (hash, now);
        if (now - since > Longest.Length)
            Longest = (now - since, now);
    }

    public void Reset() => (Longest, since) = (default, app.Time.RealNow);

    /// <summary>Returns a hash of the visible texts, the camera's position, and the state of the ball and the batter.</summary>
    int HashScreen()
    {
        var hash = new HashCode();
        foreach (var label in app.Scenes.ScreenRoot.GetAllInChildren<Label>())
        {
            if (label.IsActiveInTree)
                hash.Add(label.Text);
        }
        if (app.Cameras.Main is { } camera)
            hash.Add(camera.Owner.Position);
        if (Play is { } play)
        {
            hash.Add(play.BallState);
            hash.Add(play.Mine.PitchingBall.IsFlying);
            hash.Add(play.Mine.Pitcher.IsPitchComing);
            hash.Add(play.Mine.Hitter.Anim.Current?.Hash);
        }
        return hash.ToHashCode();
    }

    bool HasWork() => Play is not null
        ? app.Scenes.Get<TutorialScreen>() is { IsReady: true } || UIManager.Instance.GetPopupCount() > 0
        : app.Scenes.ScreenRoot.GetAllInChildren<Button>()
            .Any(button => button.IsActiveInTree && app.PointerEvents.FindUnder(button.ScreenPosition) == button);

    InGameController? Play => app.Scenes.Get<InGameController>() is { State: > IngameState.Loading } play ? play : null;
}
