using System.Numerics;

/// <summary>Resizes a picture to cover the whole window, without changing its aspect ratio.</summary>
public sealed class ScreenFill : ResponsiveComponent
{
    const float Shape = UIManager.RESOLUTION_WIDTH / (float)UIManager.RESOLUTION_HEIGHT;

    protected override void Setting()
    {
        var wide = MathF.Max(UIManager.Instance.CUSTOM_WIDTH, UIManager.Instance.CustomHeight * Shape);
        Widget.Size = new Vector2(wide, wide / Shape);
    }
}
