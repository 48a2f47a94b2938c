namespace G.Util;

/// <summary>The encryption keys of a connection. Each message names its key, and isn't encrypted if this key isn't set.</summary>
public sealed class KeyChain
{
    readonly XXTea?[] keyChain = new XXTea?[(int)KeyIndex.Max];

    public XXTea? Get(KeyIndex index) => (uint)index < (uint)KeyIndex.Max ? keyChain[(int)index] : null;

    public uint[]? GetKey(KeyIndex index) => Get(index)?.Key;

    public void Set(KeyIndex index, XXTea? cipher) => keyChain[(int)index] = cipher;

    /// <summary>Sets a key from its base-62 text. If the text is invalid, the old key is kept and false is returned.</summary>
    public bool Set(KeyIndex index, string? base62)
    {
        var cipher = new XXTea();
        if (!cipher.SetKey(base62))
            return false;
        Set(index, cipher);
        return true;
    }

    public void Set(KeyIndex index, uint[] key) => Set(index, new XXTea(key));

    /// <summary>Sets a new random key.</summary>
    public void Set(KeyIndex index) => Set(index, new XXTea());

    public void Reset(KeyIndex index) => Set(index, (XXTea?)null);

    /// <summary>Returns the encrypted data, or null if the key isn't set.</summary>
    public byte[]? Encrypt(KeyIndex index, byte[] data, int offset, int count) => Get(index)?.Encrypt(data, offset, count);

    /// <summary>Returns the decrypted data, or null if the key isn't set.</summary>
    public byte[]? Decrypt(KeyIndex index, byte[] data, int offset, int count) => Get(index)?.Decrypt(data, offset, count);
}
