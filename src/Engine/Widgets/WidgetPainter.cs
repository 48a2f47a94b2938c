using System.Numerics;

namespace Engine;

/// <summary>Draws all visible widgets, sorted by the depth of their panel, their own depth and their order in the tree.</summary>
public sealed class WidgetPainter
{
    struct Entry
    {
        public Widget Widget;
        public Color Tint;
        public bool IsGrey;
        public Vector4 Clip;
        public bool IsClipped;
    }

    /// <summary>How far a list item may extend beyond its box, for example with a badge at its corner.</summary>
    const float Overhang = 60;

    /// <summary>Selects the lowest bits of a sort key, which contain the index of the entry.</summary>
    const int EntryMask = (1 << 20) - 1;

    Entry[] entries = new Entry[512];
    long[] keys = new long[512];
    int count;

    public void Paint(SceneObject? root, QuadBatch quads)
    {
        ClearEntries();
        if (root is not null)
            AddTree(root, 0, 0, new Entry { Tint = Color.White });
        Array.Sort(keys, 0, count);
        for (var i = 0; i < count; i++)
        {
            ref var entry = ref entries[keys[i] & EntryMask];
            entry.Widget.PaintOrder = i;
            quads.DrawnWidgets?.Add((entry.Widget, quads.QuadCount));
            entry.Widget.Paint(
                new WidgetCanvas(quads, entry.Widget.WorldMatrix, entry.Tint, entry.IsGrey, entry.IsClipped ? entry.Clip : null));
        }
    }

    /// <summary>Removes the widgets of the last frame. Widgets that aren't drawn any more can't be touched either.</summary>
    void ClearEntries()
    {
        for (var i = 0; i < count; i++)
            entries[i].Widget.PaintOrder = -1;
        Array.Clear(entries, 0, count);
        count = 0;
    }

    void AddTree(SceneObject sceneObject, int panelDepth, int raised, in Entry from)
    {
        if (!sceneObject.IsActiveSelf || sceneObject.IsDestroyed)
            return;
        var above = from;
        if (sceneObject is Widget widget)
        {
            if (widget.Alpha <= 0)
                return;
            above.Tint = (above.Tint * widget.TreeTint).Fade(widget.Alpha);
            above.IsGrey |= widget.IsGrey;
            if (widget is Panel panel)
            {
                raised += panel.DepthOffset;
                panelDepth = panel.Depth + raised;
                if (panel.Clips)
                    Clip(ref above, panel.GetClipBox());
            }
            above.Widget = widget;
            Add(above, panelDepth, widget is Panel ? int.MinValue / 2 : widget.Depth);
        }
        var isList = sceneObject is ScrollContent && above.IsClipped;
        for (var i = 0; i < sceneObject.Children.Count; i++)
        {
            if (!isList || !IsOutside(sceneObject.Children[i], above.Clip))
                AddTree(sceneObject.Children[i], panelDepth, raised, above);
        }
    }

    /// <summary>Returns whether a list item is completely out of view. Such items aren't drawn.</summary>
    static bool IsOutside(SceneObject row, Vector4 clip)
    {
        if (row is not Widget { Width: > 0, Height: > 0 } widget)
            return false;
        var box = widget.Box;
        var low = ScreenSpace.FromWorld(widget.ToWorld(new Vector3(box.X - Overhang, box.Y - Overhang, 0)));
        var high = ScreenSpace.FromWorld(widget.ToWorld(new Vector3(box.Z + Overhang, box.W + Overhang, 0)));
        return high.X < clip.X || low.X > clip.Z || high.Y < clip.Y || low.Y > clip.W;
    }

    void Add(in Entry entry, int panelDepth, int depth)
    {
        if (count == entries.Length)
        {
            Array.Resize(ref entries, count * 2);
            Array.Resize(ref keys, count * 2);
        }
        entries[count] = entry;
        keys[count] = ((long)panelDepth << 40) + ((long)Math.Clamp(depth, -32768, 32767) << 20) + count;
        count++;
    }

    static void Clip(ref Entry entry, Vector4 box)
    {
        entry.Clip = !entry.IsClipped ? box : new Vector4(
            MathF.Max(entry.Clip.X, box.X), MathF.Max(entry.Clip.Y, box.Y), MathF.Min(entry.Clip.Z, box.Z),
            MathF.Min(entry.Clip.W, box.W));
        entry.IsClipped = true;
    }
}
