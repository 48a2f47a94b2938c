namespace Swingvale;

/// <summary>Creates the messages of a match protocol. Callers name the interface of a message instead of its class.</summary>
public sealed class MessageFactory
{
    readonly Dictionary<Type, Func<IMessage>> factories = [];

    MessageFactory(Type protocol)
    {
        var messages = protocol.Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsSubclassOf(protocol))
            .SelectMany(static type => type.GetInterfaces(), static (type, contract) => (type, contract))
            .ToLookup(static pair => pair.contract, static pair => pair.type);

        // Interfaces that several messages implement, such as IPlayerMessage, don't identify a message.
        foreach (var implementations in messages.Where(static types => types.Count() == 1))
        {
            var type = implementations.First();
            factories.Add(implementations.Key, () => (IMessage)Activator.CreateInstance(type)!);
        }
    }

    public static MessageFactory Of<TProtocol>() where TProtocol : IMessage => Cache<TProtocol>.Factory;

    /// <summary>Returns whether the protocol has a message for the interface <typeparamref name="T"/>.</summary>
    public bool Has<T>() => factories.ContainsKey(typeof(T));

    public T Create<T>() where T : class => factories.TryGetValue(typeof(T), out var create)
        ? (T)create()
        : throw new NotSupportedException($"This protocol has no message for {typeof(T).Name}.");

    static class Cache<TProtocol>
    {
        public static readonly MessageFactory Factory = new(typeof(TProtocol));
    }
}
