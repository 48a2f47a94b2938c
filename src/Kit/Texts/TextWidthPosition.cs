using Engine;

/// <summary>Keeps a widget beside the text of a label, for example a number after a name.</summary>
public sealed class TextWidthPosition : Component
{
    float printed = float.NaN;

    public required Label Label { get; init; }

    /// <summary>The horizontal distance between the label's text and the widget beside it.</summary>
    public required float Space { get; set; }

    public bool IsLeft { get; init; }

    public void Set()
    {
        var width = printed = Label.PrintedSize.X;
        // A label without a fixed width is as wide as its text.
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
