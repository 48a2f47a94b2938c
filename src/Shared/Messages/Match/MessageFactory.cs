namespace Swingvale;

/// <summary>Creates the messages of a match protocol by their interface, such as <see cref="IAliveQ"/>.</summary>
public sealed class MessageFactory
{
    readonly Dictionary<Type, Func<IMessage>> makers = [];

    MessageFactory(Type protocol)
    {
        foreach (var type in protocol.Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsSubclassOf(protocol)))
        {
            if (Array.Find(type.GetInterfaces(), saying => saying.Name == $"I{type.Name}") is { } known)
                makers.Add(known, () => (IMessage)Activator.CreateInstance(type)!);
        }
    }

    public static MessageFactory Of<TProtocol>() where TProtocol : IMessage => Known<TProtocol>.Words;

    /// <summary>Returns whether the protocol has a message that implements the interface.</summary>
    public bool Has<T>() => makers.ContainsKey(typeof(T));

    public T Create<T>() where T : class => makers.TryGetValue(typeof(T), out var make)
        ? (T)make()
        : throw new NotSupportedException($"This protocol has no message for {typeof(T).Name}.");

    static class Known<TProtocol>
    {
        public static readonly MessageFactory Words = new(typeof(TProtocol));
    }
}
