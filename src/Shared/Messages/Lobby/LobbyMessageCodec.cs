using System.Buffers.Binary;
using G.Util;
using Swingvale;

namespace SwingvaleGame;

/// <summary>The key with which a message is encrypted. <see cref="Open"/> messages aren't encrypted.</summary>
public enum MessageEncryption : byte { Open, Login, Session }

/// <summary>
/// The encryption keys for messages between a player and the lobby. They don't protect against eavesdropping, because the login
/// key is sent unencrypted and the session key is derived from it.
/// </summary>
public sealed class LobbyEncryptionKeys
{
    readonly XXTea login;
    readonly XXTea session;

    /// <summary>Creates random keys. In the handshake, the game replaces its keys with those of the server.</summary>
    public LobbyEncryptionKeys() => (login, session) = (new(), new());

    /// <param name="hash">Identifies the session. It is 0 before the login.</param>
    public LobbyEncryptionKeys(uint[] key, uint hash = 0)
    {
        login = new(key);
        session = new(Array.ConvertAll(key, part => part ^ hash));
    }

    public uint[] HandshakeKey => login.Key;

    internal XXTea Of(MessageEncryption level) => level == MessageEncryption.Login ? login : session;
}

/// <summary>
/// Reads and writes requests and responses. They consist of the encryption level, the session's hash (only in requests) and the
/// message.
/// </summary>
public static class LobbyMessageCodec
{
    const int RequestHeaderSize = sizeof(byte) + sizeof(uint);
    const int ResponseHeaderSize = sizeof(byte);

    public static MessageEncryption GetLevel(ProtocolId id) => id switch
    {
        ProtocolId.MaintenanceCheck or ProtocolId.Error or ProtocolId.Handshake or ProtocolId.KeyCount => MessageEncryption.Open,
        >= ProtocolId.Auth and <= ProtocolId.AuthSteam => MessageEncryption.Login,
        _ => MessageEncryption.Session,
    };

    public static byte[] PackRequest(ProtocolReq request, uint hash, LobbyEncryptionKeys keys)
    {
        var level = GetLevel(request.Protocol?.ProtocolId ?? ProtocolId.None);
        var header = new byte[RequestHeaderSize];
        header[0] = (byte)level;
        BinaryPrimitives.WriteUInt32LittleEndian(header.AsSpan(ResponseHeaderSize), hash);
        return [.. header, .. Encrypt(MessageSerializer.Serialize(request), level, keys)];
    }

    /// <summary>Returns the header of a request, or null if the request is too short.</summary>
    public static (MessageEncryption Level, uint Hash)? ReadHeader(ReadOnlySpan<byte> request) =>
        request.Length <= RequestHeaderSize
        ? null
        : ((MessageEncryption)request[0], BinaryPrimitives.ReadUInt32LittleEndian(request[ResponseHeaderSize..]));

    /// <summary>Decrypts a request. With a wrong key, this method either throws an exception or returns wrong data.</summary>
    public static byte[] OpenRequest(ReadOnlySpan<byte> request, LobbyEncryptionKeys keys) =>
        Open(request[RequestHeaderSize..], (MessageEncryption)request[0], keys);

    public static byte[] PackResponse(byte[] response, MessageEncryption level, LobbyEncryptionKeys keys) =>
        [(byte)level, .. Encrypt(response, level, keys)];

    /// <summary>Writes an unencrypted response.</summary>
    public static byte[] PackResponse(ProtocolRes response) =>
        [(byte)MessageEncryption.Open, .. MessageSerializer.Serialize(response)];

    /// <summary>Reads a response. Returns null if its type is unknown, and throws an exception if it is invalid.</summary>
    public static ProtocolRes? ReadResponse(ReadOnlySpan<byte> response, LobbyEncryptionKeys keys) => response.IsEmpty
        ? throw new InvalidDataException("The server sent an empty response.")
        : MessageSerializer.Deserialize<ProtocolRes?>(Open(response[ResponseHeaderSize..], (MessageEncryption)response[0], keys));

    static byte[] Encrypt(byte[] message, MessageEncryption level, LobbyEncryptionKeys keys) =>
        level == MessageEncryption.Open ? message : keys.Of(level).Encrypt(message);

    static byte[] Open(ReadOnlySpan<byte> message, MessageEncryption level, LobbyEncryptionKeys keys) =>
        level == MessageEncryption.Open ? message.ToArray() : keys.Of(level).Decrypt(message);
}
