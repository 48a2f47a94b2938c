using System.Net.Sockets;
using G.Network;
using G.Util;
using Microsoft.Extensions.Logging;
using Swingvale;

namespace Server;

/// <summary>A player's connection to a match server. Reconnecting creates a new instance.</summary>
public sealed class ClientConnection
{
    /// <summary>Minimum average time between two messages from a client. Games send fewer messages than this allows.</summary>
    static readonly TimeSpan messageInterval = TimeSpan.FromMilliseconds(25);

    /// <summary>After a stalled connection, as many messages may arrive at once as are usually allowed in this time.</summary>
    static readonly TimeSpan maxBurst = TimeSpan.FromSeconds(10);

    /// <summary>Time without messages after which a client counts as silent. Clients send a message every two seconds.</summary>
    static readonly TimeSpan longestPause = TimeSpan.FromSeconds(4);

    readonly KeyChain keys = new();
    readonly Func<IMessage, byte[]> write;
    readonly ILogger log;
    DateTimeOffset rateLimitTime;

    /// <param name="arrived">Called when data has arrived or the connection has ended, usually on a worker thread.</param>
    internal ClientConnection(Socket socket, Action<ClientConnection> arrived, Func<IMessage, byte[]> write, ILogger log)
    {
        (this.write, this.log) = (write, log);
        Connection = new(socket, () => arrived(this));
    }

    /// <summary>The account ID, or 0 before the login. It never changes afterwards.</summary>
    public long Suid { get; private set; }

    public bool IsAuthenticated => keys.Get(KeyIndex.Common) is not null;

    /// <summary>The player's ID in messages, or 0 while it is unknown.</summary>
    public long PlayerId { get; set; }

    /// <summary>The session key that the player got at login, as text, or null before the login.</summary>
    public string? RemoteKey { get; private set; }

    /// <summary>The player's place in a match, or null. Servers without multiplayer matches don't use it.</summary>
    internal MatchParticipant? Seat { get; set; }

    /// <summary>Whether a login or reconnection is in progress. Repeated login messages are ignored during this time.</summary>
    internal bool IsEntering { get; set; }

    internal DateTimeOffset ConnectedAt { get; init => field = LastMessageTime = value; }

    internal DateTimeOffset LastMessageTime { get; private set; }

    /// <summary>The end of the last long pause in which the client sent no messages.</summary>
    internal DateTimeOffset SilentUntil { get; private set; }

    internal SocketFrameConnection Connection { get; }

    /// <summary>Sends a message to the player. If this fails, the player is disconnected.</summary>
    /// <param name="key">The encryption key. Use <see cref="KeyIndex.Common"/> until the game has a session key.</param>
    public void Send(IMessage message, KeyIndex key = KeyIndex.Remote)
    {
        try
        {
            var bytes = write(message);
            Connection.Send(keys, key, bytes, 0, bytes.Length);
        }
        catch (IOException)
        {
            Connection.Close();
        }
        catch (ArgumentException e)
        {
            log.LogError(e, "{Message} to player {PlayerId} is too long to be sent.", message.GetType().Name, PlayerId);
            Connection.Close(); // otherwise, the player's game would wait forever for this message
        }
    }

    /// <summary>Creates the session key, which completes the login.</summary>
    public void MakeRemoteKey()
    {
        IsEntering = false;
        keys.Set(KeyIndex.Remote);
        RemoteKey = ConvertEx.ToBase62(keys.GetKey(KeyIndex.Remote)!);
    }

    /// <summary>Counts a message from the client. Returns false if there have been too many in a short time.</summary>
    internal bool IsWithinRateLimit(DateTimeOffset now)
    {
        rateLimitTime = (rateLimitTime > now ? rateLimitTime : now) + messageInterval;
        return rateLimitTime - now <= maxBurst;
    }

    internal void Start() => Connection.Start();

    internal void MarkActive(DateTimeOffset now)
    {
        if (now - LastMessageTime > longestPause)
            SilentUntil = now;
        LastMessageTime = now;
    }

    public void Disconnect() => Connection.Close();

    /// <summary>Stores the player's account ID and login key. Called when the first login message has been decrypted.</summary>
    internal void Authenticate(long suid, XXTea common)
    {
        Suid = suid;
        keys.Set(KeyIndex.Common, common);
    }

    internal bool Process(SocketFrameHandler handle) => Connection.Process(keys, handle);
}
