using System.Numerics;
using Engine;

namespace Native;

/// <summary>
/// Fills what no mesh covers with the sky's colours, from the horizon up. Below it the cleared picture has the right one.
/// </summary>
sealed unsafe class SkyPainter
{
    readonly ShaderProgram program = new("sky");
    readonly uint noAttributes = Gl.NewVertexArray();
    readonly int toWorld;
    readonly int lowest;
    readonly int top;
    readonly int middle;
    readonly int horizon;

    public SkyPainter()
    {
        toWorld = program.Find("toWorld");
        lowest = program.Find("lowest");
        top = program.Find("top");
        middle = program.Find("middle");
        horizon = program.Find("horizon");
    }

    public void Draw(Backdrop backdrop, in Lens lens)
    {
        if (backdrop is { Top.A: 0, Horizon.A: 0 })
            return; // the view starts out clear
        program.Use();
        var aroundEye = Matrix4x4.CreateTranslation(lens.Eye) * lens.ToClip;
        Matrix4x4.Invert(aroundEye, out var inverse);
        ShaderProgram.Set(toWorld, inverse);
        Gl.Uniform4(lowest, LowestOf(inverse), 0, 0, 0);
        Set(top, backdrop.Top);
        Set(middle, backdrop.Middle ?? Color.Lerp(backdrop.Horizon, backdrop.Top, 0.4f));
        Set(horizon, backdrop.Horizon);
        Gl.Disable(Gl.CullFace);
        Gl.BindVertexArray(noAttributes);
        Gl.DrawArrays(Gl.Triangles, 0, 6);
    }

    public static Vector4 Multiplied(Color colour)
    {
        var unit = colour.ToUnit();
        return new Vector4(unit.AsVector3() * unit.W, unit.W);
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
