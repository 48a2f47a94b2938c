using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;

namespace Native;

/// <summary>
/// Moves the vertices of characters with their bones. This happens once per view, and the result is used for surface, outline and
/// shadow.
/// </summary>
sealed class MeshSkinner
{
    [StructLayout(LayoutKind.Sequential)]
    internal struct Vertex
    {
        public Vector4 Position;
        public Vector4 Normal;
    }

    Vertex[] vertices = new Vertex[4096];
    int count;
    int firstOfLast;

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, count);

    public ReadOnlySpan<Vertex> Last => vertices.AsSpan(firstOfLast, count - firstOfLast);

    public (Vector3 Low, Vector3 High) LastBox { get; private set; }

    public void Clear() => count = 0;

    /// <summary>Adds a mesh in a pose. Returns the index of its first vertex.</summary>
    public int Add(Mesh mesh, Matrix4x4[] pose)
    {
        var first = firstOfLast = count;
        count += mesh.Positions.Length;
        if (count > vertices.Length)
            Array.Resize(ref vertices, count * 2);
        Move(mesh, MemoryMarshal.Cast<Matrix4x4, Vector4>(pose), vertices.AsSpan(first, count - first));
        return first;
    }

    void Move(Mesh mesh, ReadOnlySpan<Vector4> rows, Span<Vertex> moved)
    {
        var (positions, normals) = (mesh.Positions, mesh.Normals);
        var bones = mesh.Bones.AsSpan();
        var weights = MemoryMarshal.Cast<float, Vector4>(mesh.Weights);
        var (low, high) = (new Vector4(float.MaxValue), new Vector4(float.MinValue));
        for (var i = 0; i < moved.Length; i++)
        {
            var weight = weights[i];
            var bone = bones.Slice(i * 4, 4);
            var (x, y, z, w) = (Vector4.Zero, Vector4.Zero, Vector4.Zero, Vector4.Zero);
            AddBone(rows, bone[0], weight.X, ref x, ref y, ref z, ref w);
            if (weight.X < 1)
            {
                AddBone(rows, bone[1], weight.Y, ref x, ref y, ref z, ref w);
                AddBone(rows, bone[2], weight.Z, ref x, ref y, ref z, ref w);
                AddBone(rows, bone[3], weight.W, ref x, ref y, ref z, ref w);
            }
            var (position, normal) = (positions[i], normals[i]);
            var place = x * position.X + y * position.Y + z * position.Z + w;
            (low, high) = (Vector4.Min(low, place), Vector4.Max(high, place));
            moved[i].Position = place;
            moved[i].Normal = x * normal.X + y * normal.Y + z * normal.Z;
        }
        LastBox = (low.AsVector3(), high.AsVector3());
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static void AddBone(
        ReadOnlySpan<Vector4> rows, int bone, float weight, ref Vector4 x, ref Vector4 y, ref Vector4 z, ref Vector4 w)
    {
        var matrix = rows.Slice(bone * 4, 4);
        x = Vector4.MultiplyAddEstimate(matrix[0], new Vector4(weight), x);
        y = Vector4.MultiplyAddEstimate(matrix[1], new Vector4(weight), y);
        z = Vector4.MultiplyAddEstimate(matrix[2], new Vector4(weight), z);
        w = Vector4.MultiplyAddEstimate(matrix[3], new Vector4(weight), w);
    }
}
