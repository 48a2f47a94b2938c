namespace Engine;

/// <summary>Everything to draw in a frame: a view for each camera, and the quads of the UI.</summary>
public sealed class FrameDrawList
{
    readonly List<View> views = [];

    /// <summary>The views to draw, in this order. Cameras that draw into a picture come first.</summary>
    public ReadOnlyListView<View> Views => new(views);

    /// <summary>Whether a camera draws the 3D world to the window.</summary>
    public bool ShowsWorld => views is [.., { Target: null }];

    public QuadBatch Screens { get; } = new();

    public void Paint(App app)
    {
        views.Clear();
        foreach (var camera in app.Cameras.All)
        {
            if (camera.Target is not null && !IsSkipped(camera, app))
                Paint(camera, app.Scenes.Visuals);
        }

        foreach (var camera in app.Cameras.All)
        {
            if (camera.Target is null)
                Paint(camera, app.Scenes.Visuals);
        }

        Screens.Clear();
        app.Scenes.PaintScreens(Screens);
    }

    static bool IsSkipped(Camera camera, App app)
    {
        camera.WasPainted = !camera.WasPainted || !camera.IsSecondary || app.Platform.HasGraphicsCard;
        return !camera.WasPainted;
    }

    void Paint(Camera camera, ReadOnlyListView<Visual> visuals)
    {
        if (!camera.IsEnabled)
            return;
        var view = camera.View;
        view.Clear();
        view.CameraMatrix = camera.Owner.WorldMatrix;
        view.FieldOfView = camera.ActualFieldOfView;
        view.OrthographicHeight = camera.OrthographicHeight;
        view.Near = camera.Near;
        view.Far = camera.Far;
        view.Target = camera.Target;
        view.SkyGradient = camera.SkyGradient;
        view.Light = camera.Light;
        foreach (var visual in visuals)
        {
            if (visual is { IsShown: true, IsVisible: true, IsEnabled: true } && camera.CanSee(visual.Owner.Layer))
                visual.DrawInto(view, camera);
        }

        views.Add(view);
    }
}
