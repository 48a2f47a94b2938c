using System.Buffers.Binary;
using System.IO.Hashing;
using System.Security.Cryptography;
using G.Network;

/// <summary>The length and checksums that identify a version of a file. The hash is the first half of the SHA-256 hash.</summary>
public readonly record struct FileFingerprint(long Length, uint Crc, UInt128 Hash)
{
    const int BufferLength = 256 * 1024;

    public static FileFingerprint Of(ReadOnlySpan<byte> bytes) =>
        new(bytes.Length, Crc32.HashToUInt32(bytes), BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(bytes)));

    /// <summary>Copies a stream and returns its fingerprint, which is calculated in the background during copying.</summary>
    /// <param name="maxLength">Copying stops soon after this length, because a damaged archive can contain far more data.</param>
    public static FileFingerprint Copy(Stream from, Stream to, long maxLength)
    {
        var crc = new Crc32();
        using var sha = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        var (buffer, nextBuffer) = (new byte[BufferLength], new byte[BufferLength]);
        var hashing = Task.CompletedTask;
        long length = 0;
        for (var read = Read(); read > 0 && length <= maxLength; read = Read())
        {
            hashing.Wait();
            var (bytes, count) = (buffer, read);
            hashing = Task.Run(() =>
            {
                crc.Append(bytes.AsSpan(0, count));
                sha.AppendData(bytes, 0, count);
            });
            to.Write(bytes, 0, count);
            length += count;
            (buffer, nextBuffer) = (nextBuffer, buffer);
        }
        hashing.Wait();
        return new(length, crc.GetCurrentHashAsUInt32(), BinaryPrimitives.ReadUInt128BigEndian(sha.GetHashAndReset()));

        int Read() => from.ReadAtLeast(buffer, BufferLength, throwOnEndOfStream: false);
    }

    /// <summary>Returns whether the file matches its entry in the patch list.</summary>
    public bool Matches(PatcherItem item) =>
        Length == item.FileSize && (!item.HasCRC || Crc == item.CRC) && (item.Hash128 == 0 || Hash == item.Hash128);
}
