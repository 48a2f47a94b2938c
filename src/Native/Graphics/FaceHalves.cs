using System.Numerics;
using Engine;

namespace Native;

/// <summary>What is drawn of a face's eyes, brows and cheeks.</summary>
enum FaceHalf { Both, Left, Right }

/// <summary>In a profile the far eye would stand out in shreds beside the nose: so only its near half is drawn.</summary>
static class FaceHalves
{
    /// <summary>A face that turns to the eye less than this is seen as a profile.</summary>
    const float Profile = 0.55f;

    /// <param name="vertices">In the figure's pose.</param>
    /// <param name="eye">In the figure's own space.</param>
    public static FaceHalf Seen(Mesh face, ReadOnlySpan<Skinner.Vertex> vertices, Vector3 eye)
    {
        var (middle, across, ahead) = (Vector4.Zero, Vector4.Zero, Vector4.Zero);
        for (var i = 0; i < vertices.Length; i++)
        {
            middle += vertices[i].Position / vertices.Length;
            across += vertices[i].Position * MathF.Sign(face.Positions[i].X);
            ahead += vertices[i].Normal;
        }
        var toEye = Vector3.Normalize(eye - middle.AsVector3());
        return Vector3.Dot(Vector3.Normalize(ahead.AsVector3()), toEye) > Profile ? FaceHalf.Both
            : Vector3.Dot(across.AsVector3(), toEye) > 0 ? FaceHalf.Right
            : FaceHalf.Left;
    }

    /// <summary>The triangles of a face in such an order that each half can be drawn alone.</summary>
    /// <param name="right">Where the right half begins.</param>
    public static ushort[] Sort(Mesh face, out int right)
    {
        var halves = face.Indices.Chunk(3).ToLookup(triangle => face.Positions[triangle[0]].X > 0);
        right = halves[false].Count() * 3;
        return [.. halves[false].Concat(halves[true]).SelectMany(static triangle => triangle)];
    }
}
