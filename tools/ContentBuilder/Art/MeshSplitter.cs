using System.Numerics;
using Engine;

/// <summary>Divides large meshes of spectators into squares, so that parts outside the view aren't drawn.</summary>
static class MeshSplitter
{
    /// <summary>Minimum width or depth of a mesh that is divided, in metres.</summary>
    const float MinWidthToDivide = 40;

    /// <summary>Width of the squares into which a mesh is divided, in metres.</summary>
    const float SquareSize = 20;

    /// <summary>Returns the parts of a large mesh, or a small mesh as a whole. Each part has the name of the mesh.</summary>
    public static IEnumerable<Mesh> Divide(Mesh mesh) => MathF.Max(mesh.Extent.X, mesh.Extent.Z) * 2 < MinWidthToDivide
        ? [mesh]
        : mesh.Indices.Chunk(3).GroupBy(corners => SquareOf(mesh.Positions[corners[0]])).Select(part => Gather(mesh, part));

    static (float, float) SquareOf(Vector3 place) => (MathF.Floor(place.X / SquareSize), MathF.Floor(place.Z / SquareSize));

    /// <summary>Creates a mesh from some of the triangles, with only the vertices that they use.</summary>
    static Mesh Gather(Mesh mesh, IEnumerable<ushort[]> triangles)
    {
        ushort[] indices = [.. triangles.SelectMany(corners => corners)];
        ushort[] corners = [.. indices.Distinct().Order()];
        Vector3[] positions = [.. corners.Select(corner => mesh.Positions[corner])];
        var (centre, extent) = GlbMeshReader.BoxAround(positions);
        return new Mesh(mesh.Name)
        {
            Positions = positions,
            Normals = [.. corners.Select(corner => mesh.Normals[corner])],
            LitColors = [.. corners.Select(corner => mesh.LitColors[corner])],
            ShadeColors = [.. corners.Select(corner => mesh.ShadeColors[corner])],
            Indices = [.. indices.Select(corner => (ushort)Array.BinarySearch(corners, corner))],
            Centre = centre,
            Extent = extent,
        };
    }
}
