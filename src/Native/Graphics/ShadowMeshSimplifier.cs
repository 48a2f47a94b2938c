using System.Numerics;
using Engine;

namespace Native;

/// <summary>Simplifies meshes for their shadows. The result has fewer triangles, but uses the same vertices.</summary>
static class ShadowMeshSimplifier
{
    const float CellsAcross = 72;

    /// <summary>
    /// Returns the triangles of the simplified mesh. Vertices that are close together are merged into the one nearest to their
    /// centre, because any other would make the edge of the shadow ragged. Triangles that become empty are left out.
    /// </summary>
    public static ushort[] Of(Mesh mesh)
    {
        var cell = MathF.Max(0.001f, mesh.Extent.Length() * 2 / CellsAcross);
        var merged = new ushort[mesh.Positions.Length];
        foreach (var group in Enumerable.Range(0, merged.Length).GroupBy(vertex => CellOf(mesh.Positions[vertex] / cell)))
        {
            var middle = group.Aggregate(Vector3.Zero, (sum, vertex) => sum + mesh.Positions[vertex]) / group.Count();
            var kept = (ushort)group.MinBy(vertex => Vector3.DistanceSquared(mesh.Positions[vertex], middle));
            foreach (var vertex in group)
                merged[vertex] = kept;
        }
        var triangles = new HashSet<(ushort, ushort, ushort)>();
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (merged[mesh.Indices[i]], merged[mesh.Indices[i + 1]], merged[mesh.Indices[i + 2]]);
            if (a != b && b != c && c != a)
                triangles.Add((a, b, c));
        }
        return [.. triangles.SelectMany(triangle => new[] { triangle.Item1, triangle.Item2, triangle.Item3 })];
    }

    static (int X, int Y, int Z) CellOf(Vector3 place) =>
        ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y), (int)MathF.Floor(place.Z));
}
