/*
 * Loads a whole .glb file and gives access to its JSON description and its binary data. The
 * constructor separates the two; ReadNumbers follows an accessor through its buffer view and
 * returns one flat array, which Group cuts into vectors or colours. ReadVectors and ToRotation
 * both convert to the game's mirrored z axis, so positions and rotations only fit together if both
 * go through them. Layouts that aren't supported throw an InvalidDataException.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Text.Json;
using Engine;

/// <summary>Reads the parts of a binary glTF file that the game needs.</summary>
sealed class GlbFile
{
    const int UnsignedByte = 5121, UnsignedShort = 5123, UnsignedInt = 5125, Float = 5126;

    /// <summary>
    /// The binary chunk without its header, so that offsets from the JSON can be used as they are.
    /// </summary>
    readonly byte[] numbers;

    public GlbFile(string path)
    {
        var bytes = File.ReadAllBytes(path);
        // The file header takes 12 bytes and the headers of the two chunks 8 each, so a shorter
        // file can't hold both.
        if (bytes.Length < 28 || !bytes.AsSpan().StartsWith("glTF"u8))
            throw new InvalidDataException("This is not a binary glTF file. Export the model as .glb.");
        // The length of the JSON stands right after the file header. Its text starts at byte 20,
        // behind the chunk's length and type.
        var textLength = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(12));
        Root = JsonDocument.Parse(bytes.AsMemory(20, textLength)).RootElement;
        // Skips the 8-byte header of the second chunk: after 1000 bytes of JSON, the numbers start
        // at byte 1028.
        numbers = bytes[(20 + textLength + 8)..];
    }

    public JsonElement Root { get; }

    public IEnumerable<JsonElement> List(string name) => Root.TryGetProperty(name, out var list) ? list.EnumerateArray() : [];

    /// <summary>Returns the numbers of an accessor. Normalized integers are converted to a range of 0 to 1.</summary>
    public float[] ReadNumbers(int accessor)
    {
        var list = Root.GetProperty("accessors")[accessor];
        var view = Root.GetProperty("bufferViews")[list.GetProperty("bufferView").GetInt32()];
        // Both offsets are optional in glTF and count as 0 when absent. The accessor's is relative
        // to its view, hence the sum.
        var start = Int(view, "byteOffset") + Int(list, "byteOffset");
        var kind = list.GetProperty("componentType").GetInt32();
        var isShare = list.TryGetProperty("normalized", out var normalized) && normalized.GetBoolean();
        var width = kind switch
        {
            UnsignedByte => 1,
            UnsignedShort => 2,
            UnsignedInt or Float => 4,
            _ => throw new InvalidDataException($"The component type {kind} is not supported."),
        };
        var perItem = list.GetProperty("type").GetString() switch
        {
            "SCALAR" => 1,
            "VEC2" => 2,
            "VEC3" => 3,
            "VEC4" => 4,
            var type => throw new InvalidDataException($"Accessors of type {type} are not supported."),
        };
        // No stride means tightly packed, and so does one equal to the item's size, such as 12 for
        // a VEC3 of floats. The loop below relies on this, as it steps from number to number
        // without gaps.
        if (Int(view, "byteStride") is var stride and > 0 && stride != width * perItem)
            throw new InvalidDataException("Interleaved buffers are not supported.");
        var read = new float[list.GetProperty("count").GetInt32() * perItem];
        for (var i = 0; i < read.Length; i++)
        {
            var at = numbers.AsSpan(start + i * width);
            // Indices become floats too, which hold whole numbers exactly up to 16,777,216.
            read[i] = kind switch
            {
                UnsignedByte => isShare ? at[0] / 255f : at[0],
                UnsignedShort => BinaryPrimitives.ReadUInt16LittleEndian(at) / (isShare ? 65535f : 1),
                UnsignedInt => BinaryPrimitives.ReadUInt32LittleEndian(at),
                _ => BinaryPrimitives.ReadSingleLittleEndian(at),
            };
        }
        return read;
    }

    /// <summary>Returns vectors with a flipped z axis, because it points away from the viewer in the game.</summary>
    public Vector3[] ReadVectors(int accessor) =>
        Group(ReadNumbers(accessor), 3, part => new Vector3(part[0], part[1], -part[2]));

    /// <summary>
    /// Mirroring the z axis reverses turns around x and y but not around z. A quarter turn around
    /// y, (0, 0.707, 0, 0.707), becomes (0, -0.707, 0, 0.707).
    /// </summary>
    public static Quaternion ToRotation(ReadOnlySpan<float> part) =>
        Quaternion.Normalize(new Quaternion(-part[0], -part[1], part[2], part[3]));

    /// <summary>
    /// The accessor must have four numbers per item, since the flat array no longer shows where an
    /// item ends.
    /// </summary>
    public Color[] ReadColours(int accessor) =>
        Group(ReadNumbers(accessor), 4, part => Color.FromUnit(new Vector4(part[0], part[1], part[2], part[3])));

    public delegate T ElementReader<T>(ReadOnlySpan<float> part);

    public static T[] Group<T>(float[] numbers, int size, ElementReader<T> read)
    {
        // Whole-number division leaves out an incomplete last group: 10 numbers in threes give 3
        // items.
        var grouped = new T[numbers.Length / size];
        for (var i = 0; i < grouped.Length; i++)
            grouped[i] = read(numbers.AsSpan(i * size, size));
        return grouped;
    }

    public static int Int(JsonElement thing, string name, int fallback = 0) =>
        thing.TryGetProperty(name, out var value) ? value.GetInt32() : fallback;

    /// <summary>
    /// Null stands for a missing property, so that callers can match the array's shape and fall
    /// back in one step.
    /// </summary>
    public static float[]? Floats(JsonElement thing, string name) =>
        thing.TryGetProperty(name, out var value) ? value.Deserialize<float[]>() : null;
}
