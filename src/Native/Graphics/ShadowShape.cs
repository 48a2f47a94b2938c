using System.Numerics;
using Engine;

namespace Native;

/// <summary>Fewer triangles over the same vertices: enough for a shadow on the ground.</summary>
static class ShadowShape
{
    const float CellsAcross = 36;

    /// <summary>Joins vertices that lie close together and drops the triangles that vanish.</summary>
    public static ushort[] Of(Mesh mesh)
    {
        var cell = MathF.Max(0.001f, mesh.Extent.Length() * 2 / CellsAcross);
        var first = new Dictionary<(int, int, int), ushort>();
        var joined = new ushort[mesh.Positions.Length];
        for (var i = 0; i < joined.Length; i++)
        {
            var at = mesh.Positions[i] / cell;
            var place = ((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y), (int)MathF.Floor(at.Z));
            if (!first.TryGetValue(place, out joined[i]))
                first[place] = joined[i] = (ushort)i;
        }
        var left = new HashSet<(ushort, ushort, ushort)>();
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (joined[mesh.Indices[i]], joined[mesh.Indices[i + 1]], joined[mesh.Indices[i + 2]]);
            if (a != b && b != c && c != a)
                left.Add((a, b, c));
        }
        return [.. left.SelectMany(triangle => new[] { triangle.Item1, triangle.Item2, triangle.Item3 })];
    }
}
