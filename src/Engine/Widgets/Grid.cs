using System.Numerics;

namespace Engine;

/// <summary>Puts its owner's shown children into rows and columns, or stacks them by their own heights.</summary>
public sealed class Grid : Component
{
    public float CellWidth { get; set; }
    public float CellHeight { get; set; }

    /// <summary>How many stand side by side before the next row begins; 0 puts all in one row.</summary>
    public int Columns { get; set; }

    /// <summary>Centres each row instead of beginning at the owner's place.</summary>
    public bool IsCentred { get; set; }

    /// <summary>Lays the children out now.</summary>
    public void Lay()
    {
        var shown = 0;
        foreach (var child in Owner.Children)
        {
            if (child is { ActiveSelf: true, IsDestroyed: false })
                shown++;
        }

        var perRow = Columns > 0 ? Columns : Math.Max(1, shown);
        var index = 0;
        foreach (var child in Owner.Children)
        {
            if (child is not { ActiveSelf: true, IsDestroyed: false })
                continue;
            var (row, column) = (index / perRow, index % perRow);
            var inRow = Math.Min(perRow, shown - row * perRow);
            var x = (column - (IsCentred ? (inRow - 1) / 2f : 0)) * CellWidth;
            child.LocalPosition = new(x, -row * CellHeight, child.LocalPosition.Z);
            index++;
        }
    }

    protected override void OnCreated() => Lay();
}

/// <summary>
/// Puts its owner's shown children below one another, each with its own height. It closes the gap of one that goes, and makes
/// room for one that comes.
/// </summary>
public sealed class Stack : Component
{
    /// <summary>Height of everything after the last layout.</summary>
    public float Height { get; private set; }

    /// <summary>Lays the children out now, for who needs their places before the frame's end.</summary>
    public void Lay()
    {
        var y = 0f;
        foreach (var child in Owner.Children)
        {
            if (child is not Widget { ActiveSelf: true, IsDestroyed: false } widget)
                continue;
            var place = widget.LocalPosition with { Y = y - widget.Height * (1 - widget.Pivot.Y) };
            if (widget.LocalPosition != place)
                widget.LocalPosition = place;
            y -= widget.Height;
        }
        Height = -y;
    }

    protected override void OnCreated() => Lay();

    /// <summary>Nothing tells when a child is hidden or changes its height. Those that stay where they are cost a look.</summary>
    protected override void OnLateFrame() => Lay();
}
