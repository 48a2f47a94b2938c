using MessagePack;
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Opens what comes in over the web. Anybody may have sent it.</summary>
static class Envelope
{
    /// <returns>OK, or what is wrong with it. An opened envelope holds a message.</returns>
    public static Result Open(ReadOnlySpan<byte> request, LobbyKeys keys, out ProtocolReq envelope)
    {
        envelope = new();
        var level = (LobbyLevel)request[0];
        try
        {
            envelope = Wire.Read<ProtocolReq?>(LobbyFrame.OpenRequest(request, keys)) ?? envelope;
        }
        catch (InvalidDataException)
        {
            return Result.DecryptionFailed;
        }
        catch (MessagePackSerializationException)
        {
            // What a wrong key gives is nonsense, too.
            return level == LobbyLevel.Open ? Result.DeserializationFailed : Result.DecryptionFailed;
        }
        return envelope.Protocol is null ? Result.UnknownProtocol
            : LobbyFrame.LevelOf(envelope.Protocol.ProtocolId) != level ? Result.EncryptionLevelError
            : Result.OK;
    }
}
