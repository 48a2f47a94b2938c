using Engine;

/// <summary>Fits its owner to the window when it is shown, and again whenever the window takes another shape.</summary>
public abstract class FollowsWindow : Component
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
