/*
 * Scans the protocol's assembly once to build a table from interfaces to functions that create
 * messages, and then answers Has and New from that table, which isn't changed after the
 * constructor.
 */
namespace Swingvale;

/// <summary>Makes the messages of one match protocol by what they say.</summary>
public sealed class Vocabulary
{
    readonly Dictionary<Type, Func<IMessage>> makers = [];

    Vocabulary(Type protocol)
    {
        foreach (var type in protocol.Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsSubclassOf(protocol)))
        {
            if (Array.Find(type.GetInterfaces(), saying => saying.Name == $"I{type.Name}") is { } known)
                makers.Add(known, () => (IMessage)Activator.CreateInstance(type)!);
        }
    }

    public static Vocabulary Of<TProtocol>() where TProtocol : IMessage => Known<TProtocol>.Words;

    /// <summary>Not every protocol says everything.</summary>
    public bool Has<T>() => makers.ContainsKey(typeof(T));

    public T New<T>() where T : class => makers.TryGetValue(typeof(T), out var make)
        ? (T)make()
        : throw new NotSupportedException($"This protocol has no message for {typeof(T).Name}.");

    static class Known<TProtocol>
    {
        /// <summary>
        /// The runtime creates this once for each TProtocol, on first use, so the assembly isn't
        /// scanned again.
        /// </summary>
        public static readonly Vocabulary Words = new(typeof(TProtocol));
    }
}
