using System.Buffers.Binary;
using G.Util;
using Swingvale;

namespace SwingvaleGame;

/// <summary>Which key a message travels under.</summary>
public enum LobbyLevel : byte { Open, Login, Session }

/// <summary>
/// The keys between a player and the lobby. The handshake tells the words in the clear: they keep messages from being
/// changed by accident, not from being read by somebody who listens.
/// </summary>
public sealed class LobbyKeys
{
    readonly XXTea login;
    readonly XXTea session;

    /// <summary>Keys that nobody else knows: before the handshake nothing but open messages can be read.</summary>
    public LobbyKeys() => (login, session) = (new(), new());

    /// <param name="words">The four words of the handshake.</param>
    /// <param name="hash">Tells sessions apart; 0 before the login.</param>
    public LobbyKeys(uint[] words, uint hash = 0)
    {
        login = new(words);
        session = new(Array.ConvertAll(words, word => word ^ hash));
    }

    /// <summary>The words of the handshake.</summary>
    public uint[] Words => login.Key;

    internal XXTea Of(LobbyLevel level) => level == LobbyLevel.Login ? login : session;
}

/// <summary>How requests and answers look on their way: a level, for requests the session's hash, and the message.</summary>
public static class LobbyFrame
{
    const int RequestHead = sizeof(byte) + sizeof(uint);
    const int AnswerHead = sizeof(byte);

    public static LobbyLevel LevelOf(ProtocolId id) => id switch
    {
        ProtocolId.MaintenanceCheck or ProtocolId.Error or ProtocolId.Handshake or ProtocolId.KeyCount => LobbyLevel.Open,
        >= ProtocolId.Auth and <= ProtocolId.AuthSteam => LobbyLevel.Login,
        _ => LobbyLevel.Session,
    };

    public static byte[] PackRequest(ProtocolReq request, uint hash, LobbyKeys keys)
    {
        var level = LevelOf(request.Protocol?.ProtocolId ?? ProtocolId.None);
        var head = new byte[RequestHead];
        head[0] = (byte)level;
        BinaryPrimitives.WriteUInt32LittleEndian(head.AsSpan(AnswerHead), hash);
        return [.. head, .. Seal(Wire.Write(request), level, keys)];
    }

    /// <summary>What stands in front of a request, or null when it is too short to be one.</summary>
    public static (LobbyLevel Level, uint Hash)? ReadHead(ReadOnlySpan<byte> request) => request.Length <= RequestHead
        ? null
        : ((LobbyLevel)request[0], BinaryPrimitives.ReadUInt32LittleEndian(request[AnswerHead..]));

    /// <exception cref="InvalidDataException">The bytes were made with another key.</exception>
    public static byte[] OpenRequest(ReadOnlySpan<byte> request, LobbyKeys keys) =>
        Open(request[RequestHead..], (LobbyLevel)request[0], keys);

    public static byte[] PackAnswer(byte[] answer, LobbyLevel level, LobbyKeys keys) =>
        [(byte)level, .. Seal(answer, level, keys)];

    /// <summary>An answer that anybody can read.</summary>
    public static byte[] PackAnswer(ProtocolRes answer) => [(byte)LobbyLevel.Open, .. Wire.Write(answer)];

    /// <returns>Null for an answer that this version doesn't know.</returns>
    /// <exception cref="InvalidDataException">The bytes were made with another key.</exception>
    /// <exception cref="MessagePack.MessagePackSerializationException">The bytes aren't an answer.</exception>
    public static ProtocolRes? ReadAnswer(ReadOnlySpan<byte> answer, LobbyKeys keys) => answer.IsEmpty
        ? throw new InvalidDataException("The server answered nothing.")
        : Wire.Read<ProtocolRes?>(Open(answer[AnswerHead..], (LobbyLevel)answer[0], keys));

    static byte[] Seal(byte[] message, LobbyLevel level, LobbyKeys keys) =>
        level == LobbyLevel.Open ? message : keys.Of(level).Encrypt(message);

    static byte[] Open(ReadOnlySpan<byte> message, LobbyLevel level, LobbyKeys keys) =>
        level == LobbyLevel.Open ? message.ToArray() : keys.Of(level).Decrypt(message);
}
