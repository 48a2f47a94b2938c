using System.Numerics;
using Engine;

/// <summary>Keeps a frame as wide as the text on it needs, within the text's own width.</summary>
public sealed class Snug : Component
{
    Vector2 printed = new(float.NaN);

    public required Label Label { get; init; }
    public required Widget Frame { get; init; }

    /// <summary>Room left and right of the text together.</summary>
    public required float Padding { get; init; }

    public float LeastWidth { get; init; }

    /// <summary>Also follows the text's height when above 0: room above and below together.</summary>
    public float PaddingHigh { get; init; }

    /// <summary>Called after the frame has changed its size.</summary>
    public Action? Changed { get; set; }

    public void Fit()
    {
        var size = Label.PrintedSize;
        if (size == printed)
            return;
        printed = size;
        Frame.Size = new Vector2(
            MathF.Max(LeastWidth, size.X + Padding), PaddingHigh > 0 ? size.Y + PaddingHigh : Frame.Height);
        Changed?.Invoke();
    }

    protected override void OnLateFrame() => Fit();
}
