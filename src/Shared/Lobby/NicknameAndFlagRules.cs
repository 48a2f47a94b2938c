using System.Globalization;
using System.Text;

/// <summary>The rules for nicknames and flags, which the game checks before a request and the server checks again.</summary>
public static class NicknameAndFlagRules
{
    const int MinNameLength = 2, MaxNameLength = 12;

    /// <summary>Maximum size of a nickname in bytes. It limits the combining marks, which don't count as characters.</summary>
    const int MaxNameBytes = 200;

    const int GemsForAFlag = 300;

    /// <summary>Normalizes a nickname, so that accented characters are always stored in the same form.</summary>
    /// <returns>Returns the normalized nickname. If the argument is null or invalid Unicode, returns an empty string.</returns>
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
    public static bool HasValidLength(string name) =>
        new StringInfo(name).LengthInTextElements is >= MinNameLength and <= MaxNameLength
            && Encoding.UTF8.GetByteCount(name) <= MaxNameBytes;

    /// <summary>
    /// Returns whether all characters of a nickname are allowed. Spaces, invisible characters and most emojis are forbidden. A
    /// combining mark, such as an accent, can't be the first character.
    /// </summary>
    public static bool HasValidCharacters(string name) => !BeginsWithMark(name) && !name.EnumerateRunes().Any(static rune =>
        Rune.IsWhiteSpace(rune) || Rune.IsControl(rune) || Rune.GetUnicodeCategory(rune) == UnicodeCategory.Format
        || IsInvisible(rune.Value) || IsEmoji(rune.Value));

    static bool IsInvisible(int rune) => rune is 0x034F or 0x115F or 0x1160 or 0x17B4 or 0x17B5 or (>= 0x180B and <= 0x180F)
        or 0x2800 or 0x3164 or (>= 0xFE00 and <= 0xFE0F) or 0xFFA0 or >= 0xE0000;

    /// <summary>Returns whether a character is a forbidden emoji, the replacement character or in the Private Use Area.</summary>
    static bool IsEmoji(int rune) =>
        rune is (>= 0x2694 and <= 0x2697) or (>= 0xE000 and <= 0xF8FF) or 0xFFFD or (>= 0x1F000 and <= 0x1FAFF);

    static bool BeginsWithMark(string name) => name.Length > 0 && char.GetUnicodeCategory(name[0])
        is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark;

    /// <summary>Returns the price of the next flag in gems. The first change is free, and each later one costs more.</summary>
    public static int GetFlagPrice(int changes) => GemsForAFlag * changes;
}
