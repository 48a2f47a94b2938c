using System.Numerics;
using Engine;

/// <summary>
/// A list of any length whose rows exist only while they are in view: there are as many as fit, and each is filled again for
/// the item that comes next. The list that scrolls is its owner.
/// </summary>
public sealed class RowList<TRow> : Component where TRow : Component
{
    const float EnterTime = 0.12f, EnterWay = 40;

    /// <summary>Rows that enter in one frame: building them all at once would be seen.</summary>
    const int EnterAtOnce = 1;

    readonly List<(Widget Widget, TRow Row)> rows = [];

    /// <summary>The item that each row shows; -1 for a row that waits.</summary>
    readonly List<int> items = [];

    /// <summary>The upper edge of each line of items, from the list's beginning down; the last is the end.</summary>
    readonly List<float> edges = [0];

    Action<TRow, int> fill = static (_, _) => { };
    int count;
    bool isEntering;

    public required ScrollList List { get; init; }

    /// <summary>Builds one row, which carries the component. Its origin is its middle.</summary>
    public required Func<SceneObject> MakeRow { get; init; }

    /// <summary>How many items stand side by side, and how far apart.</summary>
    public int Columns { get; init; } = 1;

    public float ColumnWidth { get; init; }

    /// <summary>From one line to the next.</summary>
    public required float Step { get; init; }

    /// <summary>
    /// Room above the first line, and below the last one of a list that scrolls. Below 0 it takes away the room that rows have
    /// above their picture, so that no foot of a row further up shows there.
    /// </summary>
    public float Margin { get; init; } = 8;

    /// <summary>What a list at rest has moved more than its lines.</summary>
    float Lead => MathF.Max(-Margin, 0);

    /// <summary>Shows other items.</summary>
    /// <param name="fillRow">Writes an item on a row, which may have shown another one before.</param>
    /// <param name="heightOf">For items that take more or less room than <see cref="Step"/>.</param>
    /// <param name="centre">The item to begin with, in the middle; none begins at the list's beginning.</param>
    /// <param name="enters">The rows come in from the right, one after another.</param>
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

    /// <summary>Fills all rows in view again: what their items say has changed.</summary>
    public void Refill()
    {
        for (var i = 0; i < rows.Count; i++)
            Free(i);
        Follow();
    }

    /// <summary>Brings an item into the middle; at both ends of the list as near to it as it goes.</summary>
    public void ScrollTo(int item, bool atOnce = false)
    {
        if (atOnce)
        {
            List.Offset = OffsetOf(item);
            Follow();
        }
        else
        {
            List.ScrollTo(OffsetOf(item));
        }
    }

    /// <summary>The row that shows an item now; none for one out of view.</summary>
    public TRow? RowOf(int item)
    {
        var row = item < 0 ? -1 : items.IndexOf(item);
        return row < 0 ? null : rows[row].Row;
    }

    /// <summary>Whether an item stands in the list's window: above 0 it is too far down, below 0 too far up.</summary>
    public int SideOf(int item)
    {
        var middle = MiddleOf(item) - List.Offset;
        return middle > List.Height - (Step / 2) ? 1 : middle < Step / 2 ? -1 : 0;
    }

    /// <summary>How much of a line is cut off at a place of the list.</summary>
    public float CutAt(float place) => count == 0 ? 0 : MathF.Abs(place - Lead - edges[LineNear(place)]);

    protected override void OnLateFrame()
    {
        Settle();
        Follow();
    }

    /// <summary>Once nobody moves the list, it comes to rest with a whole line at its upper edge.</summary>
    void Settle()
    {
        if (count == 0 || List.Spring.IsMoving || App.Input.Touches.Length > 0)
            return;
        var (now, end) = (List.Offset, List.MostOffset);
        var rest = OffsetAt(LineNear(now));
        if (MathF.Abs(end - now) < MathF.Abs(rest - now))
            rest = end;
        if (MathF.Abs(rest - now) > 0.5f)
            List.ScrollTo(rest);
    }

    /// <summary>Gives the rows that have left the view to the items that have come into it.</summary>
    void Follow()
    {
        if (count == 0)
            return;
        var first = LineAt(List.Offset - Step) * Columns;
        var end = Math.Min(count, (LineAt(List.Offset + List.Height + Step) + 1) * Columns);
        for (var i = 0; i < rows.Count; i++)
        {
            if (items[i] >= 0 && (items[i] < first || items[i] >= end))
                Free(i);
        }
        var entered = 0;
        for (var item = first; item < end; item++)
        {
            if (items.Contains(item))
                continue;
            if (isEntering && entered++ == EnterAtOnce)
                return;
            Put(item);
        }
        isEntering = false;
    }

    void Put(int item)
    {
        var free = items.IndexOf(-1);
        if (free < 0)
        {
            free = rows.Count;
            var made = (Widget)List.Content.AddChild(MakeRow());
            rows.Add((made, made.GetBelow<TRow>()!));
            items.Add(-1);
        }
        items[free] = item;
        var row = rows[free].Widget;
        App.Tweens.StopAllOf(row); // the last item may have jumped at this moment
        row.LocalScale = Vector3.One;
        row.Alpha = 1;
        row.LocalPosition = new Vector3(((item % Columns) - ((Columns - 1) / 2f)) * ColumnWidth, -MiddleOf(item), 0);
        row.Show();
        fill(rows[free].Row, item);
        if (isEntering)
            Enter(row);
    }

    static void Enter(Widget row)
    {
        var x = row.LocalPosition.X;
        row.Alpha = 0;
        row.Animate(EnterTime, share =>
        {
            row.Alpha = share;
            row.LocalPosition = row.LocalPosition with { X = x + (EnterWay * (1 - share)) };
        }).With(Ease.QuadOut).RealTime();
    }

    void Free(int row)
    {
        items[row] = -1;
        rows[row].Widget.Hide();
    }

    /// <summary>So that the item stands in the middle, as near as a whole line at the upper edge allows.</summary>
    float OffsetOf(int item)
    {
        if (item < 0 || item >= count)
            return 0;
        return OffsetAt(LineNear(MiddleOf(item) - (List.Height / 2)));
    }

    float OffsetAt(int line) => line == 0 ? 0 : Math.Min(edges[line] + Lead, List.MostOffset);

    float MiddleOf(int item) => (edges[item / Columns] + edges[(item / Columns) + 1]) / 2;

    /// <summary>The line whose upper edge is next to this distance from the list's beginning.</summary>
    int LineNear(float offset)
    {
        var line = LineAt(offset);
        return line < edges.Count - 2 && edges[line + 1] - offset <= offset - edges[line] ? line + 1 : line;
    }

    /// <summary>The line of items that stands at this distance from the list's beginning.</summary>
    int LineAt(float offset)
    {
        var found = edges.BinarySearch(offset);
        return Math.Clamp(found < 0 ? ~found - 1 : found, 0, edges.Count - 2);
    }
}
