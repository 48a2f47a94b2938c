using System.Globalization;
using System.Text;

/// <summary>
/// What players may call themselves, and what a new flag costs. The game points them out before the servers refuse.
/// </summary>
public static class ProfileRules
{
    const int ShortestName = 2, LongestName = 12;

    /// <summary>A letter may carry any number of marks; the servers keep names in little room.</summary>
    const int MostNameBytes = 200;

    const int GemsForAFlag = 300;

    /// <summary>A letter and its mark may come as one sign or as two: names are kept with one.</summary>
    /// <returns>Nothing for what isn't text.</returns>
    public static string Compose(string? name)
    {
        try
        {
            return name?.Normalize() ?? "";
        }
        catch (ArgumentException)
        {
            return "";
        }
    }

    /// <summary>Counted in letters as people see them.</summary>
    public static bool HasNameLength(string name) =>
        new StringInfo(name).LengthInTextElements is >= ShortestName and <= LongestName
            && Encoding.UTF8.GetByteCount(name) <= MostNameBytes;

    /// <summary>No blanks, no signs that aren't letters or that nobody sees, and no mark without a letter.</summary>
    public static bool HasNameLetters(string name) => !BeginsWithMark(name) && !name.Any(letter =>
        char.IsWhiteSpace(letter) || char.IsControl(letter) || char.GetUnicodeCategory(letter) == UnicodeCategory.Format
        || letter is '\u115F' or '\u1160' or '\u3164' or '\uFFA0' or '\u2800' // letters without any ink
        || letter is '\uFFFD' or '\uD83C' or '\uD83D' or (>= '\uE000' and <= '\uF8FF') or (>= '\u2694' and <= '\u2697'));

    static bool BeginsWithMark(string name) => name.Length > 0 && char.GetUnicodeCategory(name[0])
        is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark;

    /// <summary>Gems for another flag: the first is free, and each is dearer than the one before.</summary>
    public static int FlagPrice(int changes) => GemsForAFlag * changes;
}
