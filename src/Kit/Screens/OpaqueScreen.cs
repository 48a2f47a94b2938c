using Engine;

/// <summary>Stops drawing the 3D world while its screen is shown. Use this for screens that fill the window.</summary>
public sealed class OpaqueScreen : Component
{
    Camera[] covered = [];

    /// <summary>
    /// Only the cameras that exist now are switched off. The screen may add cameras for its own figures later, and these stay on.
    /// </summary>
    protected override void OnCreated() => covered = [.. App.Cameras.All.Where(static camera => camera.Enabled)];

    protected override void OnShown() => Uncover(false);

    protected override void OnHidden() => Uncover(true);

    void Uncover(bool isSeen)
    {
        foreach (var camera in covered)
            camera.Enabled = isSeen;
    }
}
