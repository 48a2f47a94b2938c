using System.Numerics;
using Engine;

namespace Native;

/// <summary>
/// Clears a picture and draws the sky. The area below the horizon keeps the colour with which the picture was cleared.
/// </summary>
sealed unsafe class SkyPainter
{
    /// <summary>Number of squares in each row of the sky. The colour steps between them aren't visible.</summary>
    const int Across = 32;

    /// <summary>Number of rows of squares in the sky.</summary>
    const int Up = 16;

    /// <summary>
    /// Number of rows of squares per draw call. Software rendering has a fast way to draw squares, but only uses it for draw
    /// calls with few vertices.
    /// </summary>
    const int RowsAtOnce = 4;

    /// <summary>
    /// Minimum number of pixels for drawing the sky without a depth buffer. In smaller pictures, changing the render target takes
    /// longer than it saves.
    /// </summary>
    const int MinPixelsForFlat = 250_000;

    /// <summary>Maximum sideways tilt of a camera that counts as upright. At 0, the horizon is exactly level.</summary>
    const float UprightTolerance = 0.0005f;

    readonly SkyProgram upright = new();
    readonly SkyProgram tilted = new("TILTED");
    readonly uint noAttributes = OpenGl.NewVertexArray();

    /// <summary>Clears a picture and draws the sky of a view, if it has one.</summary>
    /// <param name="keepsColour">
    /// Whether to keep the colours, because the picture already contains another view behind this one. This only works for a view
    /// without a sky.
    /// </param>
    public void Begin(RenderTarget target, SkyGradient? backdrop, in CameraProjection projection, bool keepsColour = false)
    {
        if (backdrop is null or { Top.A: 0, Horizon.A: 0 })
        {
            target.Begin();
            Clear(backdrop, OpenGl.DepthBit | OpenGl.StencilBit | (keepsColour ? 0 : OpenGl.ColourBit));
            return;
        }
        if (target.Width * target.Height < MinPixelsForFlat)
        {
            target.Begin();
            Clear(backdrop, OpenGl.ColourBit | OpenGl.DepthBit | OpenGl.StencilBit);
            Draw(backdrop, projection);
            return;
        }
        target.BeginFlat();
        Clear(backdrop, OpenGl.ColourBit);
        Draw(backdrop, projection);
        target.Begin();
        Clear(backdrop, OpenGl.DepthBit | OpenGl.StencilBit);
    }

    /// <summary>
    /// Clears the given buffers of the picture. The colour is that of the horizon, because the area below it has the same colour.
    /// </summary>
    static void Clear(SkyGradient? backdrop, uint layers)
    {
        var colour = Multiplied(backdrop?.Horizon ?? Color.Clear);
        OpenGl.DepthMask(1);
        OpenGl.ClearColour(colour.X, colour.Y, colour.Z, colour.W);
        OpenGl.Clear(layers);
    }

    void Draw(SkyGradient backdrop, in CameraProjection projection)
    {
        var aroundEye = Matrix4x4.CreateTranslation(projection.Eye) * projection.ToClip;
        Matrix4x4.Invert(aroundEye, out var toWorld);
        (MathF.Abs(toWorld.M12) < UprightTolerance ? upright : tilted).Use(backdrop, toWorld);
        OpenGl.Disable(OpenGl.CullFace);
        OpenGl.Disable(OpenGl.DepthTest);
        OpenGl.Disable(OpenGl.Blend);
        OpenGl.BindVertexArray(noAttributes);
        const int piece = RowsAtOnce * Across * 6;
        for (var first = 0; first < Up * Across * 6; first += piece)
            OpenGl.DrawArrays(OpenGl.Triangles, first, piece);
    }

    static Vector4 Multiplied(Color colour)
    {
        var unit = colour.ToUnit();
        return new Vector4(unit.AsVector3() * unit.W, unit.W);
    }

    sealed class SkyProgram
    {
        readonly ShaderProgram program;
        readonly int toWorld;
        readonly int part;
        readonly int top;
        readonly int middle;
        readonly int horizon;

        public SkyProgram(params ReadOnlySpan<string> defines)
        {
            program = new("sky", defines);
            toWorld = program.Find("toWorld");
            part = program.Find("part");
            top = program.Find("top");
            middle = program.Find("middle");
            horizon = program.Find("horizon");
        }

        public void Use(SkyGradient backdrop, in Matrix4x4 toWorld)
        {
            program.Use();
            ShaderProgram.Set(this.toWorld, toWorld);
            OpenGl.Uniform4(part, LowestOf(toWorld), Across, Up, 0);
            Set(top, backdrop.Top);
            Set(middle, backdrop.Middle ?? Color.Lerp(backdrop.Horizon, backdrop.Top, 0.4f));
            Set(horizon, backdrop.Horizon);
        }

        /// <summary>Returns the y coordinate of the sky's lowest point, from -1 (top of the picture) to 1 (bottom).</summary>
        static float LowestOf(in Matrix4x4 toWorld)
        {
            // The view direction at (x, y) in clip space has the y coordinate across * x + down * y + middle. This is 0 at the
            // horizon.
            var (across, down, middle) = (toWorld.M12, toWorld.M22, toWorld.M32 + toWorld.M42);
            return down < 0 ? Math.Clamp((MathF.Abs(across) + middle) / -down, -1, 1) : 1;
        }

        static void Set(int uniform, Color colour)
        {
            var parts = Multiplied(colour);
            OpenGl.Uniform4(uniform, parts.X, parts.Y, parts.Z, parts.W);
        }
    }
}
