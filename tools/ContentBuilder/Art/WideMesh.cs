using System.Numerics;
using Engine;

/// <summary>
/// Divides groups of people who sit all round the plate: a mesh that reaches round the camera is always drawn as a whole, even if
/// all of it that could be seen is a corner.
/// </summary>
static class WideMesh
{
    /// <summary>Metres from which on a mesh is divided, and the sides of the squares that it is divided into.</summary>
    const float Widest = 40, Square = 20;

    /// <summary>All parts keep the name.</summary>
    public static IEnumerable<Mesh> Divide(Mesh mesh) => MathF.Max(mesh.Extent.X, mesh.Extent.Z) * 2 < Widest
        ? [mesh]
        : mesh.Indices.Chunk(3).GroupBy(corners => SquareOf(mesh.Positions[corners[0]])).Select(part => Gather(mesh, part));

    static (float, float) SquareOf(Vector3 place) => (MathF.Floor(place.X / Square), MathF.Floor(place.Z / Square));

    /// <summary>A mesh of some triangles, with only the corners that they use.</summary>
    static Mesh Gather(Mesh mesh, IEnumerable<ushort[]> triangles)
    {
        ushort[] indices = [.. triangles.SelectMany(corners => corners)];
        ushort[] corners = [.. indices.Distinct().Order()];
        Vector3[] positions = [.. corners.Select(corner => mesh.Positions[corner])];
        var (centre, extent) = GlbMeshes.BoxAround(positions);
        return new Mesh(mesh.Name)
        {
            Positions = positions,
            Normals = [.. corners.Select(corner => mesh.Normals[corner])],
            Lit = [.. corners.Select(corner => mesh.Lit[corner])],
            Unlit = [.. corners.Select(corner => mesh.Unlit[corner])],
            Indices = [.. indices.Select(corner => (ushort)Array.BinarySearch(corners, corner))],
            Centre = centre,
            Extent = extent,
        };
    }
}
