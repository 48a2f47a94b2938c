using System.Numerics;
using Engine;

public sealed class FitFrameToText : Component
{
    Vector2 printed = new(float.NaN);

    public required Label Label { get; init; }
    public required Widget Frame { get; init; }

    /// <summary>The total padding to the left and right of the text.</summary>
    public required float Padding { get; init; }

    public float MinWidth { get; init; }

    /// <summary>The total padding above and below the text. If it is 0, the height of the frame is fixed.</summary>
    public float VerticalPadding { get; init; }

    /// <summary>Called after the frame has been resized.</summary>
    public Action? Changed { get; set; }

    public void Fit()
    {
        var size = Label.PrintedSize;
        if (size == printed)
            return;
        printed = size;
        Frame.Size = new Vector2(
            MathF.Max(MinWidth, size.X + Padding), VerticalPadding > 0 ? size.Y + VerticalPadding : Frame.Height);
        Changed?.Invoke();
    }

    protected override void OnLateFrame() => Fit();
}
