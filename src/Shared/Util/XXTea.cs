using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace G.Util;

/// <summary>
/// Encrypts data with XXTEA (corrected block TEA) and a 128-bit key. The data is preceded by its length and padded with zeros, so
/// that data of any length can be restored. There is no checksum, so a wrong key may only be noticed when the decrypted data is
/// parsed.
/// </summary>
public sealed class XXTea
{
    const uint Delta = 0x9E3779B9;

    /// <summary>Creates a cipher with a random key.</summary>
    public XXTea() => SetKey();

    public XXTea(uint[] key) => SetKey(key);

    public XXTea(string base62Key)
    {
        if (!SetKey(base62Key))
            throw new ArgumentException("The key must have 16 bytes. Create one with ConvertEx.ToBase62.", nameof(base62Key));
    }

    public uint[] Key { get; private set; } = new uint[4];

    public void SetKey()
    {
        var key = new uint[4];
        RandomNumberGenerator.Fill(MemoryMarshal.AsBytes(key.AsSpan()));
        Key = key;
    }

    /// <summary>Sets the key. Only the first four integers are used. Missing ones are 0.</summary>
    public void SetKey(uint[] key)
    {
        var newKey = new uint[4];
        key.AsSpan(0, Math.Min(4, key.Length)).CopyTo(newKey);
        Key = newKey;
    }

    /// <summary>Sets the key from its base-62 text. If the text is invalid, the old key is kept and false is returned.</summary>
    public bool SetKey(string? base62Key)
    {
        if (base62Key is null)
            return false;
        try
        {
            SetKey(ConvertEx.ToKey(base62Key));
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    public byte[] Encrypt(byte[] data) => Encrypt(data.AsSpan());

    public byte[] Encrypt(byte[] data, int offset, int length) => Encrypt(data.AsSpan(offset, length));

    public byte[] Encrypt(ReadOnlySpan<byte> data)
    {
        var block = new byte[(data.Length + 7) / 4 * 4];
        BinaryPrimitives.WriteInt32LittleEndian(block, data.Length);
        data.CopyTo(block.AsSpan(4));
        Encipher(MemoryMarshal.Cast<byte, uint>(block.AsSpan()), Key);
        return block;
    }

    public byte[] Encrypt(string text, Encoding enc) => Encrypt(enc.GetBytes(text));

    public byte[] Decrypt(byte[] data) => Decrypt(data.AsSpan());

    public byte[] Decrypt(byte[] data, int offset, int length) => Decrypt(data.AsSpan(offset, length));

    /// <summary>Decrypts data. A wrong key usually causes an exception, but can also result in wrong data.</summary>
    /// <exception cref="InvalidDataException">Thrown if the data is empty or its decrypted length is impossible.</exception>
    public byte[] Decrypt(ReadOnlySpan<byte> data)
    {
        if (data.IsEmpty)
            throw new InvalidDataException("An encrypted block can't be empty.");
        var words = new uint[(data.Length + 3) / 4];
        var bytes = MemoryMarshal.AsBytes(words.AsSpan());
        data.CopyTo(bytes);
        Decipher(words, Key);
        if (words[0] > bytes.Length - 4)
            throw new InvalidDataException("The encrypted block is damaged or was created with another key.");
        return bytes.Slice(4, (int)words[0]).ToArray();
    }

    public string Decrypt(byte[] data, Encoding enc) => enc.GetString(Decrypt(data));

    public string Decrypt(byte[] data, int offset, int length, Encoding enc) => enc.GetString(Decrypt(data, offset, length));

    /// <summary>Encrypts a text and returns it in Base64.</summary>
    public string? EncryptString(string? text) => text is null ? null : Convert.ToBase64String(Encrypt(text, Encoding.UTF8));

    public string? DecryptString(string? text) => text is null ? null : Decrypt(Convert.FromBase64String(text), Encoding.UTF8);

    public void EncryptToFile(string path, byte[] data) => File.WriteAllBytes(path, Encrypt(data));

    public void EncryptToFile(string path, byte[] data, int offset, int length) =>
        File.WriteAllBytes(path, Encrypt(data, offset, length));

    public byte[] DecryptFromFile(string path) => Decrypt(File.ReadAllBytes(path));

    // The first call may already process a large file. AggressiveOptimization makes even this call fast.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Encipher(Span<uint> v, ReadOnlySpan<uint> k)
    {
        if (v.Length < 2)
            return;
        uint sum = 0, z = v[^1];
        for (var rounds = 6 + 52 / v.Length; rounds > 0; rounds--)
        {
            sum += Delta;
            var e = (sum >> 2) & 3;
            for (var p = 0; p < v.Length - 1; p++)
                z = v[p] += Mix(z, v[p + 1], sum, k[(int)((uint)p & 3 ^ e)]);
            z = v[^1] += Mix(z, v[0], sum, k[(int)((uint)(v.Length - 1) & 3 ^ e)]);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Decipher(Span<uint> v, ReadOnlySpan<uint> k)
    {
        if (v.Length < 2)
            return;
        var rounds = 6 + 52 / v.Length;
        var sum = unchecked((uint)rounds * Delta);
        for (var y = v[0]; rounds > 0; rounds--, sum -= Delta)
        {
            var e = (sum >> 2) & 3;
            for (var p = v.Length - 1; p > 0; p--)
                y = v[p] -= Mix(v[p - 1], y, sum, k[(int)((uint)p & 3 ^ e)]);
            y = v[0] -= Mix(v[^1], y, sum, k[(int)e]);
        }
    }

    static uint Mix(uint z, uint y, uint sum, uint key) => ((z >> 5 ^ y << 2) + (y >> 3 ^ z << 4)) ^ ((sum ^ y) + (key ^ z));
}
