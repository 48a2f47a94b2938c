using MessagePack;
using MessagePack.Formatters;
using Swingvale;

namespace G.MessagePack;

/// <summary>
/// Serves the forms in which a table's rows lie in a file: one by one, as a list, or by id in the file's order.
/// </summary>
public sealed class TableResolver<TRow> : IFormatterResolver where TRow : class
{
    public static readonly TableResolver<TRow> Instance = new();

    TableResolver()
    {
    }

    public IMessagePackFormatter<T>? GetFormatter<T>() => (IMessagePackFormatter<T>?)Formatter(typeof(T));

    /// <summary>Makes only what is asked for, since new types cost time at start-up.</summary>
    static object? Formatter(Type form) =>
        form == typeof(List<TRow>) ? new ListFormatter<TRow>()
        : form == typeof(OrderedDictionary<int, TRow>) ? new RowsById<TRow>()
        : form == typeof(TRow) ? SwingvaleResolver.Instance.GetFormatterWithVerify<TRow>()
        : null;
}

/// <summary>Keeps the file's order and refuses an id that stands twice.</summary>
sealed class RowsById<TRow> : DictionaryFormatterBase<int, TRow, OrderedDictionary<int, TRow>>
{
    protected override OrderedDictionary<int, TRow> Create(int count, MessagePackSerializerOptions options) => new(count);

    protected override void Add(
        OrderedDictionary<int, TRow> collection, int index, int key, TRow value, MessagePackSerializerOptions options) =>
        collection.Add(key, value);
}
