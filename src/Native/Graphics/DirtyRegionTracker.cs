using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;

namespace Native;

/// <summary>
/// Finds the areas of the picture in which the screens have changed. Only these areas are drawn again, which doubles the frame
/// rate of software rendering in the lobby. The picture is divided into tiles, and each tile has a hash of all quads on it.
/// </summary>
/// <param name="versionOf">
/// Returns the version of the picture that a draw call uses. If it changes, the quads are drawn again.
/// </param>
sealed class DirtyRegionTracker(Func<QuadDrawCall, int> versionOf)
{
    /// <summary>
    /// Size of a tile in pixels. Software rendering draws in tiles of the same size, so a small change affects few of them.
    /// </summary>
    const int Tile = 64;

    /// <summary>Maximum number of changed areas, because many small ones take longer to draw than a few large ones.</summary>
    const int MaxBoxes = 6;

    readonly List<PixelRectangle> boxes = [];
    readonly List<PixelRectangle> covered = [];
    PixelRectangle[] quadBoxes = new PixelRectangle[1024];
    ulong[] quadHashes = new ulong[1024];
    ulong[] tiles = [];
    ulong[] previousTiles = [];
    PixelRectangle[] filled = [];
    int count;
    Vector2 size;
    bool isValid;

    public PixelRectangle GetBox(int quad) => quadBoxes[quad];

    /// <summary>The number of quads at the start of the list that haven't changed since the last frame.</summary>
    public int UnchangedCount { get; private set; }

    /// <summary>Returns areas that together contain all visible quads. They don't overlap.</summary>
    public List<PixelRectangle> FindCovered()
    {
        covered.Clear();
        Array.Clear(filled);
        var columns = ((int)size.X + Tile - 1) / Tile;
        foreach (var place in quadBoxes.AsSpan(0, count))
            Fill(place, columns);
        for (var i = 0; i < filled.Length; i++)
        {
            if (filled[i].IsEmpty)
                continue;
            if (i % columns > 0 && !filled[i - 1].IsEmpty && Waste(covered[^1], filled[i]) < Tile * Tile / 4)
                covered[^1] = covered[^1].Join(filled[i]);
            else
                covered.Add(filled[i]);
        }
        return covered;
    }

    /// <summary>Marks the whole picture as changed. Call this if its contents have been lost or drawn over.</summary>
    public void Invalidate() => isValid = false;

    public List<PixelRectangle> Find(QuadBatch quads, Vector2 size)
    {
        var (columns, rows) = (((int)size.X + Tile - 1) / Tile, ((int)size.Y + Tile - 1) / Tile);
        if (size != this.size)
        {
            (this.size, isValid) = (size, false);
            (tiles, previousTiles, filled) =
                (new ulong[columns * rows], new ulong[columns * rows], new PixelRectangle[columns * rows]);
        }
        (tiles, previousTiles) = (previousTiles, tiles);
        Array.Clear(tiles);
        count = quads.QuadCount;
        if (quadBoxes.Length < count)
        {
            Array.Resize(ref quadBoxes, count * 2);
            Array.Resize(ref quadHashes, quadBoxes.Length);
        }
        UnchangedCount = isValid ? int.MaxValue : 0;
        var whole = PixelRectangle.Whole(size);
        foreach (ref readonly var run in quads.DrawCalls)
        {
            var clip = run.IsClipped ? PixelRectangle.Of(run.Clip, size).Cut(whole) : whole;
            var kind = (ulong)(uint)HashCode.Combine(run.Picture, run.Mode, run.IsAdditive, clip, versionOf(run));
            for (var i = run.FirstQuad; i < run.FirstQuad + run.Count; i++)
            {
                var corners = quads.Vertices.Slice(i * 4, 4);
                quadBoxes[i] = BoxOf(corners, size).Cut(clip);
                var hash = Mix(kind, corners);
                if (quadHashes[i] != hash)
                    UnchangedCount = Math.Min(UnchangedCount, i);
                quadHashes[i] = hash;
                AddToTiles(quadBoxes[i], hash, columns);
            }
        }
        UnchangedCount = Math.Min(UnchangedCount, count);

        boxes.Clear();
        if (!isValid)
            boxes.Add(whole);
        else
            Gather(columns, rows, whole);
        isValid = true;
        return boxes;
    }

    /// <summary>Returns the area of a quad, with a margin of one pixel, because its edges may extend into the margin.</summary>
    static PixelRectangle BoxOf(ReadOnlySpan<QuadVertex> corners, Vector2 size)
    {
        var (a, b, c, d) = (corners[0].Position, corners[1].Position, corners[2].Position, corners[3].Position);
        var low = Vector3.Min(Vector3.Min(a, b), Vector3.Min(c, d));
        var high = Vector3.Max(Vector3.Max(a, b), Vector3.Max(c, d));
        var box = PixelRectangle.Of(new Vector4(low.X, low.Y, high.X, high.Y), size);
        return new(box.Left - 1, box.Top - 1, box.Right + 1, box.Bottom + 1);
    }

    static ulong Mix(ulong kind, ReadOnlySpan<QuadVertex> corners)
    {
        var mixed = kind;
        foreach (var word in MemoryMarshal.Cast<QuadVertex, ulong>(corners))
            mixed = Mix(mixed, word);
        return mixed;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static ulong Mix(ulong mixed, ulong word) => (BitOperations.RotateLeft(mixed, 5) ^ word) * 0x9E3779B97F4A7C15;

    void AddToTiles(PixelRectangle box, ulong hash, int columns)
    {
        if (box.IsEmpty)
            return;
        for (var row = box.Top / Tile; row <= (box.Bottom - 1) / Tile; row++)
        {
            for (var column = box.Left / Tile; column <= (box.Right - 1) / Tile; column++)
            {
                ref var tile = ref tiles[row * columns + column];
                tile = Mix(tile, hash);
            }
        }
    }

    void Fill(PixelRectangle box, int columns)
    {
        if (box.IsEmpty)
            return;
        for (var row = box.Top / Tile; row <= (box.Bottom - 1) / Tile; row++)
        {
            for (var column = box.Left / Tile; column <= (box.Right - 1) / Tile; column++)
            {
                ref var tile = ref filled[row * columns + column];
                var part = box.Cut(new(column * Tile, row * Tile, (column + 1) * Tile, (row + 1) * Tile));
                tile = tile.IsEmpty ? part : tile.Join(part);
            }
        }
    }

    /// <summary>Collects the areas of all changed tiles. Areas that are close to each other are joined.</summary>
    void Gather(int columns, int rows, PixelRectangle whole)
    {
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var at = row * columns + column;
                if (tiles[at] == previousTiles[at])
                    continue;
                var first = column;
                while (column + 1 < columns && tiles[at + 1] != previousTiles[at + 1])
                    (column, at) = (column + 1, at + 1);
                Add(new PixelRectangle(first * Tile, row * Tile, (column + 1) * Tile, (row + 1) * Tile).Cut(whole));
            }
        }
        while (boxes.Count > MaxBoxes)
            JoinNearest();
        JoinTouching();
    }

    /// <summary>Adds an area, or joins it to another one if the result contains few unchanged pixels.</summary>
    void Add(PixelRectangle box)
    {
        for (var i = 0; i < boxes.Count; i++)
        {
            if (Waste(boxes[i], box) > 2 * Tile * Tile)
                continue;
            boxes[i] = boxes[i].Join(box);
            return;
        }
        boxes.Add(box);
    }

    void JoinNearest()
    {
        var (first, second) = (0, 1);
        for (var i = 0; i < boxes.Count; i++)
        {
            for (var k = i + 1; k < boxes.Count; k++)
            {
                if (Waste(boxes[i], boxes[k]) < Waste(boxes[first], boxes[second]))
                    (first, second) = (i, k);
            }
        }
        boxes[first] = boxes[first].Join(boxes[second]);
        boxes.RemoveAt(second);
    }

    /// <summary>Joins areas that overlap, because the common part would be drawn twice.</summary>
    void JoinTouching()
    {
        for (var i = 1; i < boxes.Count; i++)
        {
            for (var k = 0; k < i; k++)
            {
                if (!boxes[k].Touches(boxes[i]))
                    continue;
                boxes[k] = boxes[k].Join(boxes[i]);
                boxes.RemoveAt(i);
                i = 0; // start again, because the joined area may overlap any other
                break;
            }
        }
    }

    static int Waste(PixelRectangle a, PixelRectangle b) => a.Join(b).Area - a.Area - b.Area;
}
