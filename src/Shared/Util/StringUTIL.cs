using System.Globalization;
using System.Numerics;

/// <summary>Formats texts and prices for display, and parses vectors.</summary>
public static class StringUTIL
{
    /// <summary>Inserts values into a text. Texts with invalid placeholders are returned unchanged.</summary>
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

    public static string Append(string? str, string? add) => str + add;

    /// <summary>Parses a vector in the format "x,y".</summary>
    public static Vector2 StrToVec2(string? str) => string.IsNullOrEmpty(str) ? default : new Vector2(Numbers(str, 2));

    /// <summary>Parses a vector in the format "x,y,z".</summary>
    public static Vector3 StrToVec3(string? str) => string.IsNullOrEmpty(str) ? default : new Vector3(Numbers(str, 3));

    /// <summary>Formats a price for a culture. Without a culture, it is rounded and has no currency symbol.</summary>
    public static string ValueToPrice(double value, string? cultureCode) => value.ToString("C", string.IsNullOrEmpty(cultureCode)
        ? new NumberFormatInfo { CurrencySymbol = "", CurrencyDecimalDigits = 0 }
        : new CultureInfo(cultureCode, useUserOverride: false).NumberFormat);

    public static string ValueToPrice(string value, string? cultureCode) =>
        double.TryParse(value, CultureInfo.InvariantCulture, out var number) ? ValueToPrice(number, cultureCode) : value;

    /// <summary>Returns the symbol for a three-letter currency code, or an empty string if the code is unknown.</summary>
    public static string GetCurrencySymbol(string code) =>
        CultureInfo.GetCultures(CultureTypes.SpecificCultures)
            .FirstOrDefault(culture => new RegionInfo(culture.Name).ISOCurrencySymbol == code)?.NumberFormat.CurrencySymbol ?? "";

    // The numbers always use a decimal point, regardless of the system's culture.
    static float[] Numbers(string str, int count) =>
        [.. str.Split(',').Take(count).Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
}
