using System.Globalization;

namespace G.Util;

/// <summary>Converts lists to text and back, changes the case of names, and extends titles to lines like "Title ---".</summary>
public static class StringEx
{
    static readonly string[] abbreviations = ["ID", "SN", "NO", "LV", "MIN", "MAX", "HP", "MP", "BGM", "EXP", "NAME"];

    public static string LineSingle(int length, string? title) => LineText('-', length, title);

    public static string LineDouble(int length, string? title) => LineText('=', length, title);

    /// <summary>Extends a title to a line of the given length, such as "Title ----". Longer titles aren't changed.</summary>
    public static string LineText(char ch, int length, string? title) =>
        string.IsNullOrEmpty(title) ? new string(ch, length)
        : title.Length + 1 >= length ? title
        : $"{title} {new string(ch, length - title.Length - 1)}";

    public static string ToStringWithSeparator<T>(char separator, IEnumerable<T>? values) =>
        values is null ? "" : string.Join(separator, values);

    public static string ToStringWithComma<T>(IEnumerable<T>? values) => ToStringWithSeparator(',', values);

    public static string ToStringWithDot<T>(IEnumerable<T>? values) => ToStringWithSeparator('.', values);

    /// <summary>Parses the values between the separators. Blank parts result in the default value.</summary>
    public static List<T> FromStringWithSeparator<T>(char separator, string text, T defaultValue) =>
        [.. text.Split(separator).Select(part => string.IsNullOrWhiteSpace(part)
            ? defaultValue
            : (T)Convert.ChangeType(part, typeof(T), CultureInfo.CurrentCulture))];

    public static List<T> FromStringWithComma<T>(string text, T defaultValue) => FromStringWithSeparator(',', text, defaultValue);

    public static List<T> FromStringWithDot<T>(string text, T defaultValue) => FromStringWithSeparator('.', text, defaultValue);

    public static string ToCamelString(string text) => ToCamelPascalString(text, isPascal: false);

    public static string ToPascalString(string text) => ToCamelPascalString(text, isPascal: true);

    /// <summary>Converts a name such as "USER_ID" to "userId" or "UserId".</summary>
    public static string ToCamelPascalString(string text, bool isPascal) => string.Concat(SplitToCamelPascal(ArrangeCase(text))
        .Select((word, i) => i == 0 && !isPascal ? word.ToLowerInvariant() : ToUpperFirstCharacter(word.ToLowerInvariant())));

    /// <summary>Changes common abbreviations such as "ID" to "Id", so that "IDText" can be split into two words.</summary>
    public static string ArrangeCase(string text) =>
        abbreviations.Aggregate(text, (result, word) => result.Replace(word, ToUpperFirstCharacter(word.ToLowerInvariant())));

    /// <summary>Splits a name into words and numbers, at separators and where lower case changes to upper case.</summary>
    public static string[] SplitToCamelPascal(string text) => text == ""
        ? [""]
        : [.. text.Split('_', '-', ' ', '\t').SelectMany(SplitWords).Where(word => !string.IsNullOrWhiteSpace(word))];

    public static string ToUpperFirstCharacter(string text) => text == "" ? text : char.ToUpperInvariant(text[0]) + text[1..];

    public static string ToLowerFirstCharacter(string text) => text == "" ? text : char.ToLowerInvariant(text[0]) + text[1..];

    static IEnumerable<string> SplitWords(string text)
    {
        var start = 0;
        for (var i = 1; i < text.Length; i++)
        {
            var (before, now) = (KindOf(text[i - 1]), KindOf(text[i]));
            if (before != now && (before, now) != (Kind.Upper, Kind.Lower))
            {
                yield return text[start..i];
                start = i;
            }
        }
        yield return text[start..];
    }

    static Kind KindOf(char c) => char.IsUpper(c) ? Kind.Upper : char.IsLower(c) ? Kind.Lower : Kind.Other;

    enum Kind { Upper, Lower, Other }
}
