using System.Numerics;
using Engine;

/// <summary>
/// Shows a toy in the air. Only its picture swells and turns: what strikes it meets it as it hangs.
/// </summary>
public sealed class Toy : Visual
{
    const float Line = 2.5f;

    public required Model Model { get; init; }

    /// <summary>Its whole size.</summary>
    public required float Whole { get; init; }

    /// <summary>It pays most.</summary>
    public bool IsDear { get; init; }

    /// <summary>Share of its whole size; far away it may be more.</summary>
    public float Size { get; set; } = 1;

    /// <summary>About its upright axis, in radians.</summary>
    public float Turn { get; set; }

    protected override void DrawInto(View view, Camera camera)
    {
        if (Size <= 0)
            return;
        var place = Matrix4x4.CreateScale(Whole * Size) * Matrix4x4.CreateRotationY(Turn) * Owner.WorldMatrix;
        foreach (var mesh in Model.Meshes)
        {
            ref var draw = ref view.AddMesh(); // equal meshes are drawn together
            draw = new MeshDraw
            {
                Mesh = mesh,
                Place = place,
                Shading = Shading.Baked,
                Tint = Color.White,
                Outline = mesh.IsPrint ? 0 : Line,
                ShadowGround = float.NaN,
            };
        }
    }
}
