using System.Text.RegularExpressions;

/// <summary>An expected number, with a function that finds the number in a displayed text.</summary>
readonly partial record struct LabelTextMatcher(string Description, Func<string, bool> IsIn)
{
    public static readonly LabelTextMatcher Nothing = new("nothing", static text => !HasNumber(text));

    public static implicit operator LabelTextMatcher(long number) => Of(number);

    /// <summary>Expects a name. In lists, the name identifies the row that the numbers belong to.</summary>
    public static implicit operator LabelTextMatcher(string? name) => new($"\"{name}\"", text => text == name);

    /// <summary>Expects a countdown with this remaining time, which may be rounded to the smallest displayed unit.</summary>
    public static implicit operator LabelTextMatcher(TimeSpan left) => new($"{left:d\\.hh\\:mm\\:ss} left", text =>
    {
        if (!HasNumber(text))
            return true;
        var parts = Part().Matches(text).Select(static part => (int.Parse(part.Groups[1].Value), UnitOf(part.Groups[2].Value)));
        var (shown, unit) = parts.Aggregate(
            (TimeSpan.Zero, TimeSpan.Zero), static (sum, part) => (sum.Item1 + (part.Item1 * part.Item2), part.Item2));
        return unit > TimeSpan.Zero && (shown - left).Duration() <= unit + TimeSpan.FromSeconds(5);
    });

    /// <summary>Expects a text with several numbers, such as "3/20".</summary>
    public static LabelTextMatcher Of(params long[] numbers) => new(
        string.Join(" and ", numbers.Select(static number => $"{number:n0}")),
        text => !HasNumber(text) || DisplayedRewardReader.NumbersIn(text).SequenceEqual(numbers.Select(Math.Abs)));

    /// <summary>Expects one of several numbers, for labels that can't be distinguished by their names.</summary>
    public static LabelTextMatcher AnyOf(params int[] numbers) => new(
        string.Join(" or ", numbers), text =>
            DisplayedRewardReader.NumbersIn(text) is [var number] && numbers.Contains((int)number));

    public static LabelTextMatcher ToyMoney(decimal price) => Of((long)price, (long)(price * 100) % 100);

    /// <summary>Returns whether a text contains a digit. Some labels show a word instead of a number, such as "Open".</summary>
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
