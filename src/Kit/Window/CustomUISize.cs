using System.Numerics;

/// <summary>How a widget adapts to windows that are wider or narrower than 16:9.</summary>
public enum ResizeType
{
    /// <summary>The widget grows in wider windows.</summary>
    Up,

    /// <summary>The widget shrinks in narrower windows.</summary>
    Down,
    UpDown,

    /// <summary>The widget always has the width of the window.</summary>
    CustomWidth,

    /// <summary>The widget and its contents are stretched or compressed horizontally.</summary>
    UpDownX,

    /// <summary>The widget gets the width of the window, but only if the window is wider than 16:9.</summary>
    CustomWidthUp,
}

/// <summary>Resizes its widget when the aspect ratio of the window changes.</summary>
public sealed class CustomUISize : ResponsiveComponent
{
    /// <summary>Additional width of widgets that are as wide as the window, to avoid gaps at the window's edges.</summary>
    const float ExtraWidth = 2;

    float originalWidth;

    public required ResizeType ResizeType { get; init; }

    protected override void OnCreated() => originalWidth = Widget.Width;

    protected override void Setting()
    {
        var rate = UIManager.Instance.CUSTOM_RATE;
        if (ResizeType is ResizeType.CustomWidth or ResizeType.CustomWidthUp)
        {
            Widget.Width = ResizeType == ResizeType.CustomWidth || rate > 1 ? UIManager.Instance.CUSTOM_WIDTH + ExtraWidth
                : originalWidth;
            return;
        }
        Owner.LocalScale = ResizeType switch
        {
            ResizeType.Up => new Vector3(MathF.Max(1, rate)),
            ResizeType.Down => new Vector3(UIManager.Instance.Scale),
            ResizeType.UpDownX => new Vector3(rate, 1, 1),
            _ => new Vector3(rate),
        };
    }
}
