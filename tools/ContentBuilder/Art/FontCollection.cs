/*
 * Copies a font's header and table directory, appends its tables one by one and rewrites their
 * offsets, which in a collection count from the start of the whole file.
 */
using System.Buffers.Binary;

/// <summary>Takes a single font out of a collection file, whose fonts share tables.</summary>
static class FontCollection
{
    public static byte[] Extract(byte[] collection, int number)
    {
        // Offsets of 4 bytes each follow the 12-byte header, so that of font 3 stands at byte 24.
        var font = Read(12 + number * 4);
        var tableCount = BinaryPrimitives.ReadUInt16BigEndian(collection.AsSpan(font + 4));
        var headLength = 12 + tableCount * 16;
        using var result = new MemoryStream();
        result.Write(collection, font, headLength);
        Span<byte> place = stackalloc byte[4];
        for (var i = 0; i < tableCount; i++)
        {
            var entry = font + 12 + i * 16;
            BinaryPrimitives.WriteInt32BigEndian(place, (int)result.Length);
            result.Position = 12 + i * 16 + 8;
            result.Write(place);
            result.Position = result.Length;
            var length = Read(entry + 12);
            result.Write(collection, Read(entry + 8), length);
            // Tables start at multiples of four: one of 10 bytes gets two zeros.
            while (result.Length % 4 != 0)
                result.WriteByte(0);
        }
        return result.ToArray();

        int Read(int at) => BinaryPrimitives.ReadInt32BigEndian(collection.AsSpan(at));
    }
}
