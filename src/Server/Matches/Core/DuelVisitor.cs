using System.Net.Sockets;
using G.Network;
using G.Util;
using Swingvale;
using SwingvaleBattle;

namespace Server;

/// <summary>One connection of a player. He may lose it and come back with another.</summary>
sealed class DuelVisitor
{
    readonly KeyChain keys = new();
    readonly FrameConnection connection;

    public DuelVisitor(Socket socket, Action<DuelVisitor> arrived) => connection = new(socket, () => arrived(this));

    /// <summary>Who logged in, once somebody has.</summary>
    public DuelSeat? Seat { get; set; }

    /// <summary>The number by which others know the player who logged in.</summary>
    public long PlayerId { get; set; }

    /// <summary>The text of the key that the player was given at login.</summary>
    public string? RemoteKey { get; private set; }

    public DateTimeOffset LastHeard { get; set; }

    public bool HasGone => connection.Closed;

    public FrameConnection Connection => connection;

    public void Start() => connection.Start();

    /// <summary>The lobby gave this key to the player who now knocks with it.</summary>
    public void Recognise(XXTea common) => keys.Set(KeyIndex.Common, common);

    public bool IsRecognised => keys.Get(KeyIndex.Common) is not null;

    /// <summary>Gives the player a key of his own.</summary>
    public string MakeRemoteKey()
    {
        keys.Set(KeyIndex.Remote);
        return RemoteKey = ConvertEx.ToBase62(keys.GetKey(KeyIndex.Remote)!);
    }

    /// <param name="key">Answers to a login go under <see cref="KeyIndex.Common"/>: the player has no other key yet.</param>
    public void Send(Protocol message, KeyIndex key = KeyIndex.Remote)
    {
        var bytes = Wire.Write(message);
        try
        {
            connection.Send(keys, key, bytes, 0, bytes.Length);
        }
        catch (IOException)
        {
            connection.Close(); // nobody reads there any more
        }
    }

    public bool Process(FrameHandler handle) => connection.Process(keys, handle);

    public void HangUp() => connection.Close();
}
