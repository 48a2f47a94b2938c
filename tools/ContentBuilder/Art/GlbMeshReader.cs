/*
 * Goes through the nodes of a glTF file and yields a mesh for each primitive of those that have
 * one. The public Read checks the node and finds its position; the private one gathers the vertex
 * data through GlbFile and adds that position. Meshes are made as the caller enumerates, so errors
 * in the model surface then.
 */
using System.Numerics;
using System.Text.Json;
using Engine;

/// <summary>Reads the meshes of a glTF file and moves their vertices by the position of their node.</summary>
static class GlbMeshReader
{
    public static IEnumerable<Mesh> Read(GlbFile file)
    {
        foreach (var node in file.List("nodes"))
        {
            if (!node.TryGetProperty("mesh", out var number))
                continue;
            // The mere presence of a property is enough to reject the node, even if it holds no
            // actual turn or scaling, because only the translation is applied below.
            if (node.TryGetProperty("rotation", out _) || node.TryGetProperty("scale", out _)
                || node.TryGetProperty("matrix", out _))
            {
                throw new InvalidDataException(
                    $"The mesh {node.GetProperty("name")} is rotated or scaled. Apply its transform before exporting.");
            }

            // The z value is negated to match the vertices from ReadVectors. A node without a
            // translation stays at the origin.
            var place = GlbFile.Floats(node, "translation") is [var x, var y, var z] ? new Vector3(x, y, -z) : Vector3.Zero;
            foreach (var part in file.Root.GetProperty("meshes")[number.GetInt32()].GetProperty("primitives").EnumerateArray())
                yield return Read(file, node.GetProperty("name").GetString()!, part, place);
        }
    }

    public static (Vector3 Centre, Vector3 Extent) BoxAround(Vector3[] positions)
    {
        // The extent is half the size: x values from -1 to 3 give a centre of 1 and an extent of
        // 2. An empty array makes Aggregate throw.
        var (least, most) = (positions.Aggregate(Vector3.Min), positions.Aggregate(Vector3.Max));
        return ((least + most) / 2, (most - least) / 2);
    }

    static Mesh Read(GlbFile file, string name, JsonElement part, Vector3 place)
    {
        var attributes = part.GetProperty("attributes");
        var positions = file.ReadVectors(Get("POSITION"));
        // Has to happen before BoxAround, so that the box lies where the mesh does.
        for (var i = 0; i < positions.Length; i++)
            positions[i] += place;
        // Indices are cast to ushort further down, where a larger one would wrap around and point
        // to a wrong vertex.
        if (positions.Length > ushort.MaxValue)
            throw new InvalidDataException($"{name} has {positions.Length} vertices, but 65,535 is the limit. Split it.");
        var (centre, extent) = BoxAround(positions);
        // Joints alone decide whether the mesh is skinned. If they are there, weights become
        // mandatory, and Get throws without them.
        var isSkinned = attributes.TryGetProperty("JOINTS_0", out _);
        return new Mesh(name)
        {
            Positions = positions,
            Normals = file.ReadVectors(Get("NORMAL")),
            LitColors = file.ReadColours(Get("COLOR_0")),
            ShadeColors = file.ReadColours(Get("COLOR_1")),
            Indices = [.. file.ReadNumbers(part.GetProperty("indices").GetInt32()).Select(index => (ushort)index)],
            Bones = isSkinned ? [.. file.ReadNumbers(Get("JOINTS_0")).Select(bone => (byte)bone)] : null,
            Weights = isSkinned ? file.ReadNumbers(Get("WEIGHTS_0")) : null,
            Centre = centre,
            Extent = extent,
        };

        int Get(string attribute) => attributes.TryGetProperty(attribute, out var accessor)
            ? accessor.GetInt32()
            : throw new InvalidDataException($"{name} has no {attribute}.");
    }
}
