using System.Numerics;
using Engine;

namespace Native;

/// <summary>Draws the quads of the screens and of the 3D world.</summary>
sealed unsafe class QuadPainter(TextureCache textures, GlyphAtlas glyphs) : IDisposable
{
    readonly QuadProgram plain = new();
    readonly QuadProgram grey = new("GREY");
    readonly QuadProgram colour = new("COLOUR");
    readonly QuadBuffer buffer = new();
    QuadVertex[] vertices = new QuadVertex[256];

    /// <summary>Draws quads in the 3D world. Objects in front hide the quads, but the depth buffer doesn't change.</summary>
    public void DrawWorld(QuadBatch quads, in CameraProjection projection)
    {
        if (quads.QuadCount == 0)
            return;
        Load(quads);
        OpenGl.Enable(OpenGl.Blend);
        OpenGl.Disable(OpenGl.CullFace);
        OpenGl.Enable(OpenGl.DepthTest);
        OpenGl.DepthMask(0);
        foreach (ref readonly var run in quads.DrawCalls)
            Draw(run, projection.ToClip, isShrunk: true, run.FirstQuad, run.Count);
    }

    /// <summary>Fills the main picture with another one, which is stretched if it has a different size.</summary>
    public void Fill(RenderTarget other, RenderTarget main)
    {
        // In a stretched picture, leave out the last half pixel, because filtering would mix in the unused part of the texture.
        var end = other.Width == main.Width ? other.UsedWidth : other.UsedWidth * (1 - 0.5f / other.Width);
        buffer.Load([Corner(0, 0, end), Corner(1, 0, end), Corner(1, 1, end), Corner(0, 1, end)]);
        OpenGl.Disable(OpenGl.DepthTest);
        OpenGl.Disable(OpenGl.CullFace);
        OpenGl.Disable(OpenGl.Blend);
        plain.Use(Matrix4x4.Identity);
        OpenGl.BindTexture(OpenGl.Texture2D, other.Texture);
        buffer.Draw(0, 1);
        OpenGl.Enable(OpenGl.Blend);
    }

    /// <summary>Draws parts of a transparent picture over the same parts of another picture of the same size.</summary>
    public void DrawOverlay(RenderTarget overlay, List<PixelRectangle> parts, RenderTarget main)
    {
        if (parts.Count == 0)
            return;
        if (vertices.Length < parts.Count * 4)
            vertices = new QuadVertex[parts.Count * 8];
        for (var i = 0; i < parts.Count; i++)
        {
            var part = parts[i];
            vertices[i * 4] = Corner(part.Left, part.Top);
            vertices[i * 4 + 1] = Corner(part.Right, part.Top);
            vertices[i * 4 + 2] = Corner(part.Right, part.Bottom);
            vertices[i * 4 + 3] = Corner(part.Left, part.Bottom);
        }
        OpenGl.Disable(OpenGl.DepthTest);
        OpenGl.Disable(OpenGl.CullFace);
        OpenGl.Enable(OpenGl.Blend);
        OpenGl.BlendFunction(OpenGl.One, OpenGl.OneMinusSourceAlpha);
        plain.Use(Matrix4x4.Identity);
        OpenGl.BindTexture(OpenGl.Texture2D, overlay.Texture);
        OpenGl.TextureParameter(OpenGl.Texture2D, OpenGl.MinFilter, OpenGl.Nearest);
        OpenGl.TextureParameter(OpenGl.Texture2D, OpenGl.MagFilter, OpenGl.Nearest);
        buffer.Load(vertices.AsSpan(0, parts.Count * 4));
        buffer.Draw(0, parts.Count);

        QuadVertex Corner(int x, int y) => QuadPainter.Corner((float)x / main.Width, (float)y / main.Height, overlay.UsedWidth);
    }

    /// <summary>Uploads a batch of quads. The next draw calls must belong to it.</summary>
    public void Load(QuadBatch quads) => buffer.Load(quads.Vertices);

    /// <summary>Draws some quads of a draw call from the batch that was last passed to <see cref="Load"/>.</summary>
    public void Draw(in QuadDrawCall run, in Matrix4x4 toClip, bool isShrunk, int first, int count)
    {
        if (count == 0)
            return;
        var isLetter = run.Mode == QuadShadingMode.Letter;
        (run.Mode == QuadShadingMode.Grey ? grey : isLetter || run.Picture is not null ? plain : colour)
            .Use(toClip, isLetter ? glyphs.Stretch : 1);
        if (isLetter)
            OpenGl.BindTexture(OpenGl.Texture2D, glyphs.Texture);
        else if (run.Picture is not null)
            textures.Use(run.Picture, isShrunk);
        if (run.IsAdditive) // adds to the colours, but keeps the alpha of the picture
            OpenGl.BlendFunctions(OpenGl.One, OpenGl.One, OpenGl.Zero, OpenGl.One);
        else
            OpenGl.BlendFunction(OpenGl.One, OpenGl.OneMinusSourceAlpha);
        buffer.Draw(first, count);
    }

    public void Dispose() => buffer.Dispose();

    /// <summary>Returns a vertex at a position in the picture, in fractions of its size.</summary>
    static QuadVertex Corner(float x, float y, float across) =>
        new() { Position = new(x * 2 - 1, y * 2 - 1, 0), Uv = new(x * across, y), Color = Color.White };

    /// <summary>
    /// A shader for quads. There are variants, because a condition for each pixel would take several times as long.
    /// </summary>
    sealed class QuadProgram
    {
        readonly ShaderProgram program;
        readonly int toClip, stretch;
        float currentStretch;

        public QuadProgram(params ReadOnlySpan<string> defines)
        {
            program = new("quad", defines);
            toClip = program.Find("toClip");
            stretch = program.Find("stretch");
        }

        public void Use(in Matrix4x4 matrix, float verticalStretch = 1)
        {
            program.Use();
            ShaderProgram.Set(toClip, matrix);
            if (currentStretch == verticalStretch)
                return;
            currentStretch = verticalStretch;
            OpenGl.Uniform4(stretch, 1, verticalStretch, 1, 1);
        }
    }
}
