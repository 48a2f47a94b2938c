using G.Util;
using MessagePack;
using Swingvale;

namespace Server;

/// <summary>The address and key with which a player connects to a match server.</summary>
/// <param name="Key">The key that encrypts the login message, as text.</param>
public readonly record struct MatchConnectionDetails(string Host, int Port, string Key);

/// <summary>
/// The login keys of the players who were invited to this server. The sender's ID in a login message is encrypted, so the server
/// tries all keys until one decrypts the message.
/// </summary>
sealed class LoginKeyStore(Func<ReadOnlyMemory<byte>, IMessage?> read)
{
    static readonly TimeSpan validity = TimeSpan.FromMinutes(30);

    readonly Dictionary<long, (XXTea Key, DateTimeOffset Since)> keys = [];

    /// <summary>Creates a login key for a player. The player's previous key becomes invalid.</summary>
    public string IssueKey(long suid, DateTimeOffset now)
    {
        foreach (var (old, _) in keys.Where(entry => now - entry.Value.Since > validity).ToList())
            keys.Remove(old);
        var key = new XXTea();
        keys[suid] = (key, now);
        return ConvertEx.ToBase62(key.Key);
    }

    /// <summary>Returns the sender of a login message and the matching key, or null if no key decrypts the message.</summary>
    public (long Suid, XXTea Key)? FindSender(ReadOnlyMemory<byte> body)
    {
        var bytes = body.ToArray();
        foreach (var (suid, (key, _)) in keys)
        {
            if (DecryptSuid(key, bytes) == suid)
                return (suid, key);
        }
        return null;
    }

    long? DecryptSuid(XXTea key, byte[] bytes)
    {
        try
        {
            return (read(key.Decrypt(bytes)) as ILoginMessage)?.Suid;
        }
        catch (Exception e) when (e is MessagePackSerializationException or InvalidDataException)
        {
            return null;
        }
    }
}
