using System.Security.Cryptography;
using SwingvaleGame;

namespace Server;

/// <summary>
/// Who is logged in. A session is named by a number in front of each request, and an account has one at a time. The words of
/// the handshake are the same for everybody: a login doesn't say which handshake it follows.
/// </summary>
sealed class Sessions
{
    readonly Lock gate = new();
    readonly Dictionary<uint, (long Suid, LobbyKeys Keys)> byHash = [];
    readonly Dictionary<long, uint> byPlayer = [];

    public LobbyKeys LoginKeys { get; } = new();

    /// <summary>Begins a session and ends the player's last one.</summary>
    public uint Begin(long suid)
    {
        lock (gate)
        {
            if (byPlayer.Remove(suid, out var old))
                byHash.Remove(old);
            uint hash;
            do
                hash = BitConverter.ToUInt32(RandomNumberGenerator.GetBytes(sizeof(uint)));
            while (hash == 0 || byHash.ContainsKey(hash));
            byHash.Add(hash, (suid, new(LoginKeys.Words, hash)));
            byPlayer.Add(suid, hash);
            return hash;
        }
    }

    public (long Suid, LobbyKeys Keys)? Find(uint hash)
    {
        lock (gate)
            return byHash.TryGetValue(hash, out var session) ? session : null;
    }
}
