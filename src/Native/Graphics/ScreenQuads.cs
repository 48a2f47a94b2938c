using System.Numerics;
using Engine;

namespace Native;

/// <summary>
/// Draws the screens' quads, in their order, into a picture. Where they look as they did in the last frame it stays as it is.
/// </summary>
/// <param name="ground">
/// Keeps what lies still beneath the rest. To copy it a processor has to finish all drawing first: worth it for whole pages only.
/// </param>
sealed unsafe class ScreenQuads(QuadPainter painter, GlyphAtlas glyphs, PageGround? ground) : IDisposable
{
    /// <summary>Pixels of a picture on one of the screen, from which on its smaller copies are used.</summary>
    const float Shrunk = 2;

    readonly ScreenChanges changes = new(
        run => run.Mode == QuadMode.Letter ? glyphs.Version : PictureBank.VersionOf(run.Picture));

    /// <summary>Draws them into a picture that nobody else has drawn into since the last time.</summary>
    public void Draw(QuadBatch quads, RenderTarget main)
    {
        Begin(quads);
        var size = new Vector2(main.Width, main.Height);
        var parts = changes.Find(quads, size);
        if (ground is not null && ground.Grows(changes.Unchanged))
        {
            ground.Begin(main);
            DrawPart(quads, PixelBox.Whole(size), size, 0, changes.Unchanged);
            main.Begin();
        }
        var first = ground?.Quads ?? 0;
        if (first > 0) // beneath all parts before any is drawn: each copy waits for what was drawn into the picture before it
            ground!.LayUnder(main, parts);
        foreach (var part in parts)
            DrawPart(quads, part, size, first, quads.QuadCount);
        Gl.Disable(Gl.ScissorTest);
    }

    /// <summary>Another hand has drawn into the picture, or it is lost.</summary>
    public void Forget() => changes.Forget();

    /// <summary>Boxes around everything that was drawn last. They don't touch one another.</summary>
    public List<PixelBox> FindCovered() => changes.FindCovered();

    public void Dispose() => ground?.Dispose();

    void Begin(QuadBatch quads)
    {
        Gl.Enable(Gl.Blend);
        Gl.Disable(Gl.CullFace);
        Gl.Disable(Gl.DepthTest);
        Crop(quads);
        painter.Load(quads);
    }

    /// <summary>Cameras often cover only a small part of their pictures.</summary>
    static void Crop(QuadBatch quads)
    {
        foreach (ref readonly var run in quads.Runs)
        {
            if (run.Picture is not { IsTarget: true })
                continue;
            for (var i = run.FirstQuad; i < run.FirstQuad + run.Count; i++)
                PictureBank.CoveredPartOf(run.Picture).Crop(quads.Corners(i));
        }
    }

    /// <summary>Draws some of the quads into a part of the picture: before the first of all it is made empty.</summary>
    void DrawPart(QuadBatch quads, PixelBox part, Vector2 size, int from, int to)
    {
        if (from == 0)
        {
            Scissor(part);
            Gl.ClearColour(0, 0, 0, 0);
            Gl.Clear(Gl.ColourBit);
        }
        foreach (ref readonly var run in quads.Runs)
        {
            var (first, end) = (Math.Max(from, run.FirstQuad), Math.Min(to, run.FirstQuad + run.Count));
            while (first < end && !changes.PlaceOf(first).Touches(part))
                first++;
            while (first < end && !changes.PlaceOf(end - 1).Touches(part))
                end--;
            if (first < end)
                Draw(quads, run, part, size, first, end - first);
        }
    }

    void Draw(QuadBatch quads, in QuadRun run, PixelBox part, Vector2 size, int first, int count)
    {
        var seen = run.IsClipped ? PixelBox.Of(run.Clip, size).Cut(part) : part;
        if (seen.IsEmpty)
            return;
        Scissor(seen);
        var unit = 2 / ScreenSpace.Height;
        var toClip = new Matrix4x4(unit * size.Y / size.X, 0, 0, 0, 0, -unit, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1);
        painter.Draw(run, toClip, !Gl.IsSoftware || IsShrunk(quads, run, size.Y), first, count);
    }

    static void Scissor(PixelBox box)
    {
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(box.Left, box.Top, box.Right - box.Left, box.Bottom - box.Top);
    }

    static bool IsShrunk(QuadBatch quads, in QuadRun run, float height)
    {
        if (run.Picture is not { } picture)
            return false;
        var scale = height / ScreenSpace.Height;
        var size = PictureBank.SizeOf(picture);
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
