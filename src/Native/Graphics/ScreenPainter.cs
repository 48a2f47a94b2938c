using System.Numerics;
using Engine;

namespace Native;

/// <summary>Draws the quads of the screens into a picture, apart from areas that haven't changed since the last frame.</summary>
/// <param name="cache">
/// The cache for the unchanged background, or null to draw without one. Use null for screens in front of the 3D world. Before
/// copying from the cache, software rendering must finish all other drawing, which would take longer than the cache saves.
/// </param>
sealed unsafe class ScreenPainter(QuadPainter painter, GlyphAtlas glyphs, ScreenBackgroundCache? cache) : IDisposable
{
    /// <summary>In software rendering, pictures are drawn with mipmaps if they are reduced by more than this factor.</summary>
    const float Shrunk = 2;

    readonly DirtyRegionTracker changes = new(
        run => run.Mode == QuadShadingMode.Letter ? glyphs.Version : TextureCache.GetVersion(run.Picture));

    /// <summary>
    /// Draws the areas that have changed. If anything else has been drawn into the picture since the last call, call
    /// <see cref="Invalidate"/> first.
    /// </summary>
    public void Draw(QuadBatch quads, RenderTarget main)
    {
        Begin(quads);
        var size = new Vector2(main.Width, main.Height);
        var parts = changes.Find(quads, size);
        if (cache is not null && cache.ShouldRedraw(changes.UnchangedCount))
        {
            cache.Begin(main);
            DrawPart(quads, PixelRectangle.Whole(size), size, 0, changes.UnchangedCount);
            main.Begin();
        }
        var first = cache?.Quads ?? 0;
        // Copy the cached background to all changed areas before drawing. Later copies would have to wait for the draw calls.
        if (first > 0)
            cache!.CopyTo(main, parts);
        foreach (var part in parts)
            DrawPart(quads, part, size, first, quads.QuadCount);
        OpenGl.Disable(OpenGl.ScissorTest);
    }

    /// <summary>Marks everything as changed, because the contents of the picture have been lost or drawn over.</summary>
    public void Invalidate() => changes.Invalidate();

    /// <summary>
    /// Returns areas that together contain all quads of the last call of <see cref="Draw(QuadBatch, RenderTarget)"/>. They don't
    /// overlap.
    /// </summary>
    public List<PixelRectangle> FindCovered() => changes.FindCovered();

    public void Dispose() => cache?.Dispose();

    void Begin(QuadBatch quads)
    {
        OpenGl.Enable(OpenGl.Blend);
        OpenGl.Disable(OpenGl.CullFace);
        OpenGl.Disable(OpenGl.DepthTest);
        Crop(quads);
        painter.Load(quads);
    }

    /// <summary>Crops quads that show the picture of a camera, because cameras often draw on a small part of it only.</summary>
    static void Crop(QuadBatch quads)
    {
        foreach (ref readonly var run in quads.DrawCalls)
        {
            if (run.Picture is not { IsTarget: true })
                continue;
            for (var i = run.FirstQuad; i < run.FirstQuad + run.Count; i++)
                TextureCache.GetOpaqueArea(run.Picture).Crop(quads.Corners(i));
        }
    }

    /// <summary>
    /// Draws a range of quads into an area. If the range starts with the first quad of the batch, the area is cleared first.
    /// </summary>
    void DrawPart(QuadBatch quads, PixelRectangle part, Vector2 size, int from, int to)
    {
        if (from == 0)
        {
            Scissor(part);
            OpenGl.ClearColour(0, 0, 0, 0);
            OpenGl.Clear(OpenGl.ColourBit);
        }
        foreach (ref readonly var run in quads.DrawCalls)
        {
            var (first, end) = (Math.Max(from, run.FirstQuad), Math.Min(to, run.FirstQuad + run.Count));
            while (first < end && !changes.GetBox(first).Touches(part))
                first++;
            while (first < end && !changes.GetBox(end - 1).Touches(part))
                end--;
            if (first < end)
                Draw(quads, run, part, size, first, end - first);
        }
    }

    void Draw(QuadBatch quads, in QuadDrawCall run, PixelRectangle part, Vector2 size, int first, int count)
    {
        var seen = run.IsClipped ? PixelRectangle.Of(run.Clip, size).Cut(part) : part;
        if (seen.IsEmpty)
            return;
        Scissor(seen);
        var unit = 2 / ScreenSpace.Height;
        var toClip = new Matrix4x4(unit * size.Y / size.X, 0, 0, 0, 0, -unit, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1);
        painter.Draw(run, toClip, !OpenGl.IsSoftware || IsShrunk(quads, run, size.Y), first, count);
    }

    static void Scissor(PixelRectangle box)
    {
        OpenGl.Enable(OpenGl.ScissorTest);
        OpenGl.Scissor(box.Left, box.Top, box.Right - box.Left, box.Bottom - box.Top);
    }

    static bool IsShrunk(QuadBatch quads, in QuadDrawCall run, float height)
    {
        if (run.Picture is not { } picture)
            return false;
        var scale = height / ScreenSpace.Height;
        var size = TextureCache.GetSize(picture);
        var corners = quads.Vertices.Slice(run.FirstQuad * 4, run.Count * 4);
        for (var i = 0; i < corners.Length; i += 4)
        {
            var pixels = (corners[i + 2].Position - corners[i].Position).Length() * scale;
            if (((corners[i + 2].Uv - corners[i].Uv) * size).Length() > pixels * Shrunk)
                return true;
        }
        return false;
    }
}
