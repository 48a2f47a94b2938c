using Engine;

/// <summary>Keeps its owner beside a label, however long the label's text is.</summary>
public sealed class TextWidthPosition : Component
{
    float printed = float.NaN;

    public required Label Label { get; init; }

    /// <summary>Room between text and owner.</summary>
    public required float Space { get; set; }

    public bool IsLeft { get; init; }

    public void Set()
    {
        var width = printed = Label.PrintedSize.X;
        // The text's own edges: a label with a width of its own may print anywhere in it.
        var room = Label.Width > 0 ? Label.Width : width;
        var left = Label.LocalPosition.X - Label.Pivot.X * room + Label.Align switch
        {
            TextAlign.Left => 0,
            TextAlign.Right => room - width,
            _ => (room - width) / 2,
        };
        Owner.LocalPosition = Owner.LocalPosition with { X = IsLeft ? left - Space : left + width + Space };
    }

    protected override void OnLateFrame()
    {
        if (Label.PrintedSize.X != printed)
            Set();
    }
}
