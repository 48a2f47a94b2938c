using System.Numerics;

namespace Engine;

/// <summary>Creates simple meshes. The corners of their triangles run counter-clockwise when seen from outside.</summary>
public static class PrimitiveMeshFactory
{
    public static Mesh Box(string name, Vector3 size, Color lit, Color unlit)
    {
        Span<Vector3> sides = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];
        var (positions, normals, indices) = (new Vector3[24], new Vector3[24], new ushort[36]);
        for (var side = 0; side < 6; side++)
        {
            var outwards = sides[side];
            var right = side < 2 ? Vector3.UnitZ : Vector3.UnitX;
            var up = Vector3.Cross(right, outwards);
            for (var corner = 0; corner < 4; corner++)
            {
                positions[side * 4 + corner] = (
                    outwards + right * (corner is 1 or 2 ? 1 : -1) + up * (corner > 1 ? 1 : -1)) * size / 2;
                normals[side * 4 + corner] = outwards;
            }
            ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
            for (var i = 0; i < 6; i++)
                indices[side * 6 + i] = (ushort)(side * 4 + corners[i]);
        }
        return Make(name, positions, normals, indices, lit, unlit);
    }

    /// <summary>Creates a sphere. It has twice as many segments around its axis as it has rings.</summary>
    public static Mesh Ball(string name, float radius, int rings, Color lit, Color unlit)
    {
        var segments = rings * 2;
        var normals = new Vector3[(rings + 1) * (segments + 1)];
        var indices = new List<ushort>(rings * segments * 6);
        for (var ring = 0; ring <= rings; ring++)
        {
            for (var segment = 0; segment <= segments; segment++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI * ring / rings);
                var (x, z) = MathF.SinCos(MathF.Tau * segment / segments);
                normals[ring * (segments + 1) + segment] = new Vector3(sin * x, cos, sin * z);
                if (ring == rings || segment == segments)
                    continue;
                var upper = ring * (segments + 1) + segment;
                var lower = upper + segments + 1;
                if (ring > 0)
                    indices.AddRange((ushort)upper, (ushort)(upper + 1), (ushort)lower);
                if (ring < rings - 1)
                    indices.AddRange((ushort)(upper + 1), (ushort)(lower + 1), (ushort)lower);
            }
        }

        return Make(name, [.. normals.Select(normal => normal * radius)], normals, [.. indices], lit, unlit);
    }

    static Mesh Make(string name, Vector3[] positions, Vector3[] normals, ushort[] indices, Color lit, Color unlit) => new(name)
    {
        Positions = positions,
        Normals = normals,
        LitColors = [.. Enumerable.Repeat(lit, positions.Length)],
        ShadeColors = [.. Enumerable.Repeat(unlit, positions.Length)],
        Indices = indices,
        Extent = positions.Aggregate(Vector3.Zero, (most, position) => Vector3.Max(most, Vector3.Abs(position))),
    };
}
