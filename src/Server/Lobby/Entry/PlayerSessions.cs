using System.Security.Cryptography;
using SwingvaleGame;

namespace Server;

/// <summary>The sessions of all logged-in players. An account can only have one session at a time.</summary>
sealed class PlayerSessions(TimeProvider clock)
{
    /// <summary>Time without requests after which a player is offline. Games send keep-alive requests twice as often.</summary>
    static readonly TimeSpan longestSilence = TimeSpan.FromMinutes(1);

    readonly Lock gate = new();
    readonly Dictionary<uint, (long Suid, LobbyEncryptionKeys Keys)> byHash = [];
    readonly Dictionary<long, (uint Hash, long Login, DateTimeOffset LastHeard)> byPlayer = [];

    /// <summary>
    /// The encryption keys for logins. All games get the same keys. With separate keys, the server couldn't decrypt login
    /// requests, because they don't show which game has sent them.
    /// </summary>
    public LobbyEncryptionKeys LoginKeys { get; } = new();

    /// <summary>Starts a session and ends the player's previous one. A repeated login request gets the same session.</summary>
    /// <param name="login">The timestamp that identifies the login request.</param>
    public uint Begin(long suid, long login)
    {
        lock (gate)
        {
            if (byPlayer.TryGetValue(suid, out var last) && last.Login == login)
                return last.Hash;
            byHash.Remove(last.Hash);
            uint hash;
            do
                hash = BitConverter.ToUInt32(RandomNumberGenerator.GetBytes(sizeof(uint)));
            while (hash == 0 || byHash.ContainsKey(hash));
            byHash.Add(hash, (suid, new(LoginKeys.HandshakeKey, hash)));
            byPlayer[suid] = (hash, login, clock.GetUtcNow());
            return hash;
        }
    }

    /// <summary>Returns the session with this number, or null. Marks its player as online.</summary>
    public (long Suid, LobbyEncryptionKeys Keys)? FindActive(uint hash)
    {
        lock (gate)
        {
            if (!byHash.TryGetValue(hash, out var session))
                return null;
            byPlayer[session.Suid] = byPlayer[session.Suid] with { LastHeard = clock.GetUtcNow() };
            return session;
        }
    }

    /// <summary>Ends all sessions. The players' games then report that the account is in use elsewhere.</summary>
    public void EndAll()
    {
        lock (gate)
        {
            byHash.Clear();
            byPlayer.Clear();
        }
    }

    /// <summary>Returns whether no other player is online.</summary>
    public bool IsAlone(long suid)
    {
        lock (gate)
        {
            var oldest = clock.GetUtcNow() - longestSilence;
            return !byPlayer.Any(player => player.Key != suid && player.Value.LastHeard > oldest);
        }
    }
}
