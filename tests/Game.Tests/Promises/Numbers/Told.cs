using System.Text.RegularExpressions;

/// <summary>A number as the servers know it, to be found again in what a page says.</summary>
readonly partial record struct Told(string Words, Func<string, bool> IsIn)
{
    public static readonly Told Nothing = new("nothing", static text => !HasNumber(text));

    public static implicit operator Told(long number) => Of(number);

    /// <summary>A name: whoever reads the row finds the thing by it.</summary>
    public static implicit operator Told(string? name) => new($"\"{name}\"", text => text == name);

    /// <summary>A countdown, to the smallest unit that stands there.</summary>
    public static implicit operator Told(TimeSpan left) => new($"{left:d\\.hh\\:mm\\:ss} left", text =>
    {
        if (!HasNumber(text))
            return true;
        var parts = Part().Matches(text).Select(static part => (int.Parse(part.Groups[1].Value), UnitOf(part.Groups[2].Value)));
        var (shown, unit) = parts.Aggregate(
            (TimeSpan.Zero, TimeSpan.Zero), static (sum, part) => (sum.Item1 + (part.Item1 * part.Item2), part.Item2));
        return unit > TimeSpan.Zero && (shown - left).Duration() <= unit + TimeSpan.FromSeconds(5);
    });

    /// <summary>Several in one text, such as "3/20".</summary>
    public static Told Of(params long[] numbers) => new(
        string.Join(" and ", numbers.Select(static number => $"{number:n0}")),
        text => !HasNumber(text) || WindowWords.NumbersIn(text).SequenceEqual(numbers.Select(Math.Abs)));

    /// <summary>For labels that nothing tells apart.</summary>
    public static Told AnyOf(params int[] numbers) => new(
        string.Join(" or ", numbers), text => WindowWords.NumbersIn(text) is [var number] && numbers.Contains((int)number));

    public static Told Dollars(decimal price) => Of((long)price, (long)(price * 100) % 100);

    /// <summary>Words may stand in a number's place: "Open" where a clock has run, "-" for none.</summary>
    static bool HasNumber(string text) => text.Any(char.IsAsciiDigit);

    static TimeSpan UnitOf(string unit) => unit switch
    {
        "d" => TimeSpan.FromDays(1),
        "h" => TimeSpan.FromHours(1),
        "m" => TimeSpan.FromMinutes(1),
        _ => TimeSpan.FromSeconds(1),
    };

    [GeneratedRegex("([0-9]+)([dhms])")]
    private static partial Regex Part();
}
