using MessagePack;
using MessagePack.Formatters;

namespace Swingvale;

/// <summary>
/// Writes a message of any class below <typeparamref name="TBase"/> as [id, body] and reads it back. The classes are found
/// by the ids that their constructors set: none can be forgotten, and a doubled id fails at the first message.
/// </summary>
public sealed class MessageFormatter<TBase> : IMessagePackFormatter<TBase?> where TBase : class, IMessage
{
    public static readonly MessageFormatter<TBase> Instance = new();

    MessageFormatter()
    {
    }

    /// <summary>False for a message whose body names another one: who reads the id would take it for something else.</summary>
    public static bool IsItself(TBase message) => Known.ByType[message.GetType()].Id == message.Id;

    public void Serialize(ref MessagePackWriter writer, TBase? value, MessagePackSerializerOptions options)
    {
        if (value is null || !Known.ByType.TryGetValue(value.GetType(), out var entry))
        {
            writer.WriteNil();
            return;
        }
        writer.WriteArrayHeader(2);
        writer.Write(entry.Id);
        entry.Body.Serialize(ref writer, value, options);
    }

    /// <summary>Null for nil and for an id that no class has: the other side may know newer messages.</summary>
    public TBase? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil())
            return null;
        if (reader.ReadArrayHeader() != 2)
            throw new MessagePackSerializationException($"Invalid Union data was detected. Type:global::{typeof(TBase)}");
        options.Security.DepthStep(ref reader);
        TBase? message = null;
        if (Known.ById.TryGetValue(reader.ReadInt32(), out var body))
        {
            message = body.Deserialize(ref reader, options);
        }
        else
        {
            reader.Skip();
        }
        reader.Depth--;
        return message;
    }

    /// <summary>Filled when the first message of the family comes by: many players never meet all of them.</summary>
    static class Known
    {
        public static readonly Dictionary<int, Body> ById = [];
        public static readonly Dictionary<Type, (int Id, Body Body)> ByType = [];

        static Known()
        {
            foreach (var type in typeof(TBase).Assembly.GetTypes())
            {
                if (type.IsAbstract || !type.IsSubclassOf(typeof(TBase)))
                    continue;
                var id = ((IMessage)Activator.CreateInstance(type)!).Id;
                var body = (Body)Activator.CreateInstance(typeof(Body<>).MakeGenericType(typeof(TBase), type))!;
                if (!ById.TryAdd(id, body))
                    throw new InvalidOperationException($"{type} has the id of another message, {id}: give it its own.");
                ByType.Add(type, (id, body));
            }
        }
    }

    abstract class Body
    {
        public abstract void Serialize(ref MessagePackWriter writer, TBase value, MessagePackSerializerOptions options);
        public abstract TBase? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options);
    }

    sealed class Body<T> : Body where T : class, TBase
    {
        public override void Serialize(ref MessagePackWriter writer, TBase value, MessagePackSerializerOptions options) =>
            options.Resolver.GetFormatterWithVerify<T>().Serialize(ref writer, (T)value, options);

        public override TBase? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options) =>
            options.Resolver.GetFormatterWithVerify<T>().Deserialize(ref reader, options);
    }
}
