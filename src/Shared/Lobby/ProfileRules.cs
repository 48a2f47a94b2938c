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
    public static bool HasNameLetters(string name) => !BeginsWithMark(name) && !name.EnumerateRunes().Any(static letter =>
        Rune.IsWhiteSpace(letter) || Rune.IsControl(letter) || Rune.GetUnicodeCategory(letter) == UnicodeCategory.Format
        || HasNoInk(letter.Value) || IsPicture(letter.Value));

    static bool HasNoInk(int letter) => letter is 0x034F or 0x115F or 0x1160 or 0x17B4 or 0x17B5 or (>= 0x180B and <= 0x180F)
        or 0x2800 or 0x3164 or (>= 0xFE00 and <= 0xFE0F) or 0xFFA0 or >= 0xE0000;

    /// <summary>Or the sign that stands for a letter that got lost.</summary>
    static bool IsPicture(int letter) =>
        letter is (>= 0x2694 and <= 0x2697) or (>= 0xE000 and <= 0xF8FF) or 0xFFFD or (>= 0x1F000 and <= 0x1FAFF);

    static bool BeginsWithMark(string name) => name.Length > 0 && char.GetUnicodeCategory(name[0])
        is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark;

    /// <summary>Gems for another flag: the first is free, and each is dearer than the one before.</summary>
    public static int FlagPrice(int changes) => GemsForAFlag * changes;
}
