using System.Numerics;

namespace Engine;

/// <summary>The vertices and triangles of a model, in the arrays that the renderer uses.</summary>
public sealed class Mesh(string name)
{
    public string Name { get; } = name;

    /// <summary>Whether the mesh is printed on another mesh, like the stitches on a ball. Such a mesh gets no outline.</summary>
    public bool IsDecal { get; } = name.EndsWith("Print", StringComparison.Ordinal);

    /// <summary>Whether the mesh contains the eyes, brows and cheeks of a face.</summary>
    public bool IsFace { get; } = name.EndsWith("FacePrint", StringComparison.Ordinal);

    public required Vector3[] Positions { get; init; }
    public required Vector3[] Normals { get; init; }

    /// <summary>Vertex colours in sunlight. Alpha 0 prevents outlines between close parts, such as cheeks and chin.</summary>
    public required Color[] LitColors { get; init; }

    /// <summary>Vertex colours in the shade. Alpha is the ambient occlusion, with lower values for darker corners.</summary>
    public required Color[] ShadeColors { get; init; }

    /// <summary>Three indices for each triangle. The corners run counter-clockwise when seen from outside.</summary>
    public required ushort[] Indices { get; init; }

    /// <summary>The indices of four bones for each vertex, or null for a rigid mesh.</summary>
    public byte[]? Bones { get; init; }

    public float[]? Weights { get; init; }

    public Vector3 Centre { get; init; }

    /// <summary>Half the size of the bounding box around <see cref="Centre"/>.</summary>
    public Vector3 Extent { get; init; }

    public object? Native { get; set; }
}

public enum MeshShading
{
    /// <summary>Sunlight and shade are calculated per pixel, with a warm light at the rim. Used mainly for figures.</summary>
    Toon,

    /// <summary>Sunlight and shade are calculated per vertex, with haze in the distance. Used mainly for ballparks.</summary>
    Baked,
}

/// <summary>A mesh to draw, with its position and appearance. Matrices use row vectors, as in System.Numerics.</summary>
public struct MeshDrawCall
{
    public Mesh Mesh;
    public Matrix4x4 WorldMatrix;

    /// <summary>One skinning matrix per bone, or null for a rigid mesh.</summary>
    public Matrix4x4[]? Pose;

    public MeshShading Shading;

    /// <summary>Width of the outline in pixels, for a picture with a height of 900. 0 draws no outline.</summary>
    public float Outline;

    /// <summary>The height of the ground on which the mesh casts a shadow, or NaN for no shadow.</summary>
    public float ShadowGround;

    /// <summary>Whether a baked mesh hasn't changed since the last frame. Set by the renderer.</summary>
    public bool IsUnchanged;
}
