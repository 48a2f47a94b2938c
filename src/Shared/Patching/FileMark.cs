using System.Buffers.Binary;
using System.IO.Hashing;
using System.Security.Cryptography;
using G.Network;

/// <summary>By what a file is known in the patch list: its length, its CRC, and half of its SHA-256.</summary>
public readonly record struct FileMark(long Length, uint Crc, UInt128 Hash)
{
    public static FileMark Of(ReadOnlySpan<byte> bytes) =>
        new(bytes.Length, Crc32.HashToUInt32(bytes), BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(bytes)));

    /// <summary>Copies a file, and tells what has come.</summary>
    /// <param name="longest">Reading stops beyond it: an archive may hold far more than it says.</param>
    public static FileMark Copy(Stream from, Stream to, long longest)
    {
        var crc = new Crc32();
        using var sha = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        var part = new byte[128 * 1024];
        long length = 0;
        for (var read = from.Read(part); read > 0 && length <= longest; read = from.Read(part))
        {
            to.Write(part, 0, read);
            crc.Append(part.AsSpan(0, read));
            sha.AppendData(part, 0, read);
            length += read;
        }
        return new(length, crc.GetCurrentHashAsUInt32(), BinaryPrimitives.ReadUInt128BigEndian(sha.GetHashAndReset()));
    }

    /// <summary>True for just the file that the list names.</summary>
    public bool Fits(PatcherItem item) =>
        Length == item.FileSize && (!item.HasCRC || Crc == item.CRC) && (item.Hash128 == 0 || Hash == item.Hash128);
}
