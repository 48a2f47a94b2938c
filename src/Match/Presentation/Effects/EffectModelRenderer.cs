using System.Numerics;
using Engine;

/// <summary>Draws 3D models on the field, with lighting and an optional outline.</summary>
static class EffectModelRenderer
{
    /// <summary>Turns a model towards the plate. Models face away from the plate by default.</summary>
    static readonly Matrix4x4 towardsPlate = Matrix4x4.CreateRotationY(MathF.PI);

    public static void Draw(View view, string path, in Matrix4x4 turn, float size, Vector3 at, float line)
    {
        var place = towardsPlate * turn * Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(at);
        Draw(view, CharacterModelLoader.Find(path), place, line);
    }

    public static void Draw(View view, Model model, in Matrix4x4 place, float line)
    {
        foreach (var mesh in model.Meshes)
        {
            ref var draw = ref view.AddMesh();
            draw = new MeshDrawCall
            {
                Mesh = mesh,
                WorldMatrix = place,
                Shading = MeshShading.Baked,
                Outline = mesh.IsDecal ? 0 : line,
                ShadowGround = float.NaN,
            };
        }
    }
}
