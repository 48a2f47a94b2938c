using System.Net.Sockets;
using G.Network;
using G.Util;
using Microsoft.Extensions.Logging;
using Swingvale;

namespace Server;

/// <summary>One connection of a player. They may lose it and come back with another.</summary>
public sealed class Visitor
{
    /// <summary>No game says more, not even all at once after a pause of the line.</summary>
    static readonly TimeSpan timeForOne = TimeSpan.FromMilliseconds(25), mostAtOnce = TimeSpan.FromSeconds(10);

    /// <summary>Players say something every other second.</summary>
    static readonly TimeSpan longestPause = TimeSpan.FromSeconds(4);

    readonly KeyChain keys = new();
    readonly Func<IMessage, byte[]> write;
    readonly ILogger log;
    DateTimeOffset said;

    /// <param name="socket">Connected.</param>
    /// <param name="arrived">Called on a worker thread when there is something to process, or the connection has ended.</param>
    /// <param name="write">Turns messages into the protocol's bytes.</param>
    /// <param name="log">Gets reports of what can't be sent.</param>
    internal Visitor(Socket socket, Action<Visitor> arrived, Func<IMessage, byte[]> write, ILogger log)
    {
        (this.write, this.log) = (write, log);
        Connection = new(socket, () => arrived(this));
    }

    /// <summary>The account that this connection belongs to, once its first login was recognised. It never changes.</summary>
    public long Suid { get; private set; }

    public bool IsRecognised => keys.Get(KeyIndex.Common) is not null;

    /// <summary>The number by which others know the player who logged in.</summary>
    public long PlayerId { get; set; }

    /// <summary>The text of the key that the player was given at login.</summary>
    public string? RemoteKey { get; private set; }

    /// <summary>Where the player sits, in a server whose players meet in matches.</summary>
    internal MatchSeat? Seat { get; set; }

    /// <summary>The accounts are being asked whether they may come in.</summary>
    internal bool IsEntering { get; set; }

    internal DateTimeOffset Since { get; init => field = LastHeard = value; }

    internal DateTimeOffset LastHeard { get; private set; }

    /// <summary>What was said during a silence arrives when it ends, all at once.</summary>
    internal DateTimeOffset SilentUntil { get; private set; }

    internal FrameConnection Connection { get; }

    /// <param name="key">Answers to a login go under <see cref="KeyIndex.Common"/>: the player has no other key yet.</param>
    public void Send(IMessage message, KeyIndex key = KeyIndex.Remote)
    {
        try
        {
            var bytes = write(message);
            Connection.Send(keys, key, bytes, 0, bytes.Length);
        }
        catch (IOException)
        {
            Connection.Close(); // nobody reads there any more
        }
        catch (ArgumentException e)
        {
            log.LogError(e, "{Message} to player {PlayerId} is too long.", message.GetType().Name, PlayerId);
            Connection.Close(); // without it the player would wait for ever
        }
    }

    /// <summary>Gives the player a key of their own: they are in.</summary>
    public string MakeRemoteKey()
    {
        IsEntering = false;
        keys.Set(KeyIndex.Remote);
        return RemoteKey = ConvertEx.ToBase62(keys.GetKey(KeyIndex.Remote)!);
    }

    /// <returns>False for one who talks without end: others would have to hear it all.</returns>
    internal bool MaySpeak(DateTimeOffset now)
    {
        said = (said > now ? said : now) + timeForOne;
        return said - now <= mostAtOnce;
    }

    internal void Start() => Connection.Start();

    internal void Hear(DateTimeOffset now)
    {
        if (now - LastHeard > longestPause)
            SilentUntil = now;
        LastHeard = now;
    }

    public void HangUp() => Connection.Close();

    /// <summary>The lobby gave this key to the player who now knocks with it.</summary>
    internal void Recognise(long suid, XXTea common)
    {
        Suid = suid;
        keys.Set(KeyIndex.Common, common);
    }

    internal bool Process(FrameHandler handle) => Connection.Process(keys, handle);
}
