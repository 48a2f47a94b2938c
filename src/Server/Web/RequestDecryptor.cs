using MessagePack;
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Decrypts and reads requests to the web server. The requests may come from any program.</summary>
static class RequestDecryptor
{
    /// <returns><see cref="Result.OK"/> if the envelope contains a message, or the reason why the request is invalid.</returns>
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
            // Data that was decrypted with a wrong key usually can't be deserialized, so report an error of the decryption.
            return level == MessageEncryption.Open ? Result.DeserializationFailed : Result.DecryptionFailed;
        }
        return envelope.Protocol is null ? Result.UnknownProtocol
            : LobbyMessageCodec.GetLevel(envelope.Protocol.ProtocolId) != level ? Result.EncryptionLevelError
            : Result.OK;
    }
}
