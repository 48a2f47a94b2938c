using Engine;

/// <summary>For screens that fill the window: nothing behind them can be seen, so nothing of it is drawn.</summary>
public sealed class WorldCover : Component
{
    Camera[] covered = [];

    /// <summary>The screen's own figures come later, and stay.</summary>
    protected override void OnCreated() => covered = [.. App.Cameras.All.Where(static camera => camera.Enabled)];

    protected override void OnShown() => Uncover(false);

    protected override void OnHidden() => Uncover(true);

    void Uncover(bool isSeen)
    {
        foreach (var camera in covered)
            camera.Enabled = isSeen;
    }
}
