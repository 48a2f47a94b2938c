using MessagePack;
using MessagePack.Formatters;
using Swingvale;

namespace G.MessagePack;

/// <summary>Serves the forms in which a table's rows lie in a file: one by one, as a list, or by id in the file's order.</summary>
public sealed class TableResolver<TRow> : IFormatterResolver where TRow : class
{
    public static readonly TableResolver<TRow> Instance = new();

    readonly object[] formatters =
    [
        SwingvaleResolver.Instance.GetFormatterWithVerify<TRow>(),
        new ListFormatter<TRow>(),
        new OrderedDictionaryFormatter<int, TRow>(),
    ];

    TableResolver()
    {
    }

    public IMessagePackFormatter<T>? GetFormatter<T>() => formatters.OfType<IMessagePackFormatter<T>>().FirstOrDefault();
}
