using System.Numerics;
using Engine;

namespace Native;

/// <summary>Draws batches of quads, those of the screens and those that stand in the world.</summary>
sealed unsafe class QuadPainter : IDisposable
{
    /// <summary>Pixels of a picture on one of the screen, from which on its smaller copies are used.</summary>
    const float Shrunk = 2;

    readonly PictureBank pictures;
    readonly GlyphAtlas glyphs;
    readonly QuadProgram[] programs = [new(), new("LETTERS"), new("GREY")]; // in the order of the modes
    readonly QuadBatch whole = Whole();
    readonly uint attributes = Gl.NewVertexArray();
    readonly uint vertices = Gl.NewBuffer();
    readonly uint indices = Gl.NewBuffer();
    int indexedQuads;

    public QuadPainter(PictureBank pictures, GlyphAtlas glyphs)
    {
        this.pictures = pictures;
        this.glyphs = glyphs;
        Gl.BindVertexArray(attributes);
        Gl.BindBuffer(Gl.ArrayBuffer, vertices);
        Gl.BindBuffer(Gl.ElementBuffer, indices);
        for (uint i = 0; i < 4; i++)
            Gl.EnableAttribute(i);
        Gl.AttributePointer(0, 3, Gl.Float, 0, sizeof(QuadVertex), 0);
        Gl.AttributePointer(1, 2, Gl.Float, 0, sizeof(QuadVertex), 12);
        Gl.AttributePointer(2, 4, Gl.UnsignedByte, 1, sizeof(QuadVertex), 20);
        Gl.AttributePointer(3, 4, Gl.UnsignedByte, 1, sizeof(QuadVertex), 24);
    }

    /// <summary>Quads that stand in a view's world: hidden by what is before them, hiding nothing.</summary>
    public void DrawWorld(QuadBatch quads, in Lens lens)
    {
        Gl.Enable(Gl.DepthTest);
        Gl.DepthMask(0);
        Draw(quads, lens.ToClip, size: null);
    }

    /// <summary>Quads of the screens, in their order, over a picture of this size that stands upside down.</summary>
    public void DrawScreens(QuadBatch quads, Vector2 size)
    {
        Gl.Disable(Gl.DepthTest);
        var unit = 2 / ScreenSpace.Height;
        var plane = new Matrix4x4(unit * size.Y / size.X, 0, 0, 0, 0, -unit, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1);
        Draw(quads, plane, size);
    }

    /// <summary>Fills the picture, which stands upside down, with an upright one of any size.</summary>
    public void Fill(uint texture)
    {
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.CullFace);
        Gl.Disable(Gl.Blend);
        Load(whole);
        programs[(int)QuadMode.Plain].Use(Matrix4x4.Identity);
        Gl.BindTexture(Gl.Texture2D, texture);
        Gl.DrawElements(Gl.Triangles, 6, Gl.UnsignedInt, 0);
    }

    public void Dispose()
    {
        var (array, first, second) = (attributes, vertices, indices);
        Gl.DeleteVertexArrays(1, &array);
        Gl.DeleteBuffers(1, &first);
        Gl.DeleteBuffers(1, &second);
    }

    /// <summary>One quad over the whole picture.</summary>
    static QuadBatch Whole()
    {
        var batch = new QuadBatch();
        batch.Use(null);
        var corners = batch.Add();
        for (var i = 0; i < 4; i++)
        {
            var (x, y) = (i is 1 or 2 ? 1 : 0, i >= 2 ? 1 : 0);
            corners[i] = new() { Position = new(x * 2 - 1, 1 - y * 2, 0), Uv = new(x, y), Color = Color.White };
        }
        return batch;
    }

    void Draw(QuadBatch quads, in Matrix4x4 matrix, Vector2? size)
    {
        if (quads.QuadCount == 0)
            return;
        Gl.Enable(Gl.Blend);
        Gl.Disable(Gl.CullFace);
        Load(quads);
        foreach (ref readonly var run in quads.Runs)
        {
            if (run.Count == 0)
                continue;
            if (size is { } pixels && !Clip(run, pixels))
                continue;
            programs[(int)run.Mode].Use(matrix);
            if (run.Mode == QuadMode.Letter || run.Picture is null)
                Gl.BindTexture(Gl.Texture2D, run.Mode == QuadMode.Letter ? glyphs.Texture : pictures.White);
            else
                pictures.Use(run.Picture, isShrunk: size is not { } screen || !Gl.IsSoftware || IsShrunk(quads, run, screen.Y));
            Gl.BlendFunction(Gl.One, run.Adds ? Gl.One : Gl.OneMinusSourceAlpha);
            Gl.DrawElements(Gl.Triangles, run.Count * 6, Gl.UnsignedInt, (nint)run.FirstQuad * 6 * sizeof(uint));
        }
        Gl.Disable(Gl.ScissorTest);
    }

    void Load(QuadBatch quads)
    {
        Gl.BindVertexArray(attributes);
        Gl.Fill(Gl.ArrayBuffer, vertices, quads.Vertices, Gl.StreamDraw);
        if (quads.QuadCount > indexedQuads)
            FillIndices(quads.QuadCount);
    }

    static bool IsShrunk(QuadBatch quads, in QuadRun run, float height)
    {
        var scale = height / ScreenSpace.Height;
        var corners = quads.Vertices.Slice(run.FirstQuad * 4, run.Count * 4);
        for (var i = 0; i < corners.Length; i += 4)
        {
            var pixels = (corners[i + 2].Position - corners[i].Position).Length() * scale;
            if (((corners[i + 2].Uv - corners[i].Uv) * run.Picture!.Size).Length() > pixels * Shrunk)
                return true;
        }
        return false;
    }

    /// <summary>False when nothing of the run is left.</summary>
    static bool Clip(in QuadRun run, Vector2 size)
    {
        if (!run.IsClipped)
        {
            Gl.Disable(Gl.ScissorTest);
            return true;
        }
        var scale = size.Y / ScreenSpace.Height;
        var left = Math.Max(0, (int)MathF.Round(run.Clip.X * scale + size.X / 2));
        var bottom = Math.Max(0, (int)MathF.Round(run.Clip.Y * scale + size.Y / 2));
        var right = Math.Min((int)size.X, (int)MathF.Round(run.Clip.Z * scale + size.X / 2));
        var top = Math.Min((int)size.Y, (int)MathF.Round(run.Clip.W * scale + size.Y / 2));
        if (right <= left || top <= bottom)
            return false;
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(left, (int)size.Y - top, right - left, top - bottom);
        return true;
    }

    void FillIndices(int quadCount)
    {
        indexedQuads = Math.Max(4096, quadCount * 2);
        var filled = new uint[indexedQuads * 6];
        for (var i = 0; i < indexedQuads; i++)
        {
            var first = (uint)i * 4;
            ReadOnlySpan<uint> corners = [first, first + 1, first + 2, first, first + 2, first + 3];
            corners.CopyTo(filled.AsSpan(i * 6));
        }
        Gl.Fill<uint>(Gl.ElementBuffer, indices, filled, Gl.StaticDraw);
    }

    /// <summary>A program for each mode: one that asked for the mode at each pixel would take several times as long.</summary>
    sealed class QuadProgram
    {
        readonly ShaderProgram program;
        readonly int toClip;

        public QuadProgram(params ReadOnlySpan<string> defines)
        {
            program = new("quad", defines);
            toClip = program.Find("toClip");
        }

        public void Use(in Matrix4x4 matrix)
        {
            program.Use();
            ShaderProgram.Set(toClip, matrix);
        }
    }
}
