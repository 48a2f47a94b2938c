using Engine;

/// <summary>Base class of components that adapt when they are shown or the window's aspect ratio changes.</summary>
public abstract class ResponsiveComponent : Component
{
    float width;

    protected abstract void Setting();

    protected sealed override void OnShown() => Update();

    protected sealed override void OnLateFrame()
    {
        if (App.Screen.Width != width)
            Update();
    }

    void Update()
    {
        width = App.Screen.Width;
        Setting();
    }
}
