using System.Numerics;
using Engine;

/// <summary>
/// Shows a toy in the air. Only its picture swells and turns: what strikes it meets it as it hangs. One that rests is drawn like
/// the park behind it, once for many frames.
/// </summary>
public sealed class Toy : Visual
{
    const float Line = 2.5f;

    public required Model Model { get; init; }

    /// <summary>Its size when a ball comes near.</summary>
    public required float Largest { get; init; }

    /// <summary>The share of it that is seen while none does.</summary>
    public required float AtRest { get; init; }

    /// <summary>It pays most: an ink line and a slow sway make it the one to aim at.</summary>
    public bool IsDear { get; init; }

    /// <summary>Share of its whole size.</summary>
    public float Size { get; set; } = 1;

    /// <summary>About its upright axis, in radians.</summary>
    public float Turn { get; set; }

    protected override void DrawInto(View view, Camera camera)
    {
        if (Size <= 0)
            return;
        var place = Matrix4x4.CreateScale(Largest * Size) * Matrix4x4.CreateRotationY(Turn) * Owner.WorldMatrix;
        foreach (var mesh in Model.Meshes)
        {
            ref var draw = ref view.AddMesh(); // equal meshes are drawn together
            draw = new MeshDraw
            {
                Mesh = mesh,
                Place = place,
                Shading = Shading.Baked,
                Tint = Color.White,
                Outline = IsDear && !mesh.IsPrint ? Line : 0,
                ShadowGround = float.NaN,
            };
        }
    }
}
