using System.Numerics;

namespace Engine;

/// <summary>What one camera sees in a frame, ready to be drawn. Kept and refilled by its camera.</summary>
public sealed class View
{
    MeshDraw[] meshes = new MeshDraw[256];

    public Matrix4x4 CameraPlace { get; set; } = Matrix4x4.Identity;

    /// <summary>Vertical opening angle in degrees; 0 for a parallel view.</summary>
    public float FieldOfView { get; set; }

    /// <summary>Height of a parallel view in world units.</summary>
    public float ParallelHeight { get; set; }

    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 600;

    /// <summary>None: the window's picture.</summary>
    public Picture? Target { get; set; }

    /// <summary>Fills the view first, from the top colour down to the horizon's; none keeps what is there.</summary>
    public Backdrop? Backdrop { get; set; }

    public Light Light { get; set; } = Light.Day;
    public QuadBatch Quads { get; } = new();
    public int MeshCount { get; private set; }
    public Span<MeshDraw> Meshes => meshes.AsSpan(0, MeshCount);

    public void Clear()
    {
        MeshCount = 0;
        Quads.Clear();
    }

    public ref MeshDraw AddMesh()
    {
        if (MeshCount == meshes.Length)
            Array.Resize(ref meshes, meshes.Length * 2);
        return ref meshes[MeshCount++];
    }
}

/// <param name="Middle">The sky a little above the horizon; none: between the other two.</param>
public sealed record Backdrop(Color Top, Color Horizon, Color? Middle = null);

/// <summary>One sun, and the haze that far things fade into.</summary>
/// <param name="Direction">From the ground to the sun.</param>
/// <param name="Haze">Colour that far things fade into.</param>
/// <param name="HazeDensity">Share per metre.</param>
/// <param name="Tint">Colours what the sun reaches: dusk is warmer than noon.</param>
public sealed record Light(Vector3 Direction, Color Haze, float HazeDensity, Color Tint)
{
    /// <summary>Colours what lies in the shade.</summary>
    public Color ShadeTint { get; init; } = Color.White;

    public static readonly Light Day = new(
        Vector3.Normalize(new(-0.50f, 0.72f, -0.50f)), Color.Hex("DBF2F5"), 0.0011f, Color.White);
}
