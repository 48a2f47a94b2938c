using System.Numerics;
using Engine;

/// <summary>
/// Shows a toy in the air. Only its picture swells and turns: what strikes it meets it as it hangs. One that rests is drawn like
/// the park behind it, once for many frames.
/// </summary>
public sealed class Toy : Visual
{
    const float Line = 2.5f;

    /// <summary>Its picture leaves room between it and the next.</summary>
    const float Largest = 0.75f;

    static readonly Color faint = Color.White with { A = 56 };

    public required Model Model { get; init; }

    /// <summary>It moves a little, to be looked at before others.</summary>
    public bool Sways { get; init; }

    /// <summary>Share of its whole size.</summary>
    public float Size { get; set; } = 1;

    /// <summary>About its upright axis, in radians.</summary>
    public float Turn { get; set; }

    /// <summary>What is behind it can be seen.</summary>
    public bool IsFaint { get; set; }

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
                Shading = IsFaint ? Shading.Flat : Shading.Baked,
                Tint = IsFaint ? faint : Color.White,
                Outline = IsFaint || mesh.IsPrint ? 0 : Line,
                ShadowGround = float.NaN,
            };
        }
    }
}
