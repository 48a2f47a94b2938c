using System.Numerics;

namespace Engine;

/// <summary>A component that cameras can draw, if they show its layer.</summary>
public abstract class Visual : Component
{
    public bool IsVisible { get; set; } = true;

    /// <summary>Adds the component to the view of a camera that shows it. Called once per frame and camera.</summary>
    protected internal abstract void DrawInto(View view, Camera camera);
}

/// <summary>Draws a rigid mesh at the position of its object.</summary>
public sealed class MeshRenderer : Visual
{
    public required Mesh Mesh { get; set; }
    public MeshShading Shading { get; set; }
    public float Outline { get; set; }
    public float ShadowGround { get; set; } = float.NaN;

    protected internal override void DrawInto(View view, Camera camera)
    {
        ref var draw = ref view.AddMesh();
        draw = new MeshDrawCall
        {
            Mesh = Mesh,
            WorldMatrix = Owner.WorldMatrix,
            Shading = Shading,
            Outline = Outline,
            ShadowGround = ShadowGround,
        };
    }
}
