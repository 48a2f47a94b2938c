using System.Numerics;
using Engine;

/// <summary>Draws things of the field that come and go, as the figures are drawn: lit, and with an ink line.</summary>
static class FieldModels
{
    /// <summary>Models look ahead, as figures do: here they look back to the plate.</summary>
    static readonly Matrix4x4 towardsPlate = Matrix4x4.CreateRotationY(MathF.PI);

    public static void Draw(View view, string path, in Matrix4x4 turn, float size, Vector3 at, float line)
    {
        var place = towardsPlate * turn * Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(at);
        Draw(view, FigureModels.Find(path), place, line);
    }

    public static void Draw(View view, Model model, in Matrix4x4 place, float line)
    {
        foreach (var mesh in model.Meshes)
        {
            ref var draw = ref view.AddMesh(); // equal meshes are drawn together
            draw = new MeshDraw
            {
                Mesh = mesh,
                Place = place,
                Shading = Shading.Baked,
                Outline = mesh.IsPrint ? 0 : line,
                ShadowGround = float.NaN,
            };
        }
    }
}
