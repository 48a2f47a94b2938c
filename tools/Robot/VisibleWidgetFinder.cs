using System.Numerics;
using Engine;

/// <summary>Finds widgets by name, but only visible ones, so that the robot has no more information than a player.</summary>
public sealed class VisibleWidgetFinder(App app)
{
    public Widget? Find(string name) => Find(app.Scenes.ScreenRoot, name);

    public bool Shows(string name) => Find(name) is not null;

    /// <summary>Returns the text of the widget with this name, which is a label or a frame around a label.</summary>
    public string? Read(string name) =>
        Find(name) is { } widget ? (widget as Label ?? widget.Get<FitFrameToText>()?.Label)?.Text : null;

    /// <summary>Returns a button with this name that can be pressed, if possible the one on the selected card.</summary>
    public Button? Button(string name)
    {
        Button? reached = null;
        foreach (var button in app.Scenes.ScreenRoot.GetAllInChildren<Button>())
        {
            if (button.Name != name || !IsShown(button) || app.PointerEvents.FindUnder(button.ScreenPosition) != button)
                continue;
            if (button.IsMain)
                return button;
            reached ??= button;
        }
        return reached;
    }

    /// <summary>Returns an object's position on the screen, and the height of a metre there in screen units.</summary>
    public (Vector2 Place, float Metre)? Locate(string thing)
    {
        if (app.Cameras.Main is not { } camera || app.Scenes.Find(thing) is not { } found || !camera.CanSee(found.Layer))
            return null;
        var (foot, head) = (camera.ToScreen(found.Position), camera.ToScreen(found.Position + Vector3.UnitY));
        return foot.Z <= camera.Near ? null : (app.Screen.FromViewport(foot), (head.Y - foot.Y) * ScreenSpace.Height);
    }

    static Widget? Find(SceneObject above, string name)
    {
        foreach (var child in above.Children)
        {
            if (!child.IsActiveSelf)
                continue;
            if (child is Widget widget && child.Name == name && IsShown(widget))
                return widget;
            if (Find(child, name) is { } found)
                return found;
        }
        return null;
    }

    static bool IsShown(Widget widget) => widget.IsActiveInTree && widget.PaintOrder >= 0;
}
