using System.Globalization;

namespace Engine;

/// <summary>Stores the player's settings. Callers pass a fallback for values that are missing or have another type.</summary>
public interface IPreferenceStore
{
    bool Has(string key);
    int GetInt(string key, int fallback = 0);
    long GetLong(string key, long fallback = 0);
    float GetFloat(string key, float fallback = 0);
    bool GetBool(string key, bool fallback = false);
    DateTime GetDateTime(string key, DateTime fallback = default);
    string GetText(string key, string fallback = "");
    void Set(string key, int value);
    void Set(string key, long value);
    void Set(string key, float value);
    void Set(string key, bool value);
    void Set(string key, DateTime value);
    void Set(string key, string value);
    void Delete(string key);
    void Flush();
}

/// <summary>Keeps preferences in memory. Values of type long, bool and DateTime are stored as text.</summary>
public class InMemoryPreferences : IPreferenceStore
{
    readonly SortedDictionary<string, object> values = new(StringComparer.Ordinal);

    public bool Has(string key) => values.ContainsKey(key);
    public int GetInt(string key, int fallback = 0) => values.GetValueOrDefault(key) is int value ? value : fallback;
    public float GetFloat(string key, float fallback = 0) => values.GetValueOrDefault(key) is float value ? value : fallback;
    public bool GetBool(string key, bool fallback = false) => bool.TryParse(GetText(key), out var value) ? value : fallback;
    public string GetText(string key, string fallback = "") => values.GetValueOrDefault(key) is string value ? value : fallback;

    public long GetLong(string key, long fallback = 0) =>
        long.TryParse(GetText(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public DateTime GetDateTime(string key, DateTime fallback = default) =>
        DateTime.TryParse(GetText(key), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var value)
            ? value
            : fallback;

    public void Set(string key, int value) => Store(key, value);
    public void Set(string key, long value) => Store(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Store(key, value);
    public void Set(string key, bool value) => Store(key, value.ToString());
    public void Set(string key, DateTime value) => Store(key, value.ToString("O", CultureInfo.InvariantCulture));
    public void Set(string key, string value) => Store(key, value);

    public void Delete(string key)
    {
        if (values.Remove(key))
            Changed();
    }

    public virtual void Flush() { }

    protected virtual void Changed() { }

    /// <summary>Returns a line for each preference: type, key and value, separated by tabs. Keys and texts are escaped.</summary>
    protected IEnumerable<string> Lines() => values.Select(static entry => entry.Value switch
    {
        int number => $"i\t{Escape(entry.Key)}\t{number.ToString(CultureInfo.InvariantCulture)}",
        float number => $"f\t{Escape(entry.Key)}\t{number.ToString("R", CultureInfo.InvariantCulture)}",
        var text => $"t\t{Escape(entry.Key)}\t{Escape((string)text)}",
    });

    protected void Read(string line)
    {
        var parts = line.Split('\t');
        if (parts.Length != 3)
            throw new FormatException($"The line \"{line}\" is not a valid setting.");
        values[Unescape(parts[1])] = parts[0] switch
        {
            "i" => int.Parse(parts[2], CultureInfo.InvariantCulture),
            "f" => float.Parse(parts[2], CultureInfo.InvariantCulture),
            _ => Unescape(parts[2]),
        };
    }

    void Store(string key, object value)
    {
        if (value.Equals(values.GetValueOrDefault(key)))
            return;
        values[key] = value;
        Changed();
    }

    static string Escape(string text) => Uri.EscapeDataString(text);
    static string Unescape(string text) => Uri.UnescapeDataString(text);
}
