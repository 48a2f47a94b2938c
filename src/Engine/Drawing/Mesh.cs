using System.Numerics;

namespace Engine;

/// <summary>A model's surface as the renderer wants it: flat arrays, colours in pairs of lit and unlit.</summary>
public sealed class Mesh(string name)
{
    public string Name { get; } = name;

    /// <summary>Lies on another mesh, as a ball's stitches do: it has no ink line of its own.</summary>
    public bool IsPrint { get; } = name.EndsWith("Print", StringComparison.Ordinal);

    /// <summary>Eyes, brows and cheeks: one of each on both sides of the nose.</summary>
    public bool IsFace { get; } = name.EndsWith("FacePrint", StringComparison.Ordinal);

    public required Vector3[] Positions { get; init; }
    public required Vector3[] Normals { get; init; }

    /// <summary>Colour in the sun; alpha is 0 where only the whole has an ink line, and not its folds.</summary>
    public required Color[] Lit { get; init; }

    /// <summary>Its partner in the shade; alpha holds the soft shade between parts.</summary>
    public required Color[] Unlit { get; init; }

    /// <summary>Triangles; their corners run counter-clockwise, seen from outside.</summary>
    public required ushort[] Indices { get; init; }

    /// <summary>Four bones a vertex; none for rigid meshes.</summary>
    public byte[]? Bones { get; init; }

    public float[]? Weights { get; init; }

    /// <summary>Middle and half size of the box around it, for skipping what is out of view.</summary>
    public Vector3 Centre { get; init; }

    public Vector3 Extent { get; init; }
    public object? Native { get; set; }
}

/// <summary>How a mesh is drawn.</summary>
public enum Shading
{
    /// <summary>Sun and shade by the two colours, with a warm rim: figures and balls.</summary>
    Toon,

    /// <summary>Sun and shade per corner instead of per pixel, with haze: parks.</summary>
    Baked,
}

/// <summary>A mesh at a place. Matrices are System.Numerics' own (row vectors).</summary>
public struct MeshDraw
{
    public Mesh Mesh;
    public Matrix4x4 Place;

    /// <summary>Skinning matrices, one a bone; none for rigid meshes.</summary>
    public Matrix4x4[]? Pose;

    public Shading Shading;

    /// <summary>Width of the ink line in pixels of a 900 high picture; 0 draws none.</summary>
    public float Outline;

    /// <summary>Falls on the ground at this height; not a number: casts none.</summary>
    public float ShadowGround;

    /// <summary>Set by whoever draws: it looks as it did in the last frame, and needn't be redrawn.</summary>
    public bool IsStill;
}
