using MessagePack;
using MessagePack.Formatters;
using MessagePack.Resolvers;
using Swingvale;

namespace G.MessagePack;

/// <summary>
/// Finds the formatters for table files: what was added last answers first, and the formatter of each type is kept for good.
/// </summary>
public sealed class DataResolver : IFormatterResolver
{
    public static readonly DataResolver Instance = new();

    static readonly Lock changing = new();
    static IFormatterResolver[] resolvers =
        [
            BuiltinResolver.Instance, SwingvaleResolver.Instance, AttributeFormatterResolver.Instance,
            PrimitiveObjectResolver.Instance, // opens files whose rows nobody knows
        ];

    DataResolver()
    {
    }

    /// <summary>
    /// Puts a resolver in front, unless it stands there already: every player in the process makes its own tables.
    /// </summary>
    public static void Add(IFormatterResolver resolver)
    {
        lock (changing)
        {
            if (!resolvers.Contains(resolver))
                resolvers = [resolver, .. resolvers];
        }
    }

    public static void Remove(IFormatterResolver resolver)
    {
        lock (changing)
            resolvers = [.. resolvers.Where(other => other != resolver)];
    }

    /// <returns>Null as long as nobody knows the type.</returns>
    public IMessagePackFormatter<T>? GetFormatter<T>() => Slot<T>.Formatter ??=
        resolvers.Select(resolver => resolver.GetFormatter<T>()).FirstOrDefault(formatter => formatter is not null);

    static class Slot<T>
    {
        public static IMessagePackFormatter<T>? Formatter { get; set; }
    }
}
