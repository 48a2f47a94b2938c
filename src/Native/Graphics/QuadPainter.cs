using System.Numerics;
using Engine;

namespace Native;

/// <summary>Draws batches of quads, those of the screens and those that stand in the world.</summary>
sealed unsafe class QuadPainter : IDisposable
{
    readonly PictureBank pictures;
    readonly GlyphAtlas glyphs;
    readonly QuadProgram plain = new();
    readonly QuadProgram grey = new("GREY");
    readonly QuadBuffer loaded = new();
    readonly QuadBuffer whole = new();

    public QuadPainter(PictureBank pictures, GlyphAtlas glyphs)
    {
        this.pictures = pictures;
        this.glyphs = glyphs;
        whole.Load([Corner(0, 0), Corner(1, 0), Corner(1, 1), Corner(0, 1)]);

        static QuadVertex Corner(int x, int y) =>
            new() { Position = new(x * 2 - 1, y * 2 - 1, 0), Uv = new(x, y), Color = Color.White };
    }

    /// <summary>Quads that stand in a view's world: hidden by what is in front of them, hiding nothing.</summary>
    public void DrawWorld(QuadBatch quads, in Lens lens)
    {
        if (quads.QuadCount == 0)
            return;
        Load(quads);
        Gl.Enable(Gl.Blend);
        Gl.Disable(Gl.CullFace);
        Gl.Enable(Gl.DepthTest);
        Gl.DepthMask(0);
        foreach (ref readonly var run in quads.Runs)
            Draw(run, lens.ToClip, isShrunk: true, run.FirstQuad, run.Count);
    }

    /// <summary>Fills the picture with another one of any size.</summary>
    public void Fill(uint texture)
    {
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.CullFace);
        Gl.Disable(Gl.Blend);
        plain.Use(Matrix4x4.Identity);
        Gl.BindTexture(Gl.Texture2D, texture);
        whole.Draw(0, 1);
        Gl.Enable(Gl.Blend);
    }

    /// <summary>The next runs are of this batch.</summary>
    public void Load(QuadBatch quads) => loaded.Load(quads.Vertices);

    /// <summary>Draws a run of the loaded batch, or some of its quads.</summary>
    public void Draw(in QuadRun run, in Matrix4x4 toClip, bool isShrunk, int first, int count)
    {
        if (count == 0)
            return;
        (run.Mode == QuadMode.Grey ? grey : plain).Use(toClip);
        if (run.Mode == QuadMode.Letter || run.Picture is null)
            Gl.BindTexture(Gl.Texture2D, run.Mode == QuadMode.Letter ? glyphs.Texture : pictures.White);
        else
            pictures.Use(run.Picture, isShrunk);
        Gl.BlendFunction(Gl.One, run.Adds ? Gl.One : Gl.OneMinusSourceAlpha);
        loaded.Draw(first, count);
    }

    public void Dispose()
    {
        loaded.Dispose();
        whole.Dispose();
    }

    /// <summary>Grey has its own: one that asked for it at each pixel would take several times as long.</summary>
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
