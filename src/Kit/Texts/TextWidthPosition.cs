using Engine;

/// <summary>Keeps its object next to the text of a label.</summary>
public sealed class TextWidthPosition : Component
{
    float printed = float.NaN;

    public required Label Label { get; init; }

    /// <summary>The distance between the text and the object.</summary>
    public required float Space { get; set; }

    public bool IsLeft { get; init; }

    public void Set()
    {
        var width = printed = Label.PrintedSize.X;
        // Use the edges of the text, which may be narrower than its label.
        var labelWidth = Label.Width > 0 ? Label.Width : width;
        var left = Label.LocalPosition.X - Label.Pivot.X * labelWidth + Label.Align switch
        {
            TextAlign.Left => 0,
            TextAlign.Right => labelWidth - width,
            _ => (labelWidth - width) / 2,
        };
        Owner.LocalPosition = Owner.LocalPosition with { X = IsLeft ? left - Space : left + width + Space };
    }

    protected override void OnLateFrame()
    {
        if (Label.PrintedSize.X != printed)
            Set();
    }
}
