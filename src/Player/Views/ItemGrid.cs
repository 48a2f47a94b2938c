using System.Numerics;
using Engine;

/// <summary>An item and its amount, for display in the shop or as a reward.</summary>
/// <param name="Grade">The grade of a card, or 0 for other items.</param>
/// <param name="HeightShare">The share of the picture's height that the item fills. Most items are wider than high.</param>
public readonly record struct ItemDisplayData(string Picture, string Amount, int Grade = 0, float HeightShare = 0.75f)
{
    const float CardWidth = 0.92f;

    /// <summary>Returns the largest size at which the item fits into an area. Empty margins of its picture don't count.</summary>
    public Vector2 GetSizeIn(Vector2 area)
    {
        var shape = Grade > 0 ? new Vector2(CardWidth, 1) : new(1, HeightShare);
        return shape * MathF.Min(area.X / shape.X, area.Y / shape.Y);
    }
}

/// <summary>Shows items in one or two rows, as large as they fit, with their amounts below.</summary>
public sealed class ItemGrid : Component
{
    const float Gap = 16;

    public required ItemAmountView[] Cells { get; init; }

    /// <summary>The height reserved for the amount below each item.</summary>
    public required float AmountHeight { get; init; }

    public void Fill(IEnumerable<ItemDisplayData> goods)
    {
        var shown = goods.Take(Cells.Length).ToArray();
        for (var i = 0; i < Cells.Length; i++)
            Cells[i].Owner.SetActive(i < shown.Length);
        if (shown.Length == 0)
            return;
        if (GetMinSize(RoomIn(2)) > GetMinSize(RoomIn(1)))
        {
            var upperCount = shown.Length / 2;
            Put(shown[..upperCount], Cells, RoomIn(2), Widget.Height / 4);
            Put(shown[upperCount..], Cells.AsSpan(upperCount), RoomIn(2), -Widget.Height / 4);
        }
        else
        {
            Put(shown, Cells, RoomIn(1), 0);
        }

        Vector2 RoomIn(int rows) =>
            new(Widget.Width / ((shown.Length + rows - 1) / rows) - Gap, Widget.Height / rows - AmountHeight - Gap);

        float GetMinSize(Vector2 area) => shown.Min(good => MathF.Max(good.GetSizeIn(area).X, good.GetSizeIn(area).Y));
    }

    /// <param name="area">The space for each picture. The amount is shown below this space.</param>
    /// <param name="middle">The vertical centre of the row.</param>
    void Put(ItemDisplayData[] row, ReadOnlySpan<ItemAmountView> places, Vector2 area, float middle)
    {
        var bottom = middle + (AmountHeight - row.Max(good => good.GetSizeIn(area).Y)) / 2;
        for (var i = 0; i < row.Length; i++)
            places[i].Show(row[i], row[i].GetSizeIn(area), new((i - (row.Length - 1) / 2f) * (area.X + Gap), bottom), area.X);
    }
}

public static class ItemGridExtensions
{
    const int MaxItems = 6;

    extension(SceneObject parent)
    {
        /// <param name="letters">The font size of the amounts.</param>
        public ItemGrid ItemGrid(string name, float x, float y, float width, float height, float letters)
        {
            var shelf = parent.Group(name, x, y, width, height);
            var below = letters * 1.35f;
            return shelf.Attach(new ItemGrid
            {
                Cells =
                [
                    .. Enumerable.Range(0, MaxItems)
                        .Select(i => ItemAmountView.Build(shelf, $"{i}", letters, -0.56f * below)),
                ],
                AmountHeight = below,
            });
        }
    }
}
