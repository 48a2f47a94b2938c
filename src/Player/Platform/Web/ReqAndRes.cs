using SwingvaleGame;

namespace Tamrik;

/// <summary>A request to the lobby and, once it has come, its answer.</summary>
public sealed class ReqAndRes(long suid, Protocol message)
{
    public LobbyLevel Encrypted { get; } = LobbyFrame.LevelOf(message.ProtocolId);

    public ProtocolReq Req { get; } = new(suid, message);

    /// <summary>None until it is there.</summary>
    public ProtocolRes? Res { get; internal set; }

    /// <summary>The answer to a message that this version doesn't know, or to another question, gives none.</summary>
    public T? Answer<T>() where T : ProtocolRes => Res as T;

    /// <returns>How often the request has been sent again.</returns>
    public byte IncreaseRetry() => ++Req.Retry;
}
