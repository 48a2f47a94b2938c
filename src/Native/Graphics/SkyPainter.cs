using System.Numerics;
using Engine;

namespace Native;

/// <summary>Fills what no mesh covers with the sky's two colours.</summary>
internal sealed unsafe class SkyPainter
{
    private readonly ShaderProgram program = new("sky");
    private readonly uint noAttributes = Gl.NewVertexArray();
    private readonly int toWorld;
    private readonly int top;
    private readonly int horizon;

    public SkyPainter()
    {
        toWorld = program.Find("toWorld");
        top = program.Find("top");
        horizon = program.Find("horizon");
    }

    public void Draw(Backdrop backdrop, in Lens lens)
    {
        program.Use();
        var aroundEye = Matrix4x4.CreateTranslation(lens.Eye) * lens.ToClip;
        Matrix4x4.Invert(aroundEye, out var inverse);
        ShaderProgram.Set(toWorld, inverse);
        Set(top, backdrop.Top);
        Set(horizon, backdrop.Horizon);
        Gl.Disable(Gl.CullFace);
        Gl.BindVertexArray(noAttributes);
        Gl.DrawArrays(Gl.Triangles, 0, 3);
    }

    private static void Set(int uniform, Color colour)
    {
        var unit = colour.ToUnit();
        Gl.Uniform3(uniform, unit.X, unit.Y, unit.Z);
    }
}
