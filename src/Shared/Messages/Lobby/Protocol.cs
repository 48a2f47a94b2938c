using MessagePack;
using Swingvale;

namespace SwingvaleGame;

/// <summary>The base class for requests to the lobby.</summary>
public abstract class Protocol(ProtocolId id) : Message<ProtocolId>(id);

/// <summary>A request with a certain type of response.</summary>
public interface IRequest<TAnswer> where TAnswer : ProtocolRes;

/// <summary>A request that changes the player's account. If there is no response, the account may still have changed.</summary>
public interface IAccountChangeRequest;

/// <summary>A request that changes the player's account, with a certain type of response.</summary>
public interface IAccountChangeRequest<TAnswer> : IRequest<TAnswer>, IAccountChangeRequest where TAnswer : ProtocolRes;

/// <summary>The base class for responses from the lobby.</summary>
public abstract class ProtocolRes(ProtocolId id) : Message<ProtocolId>(id)
{
    /// <summary>OK, or the reason why the request failed.</summary>
    [Key(1)] public Result Result { get; set; }
}

/// <summary>A response that only contains the reason why a request has failed.</summary>
[MessagePackObject]
public class ErrorRes() : ProtocolRes(ProtocolId.Error);

/// <summary>
/// Contains a request. <see cref="Suid"/> and <see cref="Ticks"/> identify the request and stay the same when it is repeated, so
/// that the lobby makes its changes only once.
/// </summary>
[MessagePackObject]
public class ProtocolReq
{
    static int sequence = -1;

    [SerializationConstructor]
    public ProtocolReq()
    {
    }

    public ProtocolReq(long suid, Protocol protocol)
    {
        Suid = suid;
        Protocol = protocol;
        Ticks = MakeUniqueTicks(DateTime.Now.Ticks, (byte)Interlocked.Increment(ref sequence));
    }

    /// <summary>The player's ID on the server, or 0 before the first login.</summary>
    [Key(0)] public long Suid { get; set; }

    [Key(1)] public long Ticks { get; set; }

    /// <summary>The number of times that the request has been repeated.</summary>
    [Key(2)] public byte Retry { get; set; }

    [Key(3), MessagePackFormatter(typeof(BinaryMessageFormatter<Protocol>))] public Protocol? Protocol { get; set; }

    /// <summary>Combines the time with a sequence number, so that the result is unique even within a clock tick.</summary>
    public static long MakeUniqueTicks(long clockTicks, byte sequence) => ((clockTicks << 8) | sequence) & long.MaxValue;
}
