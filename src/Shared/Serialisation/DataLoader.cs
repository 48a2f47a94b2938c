using G.Util;
using MessagePack;
using Swingvale;

namespace G.MessagePack;

/// <summary>Reads and writes data files. Each one contains a single value and is encrypted if a key is given.</summary>
public static class DataLoader
{
    static readonly MessagePackSerializerOptions options = MessageSerializer.CreateUntrustedOptions(DataResolver.Instance);

    public static T Load<T>(byte[] bytes, string? base62Key)
    {
        var plain = string.IsNullOrEmpty(base62Key) ? bytes : new XXTea(base62Key).Decrypt(bytes);
        return MessagePackSerializer.Deserialize<T>(plain, options);
    }

    public static T Load<T>(string path, string? base62Key) => Load<T>(File.ReadAllBytes(path), base62Key);

    public static void Save<T>(string path, T data, string? base62Key)
    {
        var bytes = Save(data, base62Key);
        if (FileEx.GetDirectory(path) is { Length: > 0 } directory)
            Directory.CreateDirectory(directory);
        File.WriteAllBytes(path, bytes);
    }

    /// <summary>Returns the bytes of a data file.</summary>
    public static byte[] Save<T>(T data, string? base62Key)
    {
        var plain = MessagePackSerializer.Serialize(data, options);
        return string.IsNullOrEmpty(base62Key) ? plain : new XXTea(base62Key).Encrypt(plain);
    }
}
