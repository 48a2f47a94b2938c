using System.Numerics;
using Engine;

namespace Native;

/// <summary>
/// Simplifies meshes for their shadows on the ground. The result has fewer triangles, but uses the same vertices.
/// </summary>
static class ShadowShape
{
    const float CellsAcross = 72;

    /// <summary>
    /// Merges vertices that are close together, and removes triangles that become empty. Of each group, the vertex closest to the
    /// centre is kept. Any other one would make the edge of the shadow ragged.
    /// </summary>
    public static ushort[] Of(Mesh mesh)
    {
        var cell = MathF.Max(0.001f, mesh.Extent.Length() * 2 / CellsAcross);
        var joined = new ushort[mesh.Positions.Length];
        foreach (var near in Enumerable.Range(0, joined.Length).GroupBy(vertex => CellOf(mesh.Positions[vertex] / cell)))
        {
            var middle = near.Aggregate(Vector3.Zero, (sum, vertex) => sum + mesh.Positions[vertex]) / near.Count();
            var kept = (ushort)near.MinBy(vertex => Vector3.DistanceSquared(mesh.Positions[vertex], middle));
            foreach (var vertex in near)
                joined[vertex] = kept;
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

    static (int X, int Y, int Z) CellOf(Vector3 place) =>
        ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y), (int)MathF.Floor(place.Z));
}
