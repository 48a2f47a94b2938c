using System.Buffers.Binary;
using G.Util;

/// <summary>
/// The links with which friends invite one another. Each carries a sign: its sender's number, and when their account began. Every
/// computer has servers of its own, and those of earlier versions all gave out the same numbers.
/// </summary>
public static class FriendLink
{
    /// <summary>In an address, before the sign.</summary>
    public const string SignName = "invite_token";

    const string BeforeSign = SignName + "=";

    /// <param name="begin">When the sender's account began. Signs of earlier versions don't tell.</param>
    public static string From(long suid, DateTimeOffset? begin = null)
    {
        var bytes = new byte[begin is null ? sizeof(long) : 2 * sizeof(long)];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, suid);
        if (begin is { } moment)
            BinaryPrimitives.WriteInt64LittleEndian(bytes.AsSpan(sizeof(long)), moment.UtcTicks);
        return $"{BuildSettings.UrlScheme}invite?{BeforeSign}{Base62.ToBase62(bytes)}";
    }

    public static bool IsIn(string text) => text.Contains(BeforeSign, StringComparison.Ordinal);

    /// <summary>The sign in whatever was pasted: the whole message, the link, or the sign alone.</summary>
    public static string SignIn(string text)
    {
        var start = text.LastIndexOf(BeforeSign, StringComparison.Ordinal);
        var rest = text[(start < 0 ? 0 : start + BeforeSign.Length)..].Trim();
        var end = rest.AsSpan().IndexOfAnyExcept(Base62.Alphabet);
        return end < 0 ? rest : rest[..end];
    }

    /// <summary>Who has sent a sign; null for one that was never given out.</summary>
    public static long? SenderOf(string? sign) =>
        Read(sign) is { } bytes ? BinaryPrimitives.ReadInt64LittleEndian(bytes) : null;

    /// <summary>Whether the sender's account can have begun then: elsewhere somebody else may have the same number.</summary>
    public static bool IsFrom(string? sign, DateTimeOffset begin) => Read(sign) is { } bytes
        && (bytes.Length == sizeof(long)
            || BinaryPrimitives.ReadInt64LittleEndian(bytes.AsSpan(sizeof(long))) == begin.UtcTicks);

    static byte[]? Read(string? sign)
    {
        try
        {
            return Base62.FromBase62(sign ?? "") is { Length: sizeof(long) or 2 * sizeof(long) } bytes ? bytes : null;
        }
        catch (FormatException)
        {
            return null;
        }
    }
}
