using System.Numerics;
using Engine;

/// <summary>What a window of another shape than 16:9 does to a thing.</summary>
public enum ResizeType
{
    /// <summary>A wider one makes it larger.</summary>
    Up,

    /// <summary>A narrower one makes it smaller. The layers of all screens do so already.</summary>
    Down,
    UpDown,

    /// <summary>It always reaches from one side of the window to the other.</summary>
    CustomWidth,

    /// <summary>Only its width grows and shrinks, with all that is in it.</summary>
    UpDownX,

    /// <summary>It reaches from side to side where the window is wider, and otherwise is as it was built.</summary>
    CustomWidthUp,
}

/// <summary>Lets its owner follow the window's shape.</summary>
public sealed class CustomUISize : Component
{
    float shape = float.NaN, builtWidth;

    public required ResizeType ResizeType { get; init; }

    /// <summary>Beyond the window's sides, for frames whose ends shouldn't be seen.</summary>
    public float Beyond { get; init; } = 2;

    static UIManager Screens => UIManager.Instance;

    protected override void OnCreated() => builtWidth = Widget.Width;

    protected override void OnShown() => Setting();

    protected override void OnLateFrame()
    {
        if (Screens.CUSTOM_RATE != shape)
            Setting();
    }

    void Setting()
    {
        shape = Screens.CUSTOM_RATE;
        if (ResizeType is ResizeType.CustomWidth or ResizeType.CustomWidthUp)
        {
            Widget.Width = ResizeType == ResizeType.CustomWidth || shape > 1 ? Screens.CUSTOM_WIDTH + Beyond : builtWidth;
            return;
        }
        Owner.LocalScale = ResizeType switch
        {
            ResizeType.Up => new Vector3(MathF.Max(1, shape)),
            ResizeType.Down => new Vector3(Screens.Scale),
            ResizeType.UpDownX => new Vector3(shape, 1, 1),
            _ => new Vector3(shape),
        };
    }
}
