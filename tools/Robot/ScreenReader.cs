using System.Numerics;
using Engine;

/// <summary>Looks at the screen as a player does: finds what is shown there by its name, and nothing else.</summary>
public sealed class ScreenReader(App app)
{
    /// <summary>The widget of that name that is shown now.</summary>
    public Widget? Find(string name) => Find(app.Scenes.ScreenRoot, name);

    public bool Shows(string name) => Find(name) is not null;

    /// <summary>What a label says now, or the one in a frame of that name.</summary>
    public string? Read(string name) => Find(name) is { } widget ? (widget as Label ?? widget.Get<Snug>()?.Label)?.Text : null;

    /// <summary>A button of that name that a finger would reach. In a row of cards the chosen one's is coloured.</summary>
    public Button? Button(string name)
    {
        Button? reached = null;
        foreach (var button in app.Scenes.ScreenRoot.AllBelow<Button>())
        {
            if (button.Name != name || !IsShown(button) || app.Pointers.Under(button.ScreenPosition) != button)
                continue;
            if (button.IsMain)
                return button;
            reached ??= button;
        }
        return reached;
    }

    /// <summary>Where a thing of the park appears on the screen plane, and how many units a metre there is high.</summary>
    public (Vector2 Place, float Metre)? See(string thing)
    {
        if (app.Cameras.Main is not { } camera || app.Scenes.Find(thing) is not { } found || !camera.Sees(found.Layer))
            return null;
        var (foot, head) = (camera.ToScreen(found.Position), camera.ToScreen(found.Position + Vector3.UnitY));
        return foot.Z <= camera.Near ? null : (app.Screen.FromShares(foot), (head.Y - foot.Y) * ScreenSpace.Height);
    }

    static Widget? Find(SceneObject above, string name)
    {
        foreach (var child in above.Children)
        {
            if (!child.ActiveSelf)
                continue;
            if (child is Widget widget && child.Name == name && IsShown(widget))
                return widget;
            if (Find(child, name) is { } found)
                return found;
        }
        return null;
    }

    static bool IsShown(Widget widget) => widget.ActiveInTree && widget.PaintOrder >= 0;
}
