using System.Numerics;
using Engine;

/// <summary>Something that is sold or given, and what is to be read below it.</summary>
public readonly record struct Good(string Picture, string Words = "");

/// <summary>Shows goods as large as all of them fit into its room, in one row or two.</summary>
public sealed class GoodsShelf : Component
{
    const float Gap = 6, BetweenWords = 16;

    public required Image[] Pictures { get; init; }
    public required Label[] Words { get; init; }

    /// <summary>The height of the words below each picture.</summary>
    public required float Below { get; init; }

    /// <summary>Most pictures are wider than high: the words begin in this lower part of them.</summary>
    float Overlap => Below > 0 ? 0.08f : 0;

    public void Fill(IEnumerable<Good> goods)
    {
        var shown = goods.Take(Pictures.Length).ToArray();
        for (var i = 0; i < Pictures.Length; i++)
        {
            Pictures[i].SetActive(i < shown.Length);
            Words[i].SetActive(i < shown.Length && Below > 0);
        }
        var rows = SizeIn(shown.Length, rows: 2) > SizeIn(shown.Length, rows: 1) ? 2 : 1;
        var above = shown.Length / rows;
        var size = SizeIn(shown.Length, rows);
        for (var i = 0; i < above; i++)
            Put(i, Place(i, above, row: 0));
        for (var i = above; i < shown.Length; i++)
            Put(i, Place(i - above, shown.Length - above, row: 1));

        float Step() => Widget.Width / (shown.Length - (rows - 1) * above);

        Vector2 Place(int column, int columns, int row) =>
            new((column - (columns - 1) / 2f) * Step(), Widget.Height * ((rows - 1) / 2f - row) / rows);

        void Put(int i, Vector2 place)
        {
            var picture = Pictures[i];
            picture.SetPicture(shown[i].Picture);
            var whole = picture.Picture?.Size ?? Vector2.One;
            picture.Size = whole * (size / MathF.Max(whole.X, whole.Y));
            var height = size * (1 - Overlap) + Below;
            picture.LocalPosition = new(place.X, place.Y + (height - size) / 2, 0);
            Words[i].Text = shown[i].Words;
            Words[i].Width = Step() - BetweenWords;
            Words[i].LocalPosition = new(place.X, place.Y + (Below - height) / 2, 0);
        }
    }

    float SizeIn(int count, int rows) =>
        MathF.Min(Widget.Width / Math.Max(1, (count + rows - 1) / rows), (Widget.Height / rows - Below) / (1 - Overlap)) - Gap;
}

public static class KitGoods
{
    const int Most = 6;

    extension(SceneObject parent)
    {
        /// <param name="words">None for pictures alone.</param>
        public GoodsShelf GoodsShelf(string name, float x, float y, float width, float height, TextStyle? words = null)
        {
            var shelf = parent.Group(name, x, y, width, height);
            return shelf.Attach(new GoodsShelf
            {
                Pictures = [.. Enumerable.Range(0, Most).Select(i => shelf.Sprite($"Picture{i}", ""))],
                Words = [.. Enumerable.Range(0, Most).Select(i => shelf.Label($"Words{i}", 0, 0, 0, words ?? Style.Small))],
                Below = words is { } style ? style.Size * 1.2f : 0,
            });
        }
    }
}
