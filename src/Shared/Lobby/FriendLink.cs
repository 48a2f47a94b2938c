using System.Buffers.Binary;
using G.Util;

/// <summary>
/// Creates and reads the links with which players invite friends. A link contains a token with the sender's player ID and the
/// time at which their account was created. The time is needed because every computer runs its own servers, and those of earlier
/// versions all assigned the same IDs.
/// </summary>
public static class FriendLink
{
    /// <summary>The URL parameter that contains the token.</summary>
    public const string TokenParameter = "invite_token";

    const string BeforeSign = TokenParameter + "=";

    /// <param name="begin">
    /// When the sender's account was created. Tokens from earlier versions of the game don't contain it.
    /// </param>
    public static string Create(long suid, DateTimeOffset? begin = null)
    {
        var bytes = new byte[begin is null ? sizeof(long) : 2 * sizeof(long)];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, suid);
        if (begin is { } moment)
            BinaryPrimitives.WriteInt64LittleEndian(bytes.AsSpan(sizeof(long)), moment.UtcTicks);
        return $"{BuildSettings.UrlScheme}invite?{BeforeSign}{Base62.ToBase62(bytes)}";
    }

    public static bool ContainsLink(string text) => text.Contains(BeforeSign, StringComparison.Ordinal);

    /// <summary>Extracts the token from pasted text, which can be a whole message, a link or just the token.</summary>
    public static string ExtractToken(string text)
    {
        var start = text.LastIndexOf(BeforeSign, StringComparison.Ordinal);
        var rest = text[(start < 0 ? 0 : start + BeforeSign.Length)..].Trim();
        var end = rest.AsSpan().IndexOfAnyExcept(Base62.Alphabet);
        return end < 0 ? rest : rest[..end];
    }

    /// <summary>Returns the sender's player ID, or null if the token is invalid.</summary>
    public static long? GetSenderId(string? sign) =>
        Read(sign) is { } bytes ? BinaryPrimitives.ReadInt64LittleEndian(bytes) : null;

    /// <summary>
    /// Returns whether the token can come from an account that was created at the given time. If not, it comes from a player on
    /// another server who has the same ID.
    /// </summary>
    public static bool MatchesAccount(string? sign, DateTimeOffset begin) => Read(sign) is { } bytes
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
