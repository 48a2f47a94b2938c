using System.Buffers.Binary;
using System.IO.Hashing;
using System.Security.Cryptography;
using G.Network;

/// <summary>By what a file is known in the patch list: its length, its CRC, and half of its SHA-256.</summary>
public readonly record struct FileMark(long Length, uint Crc, UInt128 Hash)
{
    const int PieceLength = 256 * 1024;

    public static FileMark Of(ReadOnlySpan<byte> bytes) =>
        new(bytes.Length, Crc32.HashToUInt32(bytes), BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(bytes)));

    /// <summary>Copies a file, and reports what has come. One piece is marked while the next one comes.</summary>
    /// <param name="longest">Reading stops beyond it: an archive may hold far more than it says.</param>
    public static FileMark Copy(Stream from, Stream to, long longest)
    {
        var crc = new Crc32();
        using var sha = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        var (piece, next) = (new byte[PieceLength], new byte[PieceLength]);
        var marking = Task.CompletedTask;
        long length = 0;
        for (var read = Read(); read > 0 && length <= longest; read = Read())
        {
            marking.Wait();
            var (bytes, count) = (piece, read);
            marking = Task.Run(() =>
            {
                crc.Append(bytes.AsSpan(0, count));
                sha.AppendData(bytes, 0, count);
            });
            to.Write(bytes, 0, count);
            length += count;
            (piece, next) = (next, piece);
        }
        marking.Wait();
        return new(length, crc.GetCurrentHashAsUInt32(), BinaryPrimitives.ReadUInt128BigEndian(sha.GetHashAndReset()));

        int Read() => from.ReadAtLeast(piece, PieceLength, throwOnEndOfStream: false);
    }

    /// <summary>True for just the file that the list names.</summary>
    public bool Fits(PatcherItem item) =>
        Length == item.FileSize && (!item.HasCRC || Crc == item.CRC) && (item.Hash128 == 0 || Hash == item.Hash128);
}
