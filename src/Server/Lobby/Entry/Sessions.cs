using System.Security.Cryptography;
using SwingvaleGame;

namespace Server;

/// <summary>
/// Who is logged in. A session is named by a number in front of each request, and an account has one at a time. The words of
/// the handshake are the same for everybody: a login doesn't say which handshake it follows.
/// </summary>
sealed class Sessions(TimeProvider clock)
{
    /// <summary>Games that are open give a sign of life twice as often.</summary>
    static readonly TimeSpan longestSilence = TimeSpan.FromMinutes(1);

    readonly Lock gate = new();
    readonly Dictionary<uint, (long Suid, LobbyKeys Keys)> byHash = [];
    readonly Dictionary<long, (uint Hash, long Login, DateTimeOffset LastHeard)> byPlayer = [];

    public LobbyKeys LoginKeys { get; } = new();

    /// <summary>
    /// Begins a session and ends the player's last one. A login that was sent again gets the same session: the game listens to
    /// one answer, and that may not be the last.
    /// </summary>
    /// <param name="login">The request's own number.</param>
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
            byHash.Add(hash, (suid, new(LoginKeys.Words, hash)));
            byPlayer[suid] = (hash, login, clock.GetUtcNow());
            return hash;
        }
    }

    /// <summary>Whose request it is that names this session.</summary>
    public (long Suid, LobbyKeys Keys)? Hear(uint hash)
    {
        lock (gate)
        {
            if (!byHash.TryGetValue(hash, out var session))
                return null;
            byPlayer[session.Suid] = byPlayer[session.Suid] with { LastHeard = clock.GetUtcNow() };
            return session;
        }
    }

    /// <summary>Everybody hears that their account is in use elsewhere.</summary>
    public void EndAll()
    {
        lock (gate)
        {
            byHash.Clear();
            byPlayer.Clear();
        }
    }

    /// <summary>Nobody else has the game open.</summary>
    public bool IsAlone(long suid)
    {
        lock (gate)
        {
            var oldest = clock.GetUtcNow() - longestSilence;
            return !byPlayer.Any(player => player.Key != suid && player.Value.LastHeard > oldest);
        }
    }
}
