using System.Numerics;
using Engine;

/// <summary>
/// A list of any length that only has rows for the items in or near the view. Other items reuse the rows that have left the view.
/// Attach this component to the scrolling list.
/// </summary>
public sealed class VirtualizedList<TRow> : Component where TRow : Component
{
    const float SlideTime = 0.12f, SlideDistance = 40;

    /// <summary>Number of rows that are added per frame when a list slides in, to avoid a visible delay.</summary>
    const int RowsPerFrame = 1;

    readonly List<(Widget Widget, TRow Row)> rows = [];

    /// <summary>The index of the item that each row shows, or -1 if the row is unused.</summary>
    readonly List<int> items = [];

    /// <summary>The distance of each line from the top of the list. The last value is the end of the last line.</summary>
    readonly List<float> edges = [0];

    Action<TRow, int> fill = static (_, _) => { };
    int count;
    bool isEntering;

    public required ScrollList List { get; init; }

    /// <summary>Creates a row with its component. The origin of the row must be its centre.</summary>
    public required Func<SceneObject> MakeRow { get; init; }

    public int Columns { get; init; } = 1;

    public float ColumnWidth { get; init; }

    /// <summary>The default height of an item, including the gap to the next one.</summary>
    public required float Step { get; init; }

    /// <summary>
    /// The space above the first row and below the last row. If rows have empty space at their top, a negative value hides some
    /// of this space in the first row.
    /// </summary>
    public float Margin { get; init; } = 8;

    /// <summary>The height of the empty space that a negative <see cref="Margin"/> hides at the top of a row, or 0.</summary>
    float Lead => MathF.Max(-Margin, 0);

    /// <summary>Fills the list with new items.</summary>
    /// <param name="fillRow">Shows an item on a row. The row may have shown another item before.</param>
    /// <param name="heightOf">Returns the height of an item. If null, all items have the height of <see cref="Step"/>.</param>
    /// <param name="centre">The index of the item to show in the centre, or -1 to start at the top.</param>
    /// <param name="enters">Whether the rows slide in from the right, one after another.</param>
    public void Show(
        int itemCount, Action<TRow, int> fillRow, Func<int, float>? heightOf = null, int centre = -1, bool enters = false)
    {
        (count, fill) = (itemCount, fillRow);
        edges.Clear();
        edges.Add(Margin);
        for (var first = 0; first < count; first += Columns)
            edges.Add(edges[^1] + (heightOf?.Invoke(first) ?? Step));
        List.ContentLength = edges[^1] + (edges[^1] > List.Height ? MathF.Abs(Margin) : 0);
        List.Offset = OffsetOf(centre);
        isEntering = enters;
        Refill();
    }

    /// <summary>Updates all visible rows. Call this when the data of their items has changed.</summary>
    public void Refill()
    {
        for (var i = 0; i < rows.Count; i++)
            ReleaseRow(i);
        UpdateVisibleRows();
    }

    /// <summary>Scrolls until an item is near the centre, as far as the ends of the list allow.</summary>
    public void ScrollTo(int item, bool atOnce = false)
    {
        if (atOnce)
        {
            List.Offset = OffsetOf(item);
            UpdateVisibleRows();
        }
        else
        {
            List.ScrollTo(OffsetOf(item));
        }
    }

    /// <summary>Returns the row that shows an item, or null if the item is too far out of view to have one.</summary>
    public TRow? FindRow(int item)
    {
        var row = item < 0 ? -1 : items.IndexOf(item);
        return row < 0 ? null : rows[row].Row;
    }

    /// <summary>Returns 0 if an item is completely in view, 1 if it is too far down, or -1 if it is too far up.</summary>
    public int GetDirectionTo(int item)
    {
        var middle = MiddleOf(item) - List.Offset;
        return middle > List.Height - (Step / 2) ? 1 : middle < Step / 2 ? -1 : 0;
    }

    /// <summary>Returns the distance from a position in the list to the nearest gap between two rows.</summary>
    public float GetCutHeight(float offset) => count == 0 ? 0 : MathF.Abs(offset - Lead - edges[LineNear(offset)]);

    protected override void OnLateFrame()
    {
        SnapToLine();
        UpdateVisibleRows();
    }

    /// <summary>
    /// When the list is at rest, scrolls to the nearest position at which the first visible row isn't cut off, or to the end of
    /// the list if that is closer.
    /// </summary>
    void SnapToLine()
    {
        if (count == 0 || List.Movement.IsMoving || App.Input.Touches.Length > 0)
            return;
        var (now, end) = (List.Offset, List.MaxOffset);
        var rest = OffsetAt(LineNear(now));
        if (MathF.Abs(end - now) < MathF.Abs(rest - now))
            rest = end;
        if (MathF.Abs(rest - now) > 0.5f)
            List.ScrollTo(rest);
    }

    /// <summary>Reuses rows that have left the view for items that have come into view.</summary>
    void UpdateVisibleRows()
    {
        if (count == 0)
            return;
        var first = LineAt(List.Offset - Step) * Columns;
        var end = Math.Min(count, (LineAt(List.Offset + List.Height + Step) + 1) * Columns);
        for (var i = 0; i < rows.Count; i++)
        {
            if (items[i] >= 0 && (items[i] < first || items[i] >= end))
                ReleaseRow(i);
        }
        var entered = 0;
        for (var item = first; item < end; item++)
        {
            if (items.Contains(item))
                continue;
            if (isEntering && entered++ == RowsPerFrame)
                return;
            ShowItem(item);
        }
        isEntering = false;
    }

    void ShowItem(int item)
    {
        var free = items.IndexOf(-1);
        if (free < 0)
        {
            free = rows.Count;
            var widget = (Widget)List.Content.AddChild(MakeRow());
            rows.Add((widget, widget.GetInChildren<TRow>()!));
            items.Add(-1);
        }
        items[free] = item;
        var row = rows[free].Widget;
        App.Tweens.StopAllOf(row); // the row may still be animated for its previous item
        row.LocalScale = Vector3.One;
        row.Alpha = 1;
        row.LocalPosition = new Vector3(((item % Columns) - ((Columns - 1) / 2f)) * ColumnWidth, -MiddleOf(item), 0);
        row.Show();
        fill(rows[free].Row, item);
        if (isEntering)
            SlideIn(row);
    }

    static void SlideIn(Widget row)
    {
        var x = row.LocalPosition.X;
        row.Alpha = 0;
        row.Animate(SlideTime, share =>
        {
            row.Alpha = share;
            row.LocalPosition = row.LocalPosition with { X = x + (SlideDistance * (1 - share)) };
        }).With(Ease.QuadOut).RealTime();
    }

    void ReleaseRow(int row)
    {
        items[row] = -1;
        rows[row].Widget.Hide();
    }

    /// <summary>Returns the scroll position that shows an item near the centre.</summary>
    float OffsetOf(int item)
    {
        if (item < 0 || item >= count)
            return 0;
        return OffsetAt(LineNear(MiddleOf(item) - (List.Height / 2)));
    }

    float OffsetAt(int line) => line == 0 ? 0 : Math.Min(edges[line] + Lead, List.MaxOffset);

    float MiddleOf(int item) => (edges[item / Columns] + edges[(item / Columns) + 1]) / 2;

    /// <summary>Returns the line whose upper edge is closest to a position in the list.</summary>
    /// <param name="offset">The position, as the distance from the top of the list.</param>
    int LineNear(float offset)
    {
        var line = LineAt(offset);
        return line < edges.Count - 2 && edges[line + 1] - offset <= offset - edges[line] ? line + 1 : line;
    }

    /// <summary>Returns the line that contains a position in the list.</summary>
    /// <param name="offset">The position, as the distance from the top of the list.</param>
    int LineAt(float offset)
    {
        var found = edges.BinarySearch(offset);
        return Math.Clamp(found < 0 ? ~found - 1 : found, 0, edges.Count - 2);
    }
}
