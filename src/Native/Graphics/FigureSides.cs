using System.Numerics;
using Engine;

namespace Native;

/// <summary>Where triangles lie in the buffer of those that are seen: a figure's surface, or its ink line.</summary>
readonly record struct FigureSide(int First, int Count);

/// <summary>
/// Sorts the triangles of figures by the side that they turn to the eye. A processor that draws takes long for each triangle,
/// also for one that it then finds turned away, and most of those behind a figure never show beside it.
/// </summary>
sealed class FigureSides
{
    /// <summary>Triangles that turn away from the eye more than this lie too far inside to make a part of the ink line.</summary>
    const float Rim = -0.65f;

    /// <summary>A face that turns to the eye less than this is seen as a profile.</summary>
    const float Profile = 0.55f;

    ushort[] indices = new ushort[1 << 15];
    float[] facing = new float[4096];
    int count;

    public ReadOnlySpan<ushort> Indices => indices.AsSpan(0, count);

    public void Clear() => count = 0;

    /// <param name="vertices">In the figure's pose.</param>
    /// <param name="eye">In the figure's own space.</param>
    public (FigureSide Surface, FigureSide Ink) Add(Mesh mesh, ReadOnlySpan<Skinner.Vertex> vertices, Vector3 eye)
    {
        var all = mesh.Indices;
        if (count + all.Length > indices.Length)
            Array.Resize(ref indices, (count + all.Length) * 2);
        FindFacing(vertices, new Vector4(eye, 0));
        var farHalf = mesh.IsFace ? FarHalf(mesh, vertices, eye) : 0;
        var (first, front, back) = (count, count, count + all.Length);
        for (var i = 0; i < all.Length; i += 3)
        {
            var (a, b, c) = (all[i], all[i + 1], all[i + 2]);
            if (mesh.Positions[a].X * farHalf > 0)
                continue;
            var corner = vertices[a].Position.AsVector3();
            var outwards = Vector3.Cross(
                vertices[c].Position.AsVector3() - corner, vertices[b].Position.AsVector3() - corner);
            if (Vector3.Dot(outwards, eye - corner) >= 0)
            {
                (indices[front], indices[front + 1], indices[front + 2]) = (a, b, c);
                front += 3;
            }
            else if (MathF.Max(facing[a], MathF.Max(facing[b], facing[c])) > Rim)
            {
                back -= 3;
                (indices[back], indices[back + 1], indices[back + 2]) = (a, b, c);
            }
        }
        count += all.Length;
        return (new(first, front - first), new(back, count - back));
    }

    /// <summary>
    /// The half of a profile whose eye would stand out in shreds beside the nose: the sign of its x; 0 when both halves are seen.
    /// </summary>
    static int FarHalf(Mesh mesh, ReadOnlySpan<Skinner.Vertex> vertices, Vector3 eye)
    {
        var (middle, across, ahead) = (Vector4.Zero, Vector4.Zero, Vector4.Zero);
        for (var i = 0; i < vertices.Length; i++)
        {
            middle += vertices[i].Position / vertices.Length;
            across += vertices[i].Position * MathF.Sign(mesh.Positions[i].X);
            ahead += vertices[i].Normal;
        }
        var toEye = Vector3.Normalize(eye - middle.AsVector3());
        return Vector3.Dot(Vector3.Normalize(ahead.AsVector3()), toEye) > Profile
            ? 0 : -MathF.Sign(Vector3.Dot(across.AsVector3(), toEye));
    }

    /// <summary>For each vertex 1 where the surface faces the eye, and -1 where it turns its back on it.</summary>
    void FindFacing(ReadOnlySpan<Skinner.Vertex> vertices, Vector4 eye)
    {
        if (facing.Length < vertices.Length)
            facing = new float[vertices.Length * 2];
        for (var i = 0; i < vertices.Length; i++)
        {
            var toEye = (eye - vertices[i].Position).AsVector3();
            var normal = vertices[i].Normal.AsVector3();
            facing[i] = Vector3.Dot(normal, toEye) / MathF.Sqrt(normal.LengthSquared() * toEye.LengthSquared() + 1e-12f);
        }
    }
}
