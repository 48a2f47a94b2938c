using System.Buffers.Binary;
using G.Util;

/// <summary>
/// Creates and reads the links with which players invite friends. A link contains the sender's player ID and usually the time
/// at which their account was created, because players on different servers can have the same ID.
/// </summary>
public static class FriendInviteLink
{
    public const string TokenParameter = "invite_token";

    const string TokenPrefix = TokenParameter + "=";

    /// <param name="created">When the sender's account was created. Null omits the time, as in links from older versions.</param>
    public static string Create(long suid, DateTimeOffset? created = null)
    {
        var bytes = new byte[created is null ? sizeof(long) : 2 * sizeof(long)];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, suid);
        if (created is { } moment)
            BinaryPrimitives.WriteInt64LittleEndian(bytes.AsSpan(sizeof(long)), moment.UtcTicks);
        return $"{BuildSettings.UrlScheme}invite?{TokenPrefix}{Base62.ToBase62(bytes)}";
    }

    public static bool ContainsLink(string text) => text.Contains(TokenPrefix, StringComparison.Ordinal);

    /// <summary>Extracts the invitation token from pasted text, which can be a whole message, a link or just the token.</summary>
    public static string ExtractToken(string text)
    {
        var start = text.LastIndexOf(TokenPrefix, StringComparison.Ordinal);
        var rest = text[(start < 0 ? 0 : start + TokenPrefix.Length)..].Trim();
        var end = rest.AsSpan().IndexOfAnyExcept(Base62.Alphabet);
        return end < 0 ? rest : rest[..end];
    }

    /// <summary>Returns the player ID of the friend who sent an invitation, or null if the token is invalid.</summary>
    public static long? GetSenderId(string? token) =>
        Read(token) is { } bytes ? BinaryPrimitives.ReadInt64LittleEndian(bytes) : null;

    /// <summary>
    /// Returns false if an invitation comes from another server, where a different player has the same ID. That player's account
    /// was created at a different time. Links from older versions contain no time and are accepted.
    /// </summary>
    public static bool MatchesAccount(string? token, DateTimeOffset created) => Read(token) is { } bytes
        && (bytes.Length == sizeof(long)
            || BinaryPrimitives.ReadInt64LittleEndian(bytes.AsSpan(sizeof(long))) == created.UtcTicks);

    static byte[]? Read(string? token)
    {
        try
        {
            return Base62.FromBase62(token ?? "") is { Length: sizeof(long) or 2 * sizeof(long) } bytes ? bytes : null;
        }
        catch (FormatException)
        {
            return null;
        }
    }
}
