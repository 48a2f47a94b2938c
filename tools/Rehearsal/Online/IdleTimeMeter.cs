using Engine;

/// <summary>Measures the longest time in which a player can do nothing and sees nothing new.</summary>
public sealed class IdleTimeMeter(App app)
{
    /// <summary>Number of frames between two checks.</summary>
    const int Blink = 6;

    /// <summary>Time without a change after which to look for a button that can be pressed, in seconds.</summary>
    const double Look = 0.5;

    int seen;
    double since;

    /// <summary>The longest time without anything to do or see, and when it ended, in seconds.</summary>
    public (double Length, double At) Longest { get; private set; }

    /// <summary>Call this after each frame.</summary>
    public void Watch()
    {
        if (app.Time.Frame % Blink != 0)
            return;
        var now = app.Time.RealNow;
        var sight = Sight();
        if (sight != seen || (now - since > Look && HasWork()))
            (seen, since) = (sight, now);
        if (now - since > Longest.Length)
            Longest = (now - since, now);
    }

    public void Forget() => (Longest, since) = (default, app.Time.RealNow);

    /// <summary>Returns a hash of everything notable on the screen. Idle animations don't count.</summary>
    int Sight()
    {
        var sight = new HashCode();
        foreach (var label in app.Scenes.ScreenRoot.AllBelow<Label>())
        {
            if (label.ActiveInTree)
                sight.Add(label.Text);
        }
        if (app.Cameras.Main is { } camera)
            sight.Add(camera.Owner.Position);
        if (Play is { } play)
        {
            sight.Add(play.BallState);
            sight.Add(play.Mine.PitchingBall.IsFlying);
            sight.Add(play.Mine.Pitcher.IsPitchComing);
            sight.Add(play.Mine.Hitter.Anim.Current?.Hash);
        }
        return sight.ToHashCode();
    }

    bool HasWork() => Play is not null
        ? app.Scenes.Get<TutorialScreen>() is { IsReady: true } || UIManager.Instance.GetPopupCount() > 0
        : app.Scenes.ScreenRoot.AllBelow<Button>()
            .Any(button => button.ActiveInTree && app.Pointers.Under(button.ScreenPosition) == button);

    InGameController? Play => app.Scenes.Get<InGameController>() is { State: > IngameState.Loading } play ? play : null;
}
