using System.Numerics;
using Engine;

namespace Native;

/// <summary>
/// Draws the screens' quads, in their order, over the whole picture, which stands upside down. Where they look as they did in
/// the last frame the picture stays as it is.
/// </summary>
sealed unsafe class ScreenQuads(QuadPainter painter, PictureBank pictures, GlyphAtlas glyphs)
{
    /// <summary>Pixels of a picture on one of the screen, from which on its smaller copies are used.</summary>
    const float Shrunk = 2;

    readonly ScreenChanges changes = new(
        run => run.Mode == QuadMode.Letter ? glyphs.Version : PictureBank.VersionOf(run.Picture));

    public void Draw(QuadBatch quads, Vector2 size)
    {
        painter.Load(quads);
        foreach (var part in changes.Find(quads, size))
        {
            Scissor(part, size);
            painter.Fill(pictures.Clear);
            foreach (ref readonly var run in quads.Runs)
            {
                var (first, end) = (run.FirstQuad, run.FirstQuad + run.Count);
                while (first < end && !changes.PlaceOf(first).Touches(part))
                    first++;
                while (first < end && !changes.PlaceOf(end - 1).Touches(part))
                    end--;
                Draw(quads, run, part, size, first, end - first);
            }
        }
        Gl.Disable(Gl.ScissorTest);
    }

    /// <summary>Over the world, which fills the whole picture anew in each frame.</summary>
    public void Draw(QuadBatch quads, Vector2 size, uint world)
    {
        changes.Forget();
        painter.Load(quads);
        painter.Fill(world);
        foreach (ref readonly var run in quads.Runs)
            Draw(quads, run, PixelBox.Whole(size), size, run.FirstQuad, run.Count);
        Gl.Disable(Gl.ScissorTest);
    }

    void Draw(QuadBatch quads, in QuadRun run, PixelBox part, Vector2 size, int first, int count)
    {
        var seen = run.IsClipped ? PixelBox.Of(run.Clip, size).Cut(part) : part;
        if (count == 0 || seen.IsEmpty)
            return;
        Scissor(seen, size);
        var unit = 2 / ScreenSpace.Height;
        var toClip = new Matrix4x4(unit * size.Y / size.X, 0, 0, 0, 0, -unit, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1);
        painter.Draw(run, toClip, !Gl.IsSoftware || IsShrunk(quads, run, size.Y), first, count);
    }

    static void Scissor(PixelBox box, Vector2 size)
    {
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(box.Left, (int)size.Y - box.High, box.Right - box.Left, box.High - box.Low);
    }

    static bool IsShrunk(QuadBatch quads, in QuadRun run, float height)
    {
        if (run.Picture is not { } picture)
            return false;
        var scale = height / ScreenSpace.Height;
        var corners = quads.Vertices.Slice(run.FirstQuad * 4, run.Count * 4);
        for (var i = 0; i < corners.Length; i += 4)
        {
            var pixels = (corners[i + 2].Position - corners[i].Position).Length() * scale;
            if (((corners[i + 2].Uv - corners[i].Uv) * picture.Size).Length() > pixels * Shrunk)
                return true;
        }
        return false;
    }
}
