using System.Numerics;

namespace Engine;

/// <summary>Arranges the visible children of an object in rows and columns.</summary>
public sealed class Grid : Component
{
    public float CellWidth { get; set; }
    public float CellHeight { get; set; }

    /// <summary>Number of columns, or 0 to put all children into one row.</summary>
    public int Columns { get; set; }

    /// <summary>Whether rows are centred on the object's position instead of starting there.</summary>
    public bool IsCentred { get; set; }

    /// <summary>Arranges the children. Call this again after adding, removing or hiding some.</summary>
    public void Arrange()
    {
        var shown = 0;
        foreach (var child in Owner.Children)
        {
            if (child is { IsActiveSelf: true, IsDestroyed: false })
                shown++;
        }

        var perRow = Columns > 0 ? Columns : Math.Max(1, shown);
        var index = 0;
        foreach (var child in Owner.Children)
        {
            if (child is not { IsActiveSelf: true, IsDestroyed: false })
                continue;
            var (row, column) = (index / perRow, index % perRow);
            var inRow = Math.Min(perRow, shown - row * perRow);
            var x = (column - (IsCentred ? (inRow - 1) / 2f : 0)) * CellWidth;
            child.LocalPosition = new(x, -row * CellHeight, child.LocalPosition.Z);
            index++;
        }
    }

    protected override void OnCreated() => Arrange();
}

/// <summary>Arranges the visible children of an object below one another in each frame, using the height of each.</summary>
public sealed class VerticalStack : Component
{
    /// <summary>Total height of the visible children in the last layout.</summary>
    public float Height { get; private set; }

    /// <summary>Arranges the children at once, for code that needs their positions before the end of the frame.</summary>
    public void Arrange()
    {
        var y = 0f;
        foreach (var child in Owner.Children)
        {
            if (child is not Widget { IsActiveSelf: true, IsDestroyed: false } widget)
                continue;
            var place = widget.LocalPosition with { Y = y - widget.Height * (1 - widget.Pivot.Y) };
            if (widget.LocalPosition != place)
                widget.LocalPosition = place;
            y -= widget.Height;
        }
        Height = -y;
    }

    protected override void OnCreated() => Arrange();

    /// <summary>Checks the layout in each frame, because there is no event for children that are hidden or resized.</summary>
    protected override void OnLateFrame() => Arrange();
}
