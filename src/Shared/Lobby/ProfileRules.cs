using System.Globalization;
using System.Text;

/// <summary>
/// The rules for nicknames and the price of a new flag. The game checks them before it sends a request, and the server checks
/// them again.
/// </summary>
public static class ProfileRules
{
    const int ShortestName = 2, LongestName = 12;

    /// <summary>
    /// Maximum length of a nickname in UTF-8 bytes. A single character can have any number of combining marks, so the number of
    /// characters alone doesn't limit the size.
    /// </summary>
    const int MostNameBytes = 200;

    const int GemsForAFlag = 300;

    /// <summary>Normalizes a nickname, so that characters with combining marks are always stored in the same form.</summary>
    /// <returns>The normalized nickname, or an empty string if it is null or contains invalid characters.</returns>
    public static string NormalizeName(string? name)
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

    /// <summary>Returns whether a nickname has a valid length. A character with its combining marks counts as one.</summary>
    public static bool HasNameLength(string name) =>
        new StringInfo(name).LengthInTextElements is >= ShortestName and <= LongestName
            && Encoding.UTF8.GetByteCount(name) <= MostNameBytes;

    /// <summary>
    /// Returns whether a nickname contains only visible characters. Spaces and emojis aren't allowed, nor is a combining mark at
    /// the start.
    /// </summary>
    public static bool HasNameLetters(string name) => !BeginsWithMark(name) && !name.EnumerateRunes().Any(static letter =>
        Rune.IsWhiteSpace(letter) || Rune.IsControl(letter) || Rune.GetUnicodeCategory(letter) == UnicodeCategory.Format
        || IsInvisible(letter.Value) || IsEmoji(letter.Value));

    static bool IsInvisible(int letter) => letter is 0x034F or 0x115F or 0x1160 or 0x17B4 or 0x17B5 or (>= 0x180B and <= 0x180F)
        or 0x2800 or 0x3164 or (>= 0xFE00 and <= 0xFE0F) or 0xFFA0 or >= 0xE0000;

    /// <summary>
    /// Returns whether a character is an emoji, a private character or the replacement character for invalid text.
    /// </summary>
    static bool IsEmoji(int letter) =>
        letter is (>= 0x2694 and <= 0x2697) or (>= 0xE000 and <= 0xF8FF) or 0xFFFD or (>= 0x1F000 and <= 0x1FAFF);

    static bool BeginsWithMark(string name) => name.Length > 0 && char.GetUnicodeCategory(name[0])
        is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark;

    /// <summary>
    /// Returns the price of the next flag in gems. The first change is free, and each further one costs more than the one before.
    /// </summary>
    public static int FlagPrice(int changes) => GemsForAFlag * changes;
}
