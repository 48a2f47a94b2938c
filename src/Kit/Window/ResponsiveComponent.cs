using Engine;

/// <summary>
/// Base class of components that adapt their object to the window. They do so when the object is shown and when the aspect ratio
/// of the window changes.
/// </summary>
public abstract class ResponsiveComponent : Component
{
    float width;

    protected abstract void Setting();

    protected sealed override void OnShown() => Follow();

    protected sealed override void OnLateFrame()
    {
        if (App.Screen.Width != width)
            Follow();
    }

    void Follow()
    {
        width = App.Screen.Width;
        Setting();
    }
}
