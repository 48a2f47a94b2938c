using System.Numerics;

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

/// <summary>Sizes its owner by the window's shape.</summary>
public sealed class CustomUISize : FollowsWindow
{
    /// <summary>Beyond the window's sides, whose ends shouldn't be seen.</summary>
    const float Beyond = 2;

    float builtWidth;

    public required ResizeType ResizeType { get; init; }

    protected override void OnCreated() => builtWidth = Widget.Width;

    protected override void Setting()
    {
        var shape = UIManager.Instance.CUSTOM_RATE;
        if (ResizeType is ResizeType.CustomWidth or ResizeType.CustomWidthUp)
        {
            Widget.Width = ResizeType == ResizeType.CustomWidth || shape > 1 ? UIManager.Instance.CUSTOM_WIDTH + Beyond
                : builtWidth;
            return;
        }
        Owner.LocalScale = ResizeType switch
        {
            ResizeType.Up => new Vector3(MathF.Max(1, shape)),
            ResizeType.Down => new Vector3(UIManager.Instance.Scale),
            ResizeType.UpDownX => new Vector3(shape, 1, 1),
            _ => new Vector3(shape),
        };
    }
}
