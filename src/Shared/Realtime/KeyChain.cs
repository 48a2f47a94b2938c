namespace G.Util;

/// <summary>The keys of one connection. An empty slot means that a body goes as it is.</summary>
public sealed class KeyChain
{
    readonly XXTea?[] keyChain = new XXTea?[(int)KeyIndex.Max];

    public XXTea? Get(KeyIndex index) => (uint)index < (uint)KeyIndex.Max ? keyChain[(int)index] : null;

    public uint[]? GetKey(KeyIndex index) => Get(index)?.Key;

    public void Set(KeyIndex index, XXTea? cipher) => keyChain[(int)index] = cipher;

    /// <summary>Takes a key in its text form. A text that isn't a key changes nothing: the old key stays in use.</summary>
    public bool Set(KeyIndex index, string? base62)
    {
        var cipher = new XXTea();
        if (!cipher.SetKey(base62))
            return false;
        Set(index, cipher);
        return true;
    }

    public void Set(KeyIndex index, uint[] key) => Set(index, new XXTea(key));

    /// <summary>Fills the slot with a new random key.</summary>
    public void Set(KeyIndex index) => Set(index, new XXTea());

    public void Reset(KeyIndex index) => Set(index, (XXTea?)null);

    /// <summary>The enciphered body, or null when the slot is empty.</summary>
    public byte[]? Encrypt(KeyIndex index, byte[] data, int offset, int count) => Get(index)?.Encrypt(data, offset, count);

    /// <summary>The plain body, or null when the slot is empty.</summary>
    public byte[]? Decrypt(KeyIndex index, byte[] data, int offset, int count) => Get(index)?.Decrypt(data, offset, count);
}
