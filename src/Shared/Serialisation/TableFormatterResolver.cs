using MessagePack;
using MessagePack.Formatters;
using Swingvale;

namespace G.MessagePack;

/// <summary>Provides the formatters for a table's rows: one row, a list, or a dictionary in the order of the file.</summary>
public sealed class TableFormatterResolver<TRow> : IFormatterResolver where TRow : class
{
    public static readonly TableFormatterResolver<TRow> Instance = new();

    TableFormatterResolver()
    {
    }

    public IMessagePackFormatter<T>? GetFormatter<T>() => (IMessagePackFormatter<T>?)Formatter(typeof(T));

    /// <summary>Creates only the requested formatter, because each new generic type makes the start of the game slower.</summary>
    static object? Formatter(Type type) =>
        type == typeof(List<TRow>) ? new ListFormatter<TRow>()
        : type == typeof(OrderedDictionary<int, TRow>) ? new TableRowDictionaryFormatter<TRow>()
        : type == typeof(TRow) ? SwingvaleResolver.Instance.GetFormatterWithVerify<TRow>()
        : null;
}

/// <summary>Reads a dictionary of rows in the order of the file. Throws an exception if an ID occurs twice.</summary>
sealed class TableRowDictionaryFormatter<TRow> : DictionaryFormatterBase<int, TRow, OrderedDictionary<int, TRow>>
{
    protected override OrderedDictionary<int, TRow> Create(int count, MessagePackSerializerOptions options) => new(count);

    protected override void Add(
        OrderedDictionary<int, TRow> collection, int index, int key, TRow value, MessagePackSerializerOptions options) =>
        collection.Add(key, value);
}
