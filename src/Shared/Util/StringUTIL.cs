using System.Globalization;
using System.Numerics;

/// <summary>The texts of screens: values put into a text from the tables, prices, and vectors read from texts.</summary>
public static class StringUTIL
{
    /// <summary>Without values the text stays as it is, braces and all; so does a text whose braces are wrong.</summary>
    public static string Format(string format, params object?[]? values)
    {
        if (values is null or { Length: 0 })
            return format;
        try
        {
            return string.Format(format, values);
        }
        catch (FormatException)
        {
            return format;
        }
    }

    // Nothing in the game needs the following yet.

    public static string Append(string? str, string? add) => str + add;

    /// <summary>"x,y"</summary>
    public static Vector2 StrToVec2(string? str) => string.IsNullOrEmpty(str) ? default : new Vector2(Numbers(str, 2));

    /// <summary>"x,y,z"</summary>
    public static Vector3 StrToVec3(string? str) => string.IsNullOrEmpty(str) ? default : new Vector3(Numbers(str, 3));

    /// <summary>A price as a country writes it; without a country a whole number without a currency.</summary>
    public static string ValueToPrice(double value, string? cultureCode) => value.ToString("C", string.IsNullOrEmpty(cultureCode)
        ? new NumberFormatInfo { CurrencySymbol = "", CurrencyDecimalDigits = 0 }
        : new CultureInfo(cultureCode, useUserOverride: false).NumberFormat);

    public static string ValueToPrice(string value, string? cultureCode) =>
        double.TryParse(value, CultureInfo.InvariantCulture, out var number) ? ValueToPrice(number, cultureCode) : value;

    /// <summary>The sign of a currency given by its three letters; empty for an unknown one.</summary>
    public static string GetCurrencySymbol(string code) =>
        CultureInfo.GetCultures(CultureTypes.SpecificCultures)
            .FirstOrDefault(culture => new RegionInfo(culture.Name).ISOCurrencySymbol == code)?.NumberFormat.CurrencySymbol ?? "";

    // These texts come from files, not from players: their numbers have a point whatever the player's country.
    static float[] Numbers(string str, int count) =>
        [.. str.Split(',').Take(count).Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
}
