using System.Numerics;
using Engine;

namespace Native;

/// <summary>Fills what no mesh covers with the sky's two colours.</summary>
sealed unsafe class SkyPainter
{
    readonly ShaderProgram program = new("sky");
    readonly uint noAttributes = Gl.NewVertexArray();
    readonly int toWorld;
    readonly int top;
    readonly int middle;
    readonly int horizon;

    public SkyPainter()
    {
        toWorld = program.Find("toWorld");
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
        Set(top, backdrop.Top);
        Set(middle, backdrop.Middle ?? Color.Lerp(backdrop.Horizon, backdrop.Top, 0.4f));
        Set(horizon, backdrop.Horizon);
        Gl.Disable(Gl.CullFace);
        Gl.BindVertexArray(noAttributes);
        Gl.DrawArrays(Gl.Triangles, 0, 3);
    }

    static void Set(int uniform, Color colour)
    {
        var unit = colour.ToUnit();
        Gl.Uniform4(uniform, unit.X * unit.W, unit.Y * unit.W, unit.Z * unit.W, unit.W);
    }
}
