using SwingvaleGame;

namespace Tamrik;

/// <summary>A request to the lobby, with its response.</summary>
public sealed class ReqAndRes(long suid, Protocol message)
{
    public MessageEncryption Encrypted { get; } = LobbyMessageCodec.GetLevel(message.ProtocolId);

    public ProtocolReq Req { get; } = new(suid, message);

    /// <summary>The response, or null until it has arrived.</summary>
    public ProtocolRes? Res { get; internal set; }

    /// <summary>Returns the response, or null if it is of another type than expected.</summary>
    public T? Answer<T>() where T : ProtocolRes => Res as T;

    /// <returns>The number of times that the request has been sent again.</returns>
    public byte IncreaseRetry() => ++Req.Retry;
}
