using MessagePack;
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Decrypts requests to the web server and checks that they are valid.</summary>
static class RequestDecryptor
{
    /// <summary>Decrypts a request. Returns <see cref="Result.OK"/>, or the reason why the request is invalid.</summary>
    public static Result Open(ReadOnlySpan<byte> request, LobbyEncryptionKeys keys, out ProtocolReq envelope)
    {
        envelope = new();
        var level = (MessageEncryption)request[0];
        try
        {
            envelope = MessageSerializer.Deserialize<ProtocolReq?>(LobbyMessageCodec.OpenRequest(request, keys)) ?? envelope;
        }
        catch (InvalidDataException)
        {
            return Result.DecryptionFailed;
        }
        catch (MessagePackSerializationException)
        {
            // If the request was encrypted, it was probably decrypted with the wrong key, so report that instead.
            return level == MessageEncryption.Open ? Result.DeserializationFailed : Result.DecryptionFailed;
        }
        return envelope.Protocol is null ? Result.UnknownProtocol
            : LobbyMessageCodec.GetLevel(envelope.Protocol.ProtocolId) != level ? Result.EncryptionLevelError
            : Result.OK;
    }
}
