using System.Numerics;

/// <summary>Resizes a 16:9 picture to cover the whole window, without changing its aspect ratio.</summary>
public sealed class FullWindowPicture : ResponsiveComponent
{
    const float AspectRatio = UIManager.RESOLUTION_WIDTH / (float)UIManager.RESOLUTION_HEIGHT;

    protected override void Setting()
    {
        var width = MathF.Max(UIManager.Instance.CUSTOM_WIDTH, UIManager.Instance.CustomHeight * AspectRatio);
        Widget.Size = new Vector2(width, width / AspectRatio);
    }
}
