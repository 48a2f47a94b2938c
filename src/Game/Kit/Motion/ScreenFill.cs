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
        // Screens in narrow windows are made smaller, so that there is more room above and below.
        var high = ScreenSpace.Height / MathF.Min(1, UIManager.Instance.CUSTOM_RATE);
        var wide = MathF.Max(UIManager.Instance.CUSTOM_WIDTH, high * Shape);
        ((Widget)Owner).Size = new Vector2(wide, wide / Shape);
    }
}
