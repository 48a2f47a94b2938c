using G.Util;
using MessagePack;
using Swingvale;
using SwingvaleBattle;

namespace Server;

/// <summary>
/// The keys that the lobby has handed out. A frame doesn't say who sent it: the one key that makes sense of a login
/// tells the player.
/// </summary>
sealed class Invitations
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

    /// <returns>The key of the player who sent this login, or null when it is nobody's.</returns>
    public XXTea? Recognise(ReadOnlyMemory<byte> body)
    {
        var bytes = body.ToArray();
        foreach (var (suid, (key, _)) in keys)
        {
            if (SuidIn(key, bytes) == suid)
                return key;
        }
        return null;
    }

    static long? SuidIn(XXTea key, byte[] bytes)
    {
        try
        {
            return Wire.Read<Protocol?>(key.Decrypt(bytes)) switch
            {
                AuthQ login => login.Suid,
                ReconnectQ login => login.Suid,
                _ => null,
            };
        }
        catch (Exception e) when (e is MessagePackSerializationException or InvalidDataException)
        {
            return null; // another player's
        }
    }
}
