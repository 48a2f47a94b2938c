using System.Numerics;
using Engine;

namespace Native;

/// <summary>
/// Fills an empty picture with the sky's colours, from the horizon up. Below it the cleared picture has the right one.
/// </summary>
sealed unsafe class SkyPainter
{
    /// <summary>Squares with a colour at each corner: so many that nobody sees them.</summary>
    const int Across = 32, Up = 16;

    /// <summary>A driver without a graphics card knows squares as such when they come in few vertices at a time.</summary>
    const int RowsAtOnce = 4;

    /// <summary>To turn from one picture to another costs more than a small sky.</summary>
    const int LeastPixelsApart = 250_000;

    /// <summary>A camera stands upright when the horizon's direction changes by less than this from side to side.</summary>
    const float Level = 0.0005f;

    readonly SkyProgram upright = new();
    readonly SkyProgram tilted = new("TILTED");
    readonly uint noAttributes = Gl.NewVertexArray();

    /// <summary>Empties a picture for a view: the sky fills it, or nothing.</summary>
    /// <param name="keepsColour">It holds a view already, and this one comes in front.</param>
    public void Begin(RenderTarget target, Backdrop? backdrop, in Lens lens, bool keepsColour = false)
    {
        if (backdrop is null or { Top.A: 0, Horizon.A: 0 })
        {
            target.Begin();
            Clear(backdrop, Gl.DepthBit | Gl.StencilBit | (keepsColour ? 0 : Gl.ColourBit));
            return;
        }
        if (target.Width * target.Height < LeastPixelsApart)
        {
            target.Begin();
            Clear(backdrop, Gl.ColourBit | Gl.DepthBit | Gl.StencilBit);
            Draw(backdrop, lens);
            return;
        }
        target.BeginFlat();
        Clear(backdrop, Gl.ColourBit);
        Draw(backdrop, lens);
        target.Begin();
        Clear(backdrop, Gl.DepthBit | Gl.StencilBit);
    }

    /// <summary>The horizon's colour also lies below it: the sky begins above.</summary>
    static void Clear(Backdrop? backdrop, uint layers)
    {
        var colour = Multiplied(backdrop?.Horizon ?? Color.Clear);
        Gl.DepthMask(1);
        Gl.ClearColour(colour.X, colour.Y, colour.Z, colour.W);
        Gl.Clear(layers);
    }

    void Draw(Backdrop backdrop, in Lens lens)
    {
        var aroundEye = Matrix4x4.CreateTranslation(lens.Eye) * lens.ToClip;
        Matrix4x4.Invert(aroundEye, out var toWorld);
        (MathF.Abs(toWorld.M12) < Level ? upright : tilted).Use(backdrop, toWorld);
        Gl.Disable(Gl.CullFace);
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.Blend);
        Gl.BindVertexArray(noAttributes);
        const int piece = RowsAtOnce * Across * 6;
        for (var first = 0; first < Up * Across * 6; first += piece)
            Gl.DrawArrays(Gl.Triangles, first, piece);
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

        public void Use(Backdrop backdrop, in Matrix4x4 toWorld)
        {
            program.Use();
            ShaderProgram.Set(this.toWorld, toWorld);
            Gl.Uniform4(part, LowestOf(toWorld), Across, Up, 0);
            Set(top, backdrop.Top);
            Set(middle, backdrop.Middle ?? Color.Lerp(backdrop.Horizon, backdrop.Top, 0.4f));
            Set(horizon, backdrop.Horizon);
        }

        /// <summary>The horizon's lowest point in the picture, in clip space, where pictures stand upside down.</summary>
        static float LowestOf(in Matrix4x4 toWorld)
        {
            // How far a place's direction leads up is a plain sum: across * x + down * y + middle.
            var (across, down, middle) = (toWorld.M12, toWorld.M22, toWorld.M32 + toWorld.M42);
            return down < 0 ? Math.Clamp((MathF.Abs(across) + middle) / -down, -1, 1) : 1;
        }

        static void Set(int uniform, Color colour)
        {
            var parts = Multiplied(colour);
            Gl.Uniform4(uniform, parts.X, parts.Y, parts.Z, parts.W);
        }
    }
}
