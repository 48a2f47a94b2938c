using System.Numerics;
using Engine;

namespace Native;

/// <summary>The part of a character's eyes, eyebrows and cheeks that is drawn.</summary>
enum VisibleFacialFeatures { Both, Left, Right }

/// <summary>Hides the far half of a face in profile. Otherwise, parts of the far eye would be visible beside the nose.</summary>
static class FarEyeCulling
{
    /// <summary>Cosine of about 57 degrees. Faces that are turned further away from the camera count as profiles.</summary>
    const float Profile = 0.55f;

    /// <summary>Returns which half of a face to draw, or both halves if the camera doesn't see the face in profile.</summary>
    /// <param name="vertices">The vertices of the face in the figure's current pose.</param>
    /// <param name="eye">The position of the camera in the figure's local space.</param>
    public static VisibleFacialFeatures GetVisibleHalf(Mesh face, ReadOnlySpan<MeshSkinner.Vertex> vertices, Vector3 eye)
    {
        var (middle, across, forward) = (Vector4.Zero, Vector4.Zero, Vector4.Zero);
        for (var i = 0; i < vertices.Length; i++)
        {
            middle += vertices[i].Position / vertices.Length;
            across += vertices[i].Position * MathF.Sign(face.Positions[i].X);
            forward += vertices[i].Normal;
        }
        var toEye = Vector3.Normalize(eye - middle.AsVector3());
        return Vector3.Dot(Vector3.Normalize(forward.AsVector3()), toEye) > Profile ? VisibleFacialFeatures.Both
            : Vector3.Dot(across.AsVector3(), toEye) > 0 ? VisibleFacialFeatures.Right
            : VisibleFacialFeatures.Left;
    }

    /// <summary>Sorts the triangles of a character's face: first the left half, then the right half.</summary>
    /// <param name="right">The index at which the right half begins.</param>
    public static ushort[] Sort(Mesh face, out int right)
    {
        var halves = face.Indices.Chunk(3).ToLookup(triangle => face.Positions[triangle[0]].X > 0);
        right = halves[false].Count() * 3;
        return [.. halves[false].Concat(halves[true]).SelectMany(static triangle => triangle)];
    }
}
