using System.Runtime.InteropServices;

namespace G.Util;

/// <summary>Cipher keys and version numbers as texts.</summary>
public static class ConvertEx
{
    /// <summary>The four key words in a base-62 text.</summary>
    /// <exception cref="FormatException">The text isn't base-62, or holds fewer than 16 bytes.</exception>
    public static uint[] ToKey(string base62)
    {
        var bytes = Base62.FromBase62(base62);
        return bytes.Length >= 16
            ? MemoryMarshal.Cast<byte, uint>(bytes.AsSpan(0, 16)).ToArray()
            : throw new FormatException("Wrong Key Length");
    }

    /// <summary>The text of a key of four words: 22 characters, sometimes up to 26.</summary>
    public static string ToBase62(uint[] key) => key.Length == 4
        ? Base62.ToBase62(MemoryMarshal.AsBytes(key.AsSpan()).ToArray())
        : throw new ArgumentException("Wrong Key Length", nameof(key));

    // Nothing in the game needs the following yet.

    /// <summary>"1.2..4" gives 1, 2, 0, 4; missing numbers are 0.</summary>
    public static ushort[] ToVersion(string version)
    {
        var numbers = StringEx.FromStringWithDot<ushort>(version, 0);
        return [.. numbers.Concat(new ushort[4]).Take(4)];
    }

    public static string FromVersion(ushort[]? ver) => StringEx.ToStringWithDot(ver);
}
