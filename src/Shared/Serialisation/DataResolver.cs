using MessagePack;
using MessagePack.Formatters;
using MessagePack.Resolvers;
using Swingvale;

namespace G.MessagePack;

/// <summary>
/// Provides the formatters for table files. The resolver that was added last has priority. The formatter of a type is cached
/// permanently.
/// </summary>
public sealed class DataResolver : IFormatterResolver
{
    public static readonly DataResolver Instance = new();

    static readonly Lock changing = new();
    static IFormatterResolver[] resolvers =
        [
            BuiltinResolver.Instance, SwingvaleResolver.Instance, AttributeFormatterResolver.Instance,
            PrimitiveObjectResolver.Instance,
        ];

    DataResolver()
    {
    }

    /// <summary>Adds a resolver with the highest priority, unless it is already there.</summary>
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

    /// <summary>Returns the formatter for a type, or null if no resolver supports the type.</summary>
    public IMessagePackFormatter<T>? GetFormatter<T>() => Slot<T>.Formatter ??=
        resolvers.Select(resolver => resolver.GetFormatter<T>()).FirstOrDefault(formatter => formatter is not null);

    static class Slot<T>
    {
        public static IMessagePackFormatter<T>? Formatter { get; set; }
    }
}
