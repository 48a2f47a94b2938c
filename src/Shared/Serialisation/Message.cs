using MessagePack;

namespace Swingvale;

/// <summary>A message of any protocol.</summary>
public interface IMessage
{
    int Id { get; }
}

/// <summary>The base class for messages. Each subclass passes its ID to the constructor.</summary>
public abstract class Message<TId> : IMessage where TId : struct, Enum
{
    protected Message(TId id) => ProtocolId = id;

    /// <summary>The message's ID, or 0 if the message was read from an empty body.</summary>
    [Key(0)] public TId ProtocolId { get; init; }

    int IMessage.Id => Convert.ToInt32(ProtocolId);
}
