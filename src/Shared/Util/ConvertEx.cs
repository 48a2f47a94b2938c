using System.Runtime.InteropServices;

namespace G.Util;

/// <summary>Converts encryption keys and version numbers to text and back.</summary>
public static class ConvertEx
{
    /// <summary>Converts a base-62 text to a key, which consists of four integers.</summary>
    /// <exception cref="FormatException">Thrown if the text isn't valid base 62 or contains fewer than 16 bytes.</exception>
    public static uint[] ToKey(string base62)
    {
        var bytes = Base62.FromBase62(base62);
        return bytes.Length >= 16
            ? MemoryMarshal.Cast<byte, uint>(bytes.AsSpan(0, 16)).ToArray()
            : throw new FormatException("Wrong Key Length");
    }

    /// <summary>Converts a key to a base-62 text of 22 to 26 characters.</summary>
    public static string ToBase62(uint[] key) => key.Length == 4
        ? Base62.ToBase62(MemoryMarshal.AsBytes(key.AsSpan()).ToArray())
        : throw new ArgumentException("Wrong Key Length", nameof(key));

    /// <summary>Parses a version number and returns its first four parts. Missing parts are 0.</summary>
    public static ushort[] ToVersion(string version)
    {
        var numbers = StringEx.FromStringWithDot<ushort>(version, 0);
        return [.. numbers.Concat(new ushort[4]).Take(4)];
    }

    public static string FromVersion(ushort[]? ver) => StringEx.ToStringWithDot(ver);
}
