using MessagePack;

namespace Swingvale;

/// <summary>What every protocol's messages have in common: the id under which they travel.</summary>
public interface IMessage
{
    int Id { get; }
}

/// <summary>
/// Base of a protocol's messages. Each class passes its own id, and <see cref="MessageFormatter{TBase}"/> finds it by that.
/// </summary>
public abstract class Message<TId> : IMessage where TId : struct, Enum
{
    protected Message(TId id) => ProtocolId = id;

    /// <summary>An init property, so that a body without elements reads as id 0 and not as the constructor's id.</summary>
    [Key(0)] public TId ProtocolId { get; init; }

    int IMessage.Id => Convert.ToInt32(ProtocolId);
}
