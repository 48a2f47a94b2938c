/*
 * Writes and reads messages of one protocol, choosing the concrete class by a numeric ID. On first
 * use, Known scans the assembly of TBase and fills two tables, one by ID for reading and one by
 * class for writing. Both lead to a Body that passes the work to the MessagePack formatter of the
 * concrete class.
 */
using MessagePack;
using MessagePack.Formatters;

namespace Swingvale;

/// <summary>Serializes all subclasses of <typeparamref name="TBase"/> as [ID, body].</summary>
public sealed class BinaryMessageFormatter<TBase> : IMessagePackFormatter<TBase?> where TBase : class, IMessage
{
    public static readonly BinaryMessageFormatter<TBase> Instance = new();

    BinaryMessageFormatter()
    {
    }

    /// <summary>Returns whether the ID in a message's body matches its class. In a damaged message, it can differ.</summary>
    public static bool HasValidId(TBase message) => Known.ByType[message.GetType()].Id == message.Id;

    public void Serialize(ref MessagePackWriter writer, TBase? value, MessagePackSerializerOptions options)
    {
        // The lookup uses the runtime class, not the declared one. A class missing from the table
        // is written as nil, so the receiver gets null instead of an error.
        if (value is null || !Known.ByType.TryGetValue(value.GetType(), out var entry))
        {
            writer.WriteNil();
            return;
        }
        writer.WriteArrayHeader(2);
        writer.Write(entry.Id);
        entry.Body.Serialize(ref writer, value, options);
    }

    /// <summary>Reads a message. Returns null for nil and for unknown IDs, which a newer version of the game can send.</summary>
    public TBase? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil())
            return null;
        if (reader.ReadArrayHeader() != 2)
            throw new MessagePackSerializationException($"Invalid Union data was detected. Type:global::{typeof(TBase)}");
        // Counts one more level of nesting and throws if the limit is exceeded. The decrement
        // below has to balance it.
        options.Security.DepthStep(ref reader);
        TBase? message = null;
        if (Known.ById.TryGetValue(reader.ReadInt32(), out var body))
        {
            message = body.Deserialize(ref reader, options);
        }
        else
        {
            // The body still has to be consumed, or the next read would start in the middle of
            // this message.
            reader.Skip();
        }
        reader.Depth--;
        return message;
    }

    /// <summary>The message classes of the protocol, collected when it is used for the first time.</summary>
    static class Known
    {
        public static readonly Dictionary<int, Body> ById = [];
        public static readonly Dictionary<Type, (int Id, Body Body)> ByType = [];

        /// <summary>
        /// An exception here surfaces as a TypeInitializationException, and later uses of the
        /// tables fail as well.
        /// </summary>
        static Known()
        {
            foreach (var type in typeof(TBase).Assembly.GetTypes())
            {
                if (type.IsAbstract || !type.IsSubclassOf(typeof(TBase)))
                    continue;
                // The ID comes from a new instance, so each concrete message needs a public
                // parameterless constructor that sets it.
                var id = ((IMessage)Activator.CreateInstance(type)!).Id;
                // Body<> is nested in a generic class and so takes two type arguments, TBase
                // first.
                var body = (Body)Activator.CreateInstance(typeof(Body<>).MakeGenericType(typeof(TBase), type))!;
                if (!ById.TryAdd(id, body))
                    throw new InvalidOperationException($"{type} has the same ID as another message, {id}. Change one.");
                ByType.Add(type, (id, body));
            }
        }
    }

    /// <summary>
    /// Gives the bodies of different message classes a common type, so that one dictionary can hold
    /// them.
    /// </summary>
    abstract class Body
    {
        public abstract void Serialize(ref MessagePackWriter writer, TBase value, MessagePackSerializerOptions options);
        public abstract TBase? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options);
    }

    sealed class Body<T> : Body where T : class, TBase
    {
        /// <summary>
        /// The cast succeeds because Serialize finds the entry by the value's exact class.
        /// </summary>
        public override void Serialize(ref MessagePackWriter writer, TBase value, MessagePackSerializerOptions options) =>
            options.Resolver.GetFormatterWithVerify<T>().Serialize(ref writer, (T)value, options);

        public override TBase? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options) =>
            options.Resolver.GetFormatterWithVerify<T>().Deserialize(ref reader, options);
    }
}
