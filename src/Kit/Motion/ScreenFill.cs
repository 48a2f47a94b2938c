using System.Numerics;
using Engine;

/// <summary>Lets a picture cover the whole window, whatever its shape, without stretching it.</summary>
public sealed class ScreenFill : Component
{
    const float Shape = UIManager.RESOLUTION_WIDTH / (float)UIManager.RESOLUTION_HEIGHT;
    float width;

    protected override void OnShown() => Fill();

    protected override void OnLateFrame()
    {
        if (App.Screen.Width != width)
            Fill();
    }

    void Fill()
    {
        width = App.Screen.Width;
        var wide = MathF.Max(UIManager.Instance.CUSTOM_WIDTH, UIManager.Instance.CustomHeight * Shape);
        Widget.Size = new Vector2(wide, wide / Shape);
    }
}
