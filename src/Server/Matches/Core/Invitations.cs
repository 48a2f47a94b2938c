using G.Util;
using MessagePack;
using Swingvale;

namespace Server;

/// <summary>What the lobby tells a player whom a match server expects.</summary>
/// <param name="Key">Text of the key for the login.</param>
public readonly record struct Invitation(string Host, int Port, string Key);

/// <summary>
/// The keys that the lobby has handed out. A frame doesn't say who sent it: the one key that makes sense of a login
/// tells the player.
/// </summary>
sealed class Invitations(Func<ReadOnlyMemory<byte>, IMessage?> read)
{
    static readonly TimeSpan validity = TimeSpan.FromMinutes(30);

    readonly Dictionary<long, (XXTea Key, DateTimeOffset Since)> keys = [];

    /// <summary>Makes a key for a player; the one before is worth nothing from now on.</summary>
    public string Invite(long suid, DateTimeOffset now)
    {
        foreach (var (old, _) in keys.Where(entry => now - entry.Value.Since > validity).ToList())
            keys.Remove(old);
        var key = new XXTea();
        keys[suid] = (key, now);
        return ConvertEx.ToBase62(key.Key);
    }

    /// <returns>The player who sent this login, with their key, or null when it is nobody's.</returns>
    public (long Suid, XXTea Key)? Recognise(ReadOnlyMemory<byte> body)
    {
        var bytes = body.ToArray();
        foreach (var (suid, (key, _)) in keys)
        {
            if (SuidIn(key, bytes) == suid)
                return (suid, key);
        }
        return null;
    }

    long? SuidIn(XXTea key, byte[] bytes)
    {
        try
        {
            return (read(key.Decrypt(bytes)) as ILogin)?.Suid;
        }
        catch (Exception e) when (e is MessagePackSerializationException or InvalidDataException)
        {
            return null; // another player's
        }
    }
}
