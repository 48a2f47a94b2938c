using MessagePack;
using Swingvale;

namespace SwingvaleGame;

/// <summary>Base of every request to the lobby.</summary>
public abstract class Protocol(ProtocolId id) : Message<ProtocolId>(id);

/// <summary>A request that knows which answer belongs to it.</summary>
public interface IAsk<TAnswer> where TAnswer : ProtocolRes;

/// <summary>A request that changes what the player has. Without an answer nobody can know whether it did.</summary>
public interface IChange;

/// <summary>A request that changes what the player has, and knows which answer belongs to it.</summary>
public interface IChange<TAnswer> : IAsk<TAnswer>, IChange where TAnswer : ProtocolRes;

/// <summary>Base of every answer of the lobby.</summary>
public abstract class ProtocolRes(ProtocolId id) : Message<ProtocolId>(id)
{
    /// <summary>OK, or why the request failed.</summary>
    [Key(1)] public Result Result { get; set; }
}

/// <summary>Stands in for any answer when the lobby couldn't handle the request.</summary>
[MessagePackObject]
public class ErrorRes() : ProtocolRes(ProtocolId.Error);

/// <summary>
/// The envelope in which a request travels. <see cref="Suid"/> and <see cref="Ticks"/> name the request over all its sendings,
/// so that the lobby grants nothing twice.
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

    /// <summary>The player's id at the server; 0 before the first login.</summary>
    [Key(0)] public long Suid { get; set; }

    [Key(1)] public long Ticks { get; set; }

    /// <summary>How often this envelope has been sent again.</summary>
    [Key(2)] public byte Retry { get; set; }

    [Key(3), MessagePackFormatter(typeof(MessageFormatter<Protocol>))] public Protocol? Protocol { get; set; }

    /// <summary>The clock moved up by a byte, with a running number in the free place: unique within a clock tick too.</summary>
    public static long MakeUniqueTicks(long clockTicks, byte sequence) => ((clockTicks << 8) | sequence) & long.MaxValue;
}
