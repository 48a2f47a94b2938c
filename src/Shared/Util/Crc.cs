using System.IO.Hashing;
using System.Text;

namespace G.Util;

/// <summary>Calculates CRC-32 checksums, for example to find damaged files.</summary>
public sealed class Crc
{
    readonly Crc32 crc = new();

    public void Reset() => crc.Reset();

    public void Update(byte[] buffer) => crc.Append(buffer);

    public void Update(byte[] buffer, int length) => crc.Append(buffer.AsSpan(0, length));

    /// <summary>Returns the checksum of all data so far. More data can be added afterwards.</summary>
    public uint GetCRC() => crc.GetCurrentHashAsUInt32();

    public static uint GetCRC(byte[] buffer) => Crc32.HashToUInt32(buffer);

    public static uint GetCRC(byte[] buffer, int length) => Crc32.HashToUInt32(buffer.AsSpan(0, length));

    public static uint GetCRC(string text, Encoding enc) => Crc32.HashToUInt32(enc.GetBytes(text));

    public static uint GetCRC(string filePath)
    {
        using var file = File.OpenRead(filePath);
        var crc = new Crc32();
        crc.Append(file);
        return crc.GetCurrentHashAsUInt32();
    }
}
