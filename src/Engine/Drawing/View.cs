using System.Numerics;

namespace Engine;

/// <summary>Everything that a camera shows in one frame. The camera reuses its view for the next frame.</summary>
public sealed class View
{
    MeshDrawCall[] meshes = new MeshDrawCall[256];

    public Matrix4x4 CameraMatrix { get; set; } = Matrix4x4.Identity;

    /// <summary>The vertical field of view in degrees, for a perspective view.</summary>
    public float FieldOfView { get; set; }

    /// <summary>The height of the visible area in world units for an orthographic view, or 0 for a perspective view.</summary>
    public float OrthographicHeight { get; set; }

    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 600;

    /// <summary>The picture to draw into, or null for the window.</summary>
    public Picture? Target { get; set; }

    /// <summary>A colour gradient that fills the picture first. If null, earlier views in the picture stay visible.</summary>
    public SkyGradient? SkyGradient { get; set; }

    public Light Light { get; set; } = Light.Day;
    public QuadBatch Quads { get; } = new();
    public int MeshCount { get; private set; }
    public Span<MeshDrawCall> Meshes => meshes.AsSpan(0, MeshCount);

    public void Clear()
    {
        MeshCount = 0;
        Quads.Clear();
    }

    public ref MeshDrawCall AddMesh()
    {
        if (MeshCount == meshes.Length)
            Array.Resize(ref meshes, meshes.Length * 2);
        return ref meshes[MeshCount++];
    }
}

/// <param name="Middle">The colour of the sky slightly above the horizon. If null, it is mixed from the other two.</param>
public sealed record SkyGradient(Color Top, Color Horizon, Color? Middle = null);

/// <summary>The sunlight and the haze in a scene.</summary>
/// <param name="Direction">The direction from the ground to the sun.</param>
/// <param name="Haze">The colour into which distant objects fade.</param>
/// <param name="HazeDensity">The fraction of an object's colour that is lost per metre.</param>
/// <param name="Tint">Multiplied by colours in sunlight, for example to make them warmer at dusk.</param>
public sealed record Light(Vector3 Direction, Color Haze, float HazeDensity, Color Tint)
{
    public Color ShadeTint { get; init; } = Color.White;

    public static readonly Light Day = new(
        Vector3.Normalize(new(-0.50f, 0.72f, -0.50f)), Color.Hex("DBF2F5"), 0.0011f, Color.White);
}
