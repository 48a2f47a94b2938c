using SwingvaleGame;

namespace Tamrik;

/// <summary>A request to a server, with its response.</summary>
public sealed class ReqAndRes(long suid, Protocol message)
{
    public MessageEncryption Encrypted { get; } = LobbyMessageCodec.GetLevel(message.ProtocolId);

    public ProtocolReq Req { get; } = new(suid, message);

    /// <summary>The response, or null if none has arrived or it couldn't be read.</summary>
    public ProtocolRes? Res { get; internal set; }

    /// <summary>Returns the response, or null if it is missing or of another type than expected.</summary>
    public T? Answer<T>() where T : ProtocolRes => Res as T;

    /// <summary>Counts another retry, and returns the number of retries so far.</summary>
    public byte IncreaseRetry() => ++Req.Retry;
}
