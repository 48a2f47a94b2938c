using System.Buffers.Binary;
using G.Util;

/// <summary>The links with which friends invite one another. Each carries a sign: its sender's number.</summary>
public static class FriendLink
{
    /// <summary>In an address, before the sign.</summary>
    public const string SignName = "invite_token";

    const string BeforeSign = SignName + "=";

    public static string From(long suid)
    {
        var bytes = new byte[sizeof(long)];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, suid);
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
    public static long? SenderOf(string? sign)
    {
        try
        {
            var bytes = Base62.FromBase62(sign ?? "");
            return bytes.Length == sizeof(long) ? BinaryPrimitives.ReadInt64LittleEndian(bytes) : null;
        }
        catch (FormatException)
        {
            return null;
        }
    }
}
