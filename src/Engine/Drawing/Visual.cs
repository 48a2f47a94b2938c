using System.Numerics;

namespace Engine;

/// <summary>A component that cameras draw: it adds meshes and quads to each view that shows its layer.</summary>
public abstract class Visual : Component
{
    public bool IsVisible { get; set; } = true;

    /// <summary>Adds what it shows to the view. Called once a frame for each camera that sees its layer.</summary>
    protected internal abstract void DrawInto(View view, Camera camera);
}

/// <summary>Shows a rigid mesh at its object's place.</summary>
public sealed class MeshVisual : Visual
{
    public required Mesh Mesh { get; set; }
    public Shading Shading { get; set; }
    public float Outline { get; set; }
    public float ShadowGround { get; set; } = float.NaN;

    protected internal override void DrawInto(View view, Camera camera)
    {
        ref var draw = ref view.AddMesh();
        draw = new MeshDraw
        {
            Mesh = Mesh,
            Place = Owner.WorldMatrix,
            Shading = Shading,
            Outline = Outline,
            ShadowGround = ShadowGround,
        };
    }
}
