using MessagePack;
using MessagePack.Formatters;

namespace Swingvale;

/// <summary>
/// Writes a message of any class below <typeparamref name="TBase"/> as [id, body] and reads it back.
/// The classes are found by the ids that their constructors set: none can be forgotten, and a doubled id fails at start.
/// </summary>
public sealed class MessageFormatter<TBase> : IMessagePackFormatter<TBase?> where TBase : class, IMessage
{
    public static readonly MessageFormatter<TBase> Instance = new();

    readonly Dictionary<int, Body> byId = [];
    readonly Dictionary<Type, (int Id, Body Body)> byType = [];

    MessageFormatter()
    {
        foreach (var type in typeof(TBase).Assembly.GetTypes())
        {
            if (type.IsAbstract || !type.IsSubclassOf(typeof(TBase)))
            {
                continue;
            }
            var id = ((IMessage)Activator.CreateInstance(type)!).Id;
            var body = (Body)Activator.CreateInstance(typeof(Body<>).MakeGenericType(typeof(TBase), type))!;
            if (!byId.TryAdd(id, body))
            {
                throw new InvalidOperationException($"{type} and another {typeof(TBase)} both have id {id}: give it its own.");
            }
            byType.Add(type, (id, body));
        }
    }

    /// <summary>Every message class with its id.</summary>
    public IEnumerable<(Type Type, int Id)> Classes => byType.Select(entry => (entry.Key, entry.Value.Id));

    public void Serialize(ref MessagePackWriter writer, TBase? value, MessagePackSerializerOptions options)
    {
        if (value is null || !byType.TryGetValue(value.GetType(), out var entry))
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
        {
            return null;
        }
        if (reader.ReadArrayHeader() != 2)
        {
            throw new MessagePackSerializationException($"Invalid Union data was detected. Type:global::{typeof(TBase)}");
        }
        options.Security.DepthStep(ref reader);
        TBase? message = null;
        if (byId.TryGetValue(reader.ReadInt32(), out var body))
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
