using Engine;

/// <summary>Stops drawing the 3D world while its screen is shown. Use this for screens that fill the window.</summary>
public sealed class BackgroundCameraDisabler : Component
{
    Camera[] covered = [];

    /// <summary>Stores the active cameras, which are switched off while the screen is shown.</summary>
    protected override void OnCreated() => covered = [.. App.Cameras.All.Where(static camera => camera.IsEnabled)];

    protected override void OnShown() => SetCamerasEnabled(false);

    protected override void OnHidden() => SetCamerasEnabled(true);

    void SetCamerasEnabled(bool isEnabled)
    {
        foreach (var camera in covered)
            camera.IsEnabled = isEnabled;
    }
}
