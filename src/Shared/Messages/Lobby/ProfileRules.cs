using System.Globalization;
using System.Text;

/// <summary>What players may call themselves, and what a new flag costs. The game tells them before the servers refuse.</summary>
public static class ProfileRules
{
    const int ShortestName = 2, LongestName = 12;

    /// <summary>A letter may carry any number of marks; the servers keep names in little room.</summary>
    const int MostNameBytes = 200;

    const int GemsForAFlag = 300;

    /// <summary>Counted in letters as people see them.</summary>
    public static bool HasNameLength(string name) =>
        new StringInfo(name).LengthInTextElements is >= ShortestName and <= LongestName
            && Encoding.UTF8.GetByteCount(name) <= MostNameBytes;

    /// <summary>Blanks can't stand in a name, nor signs that are no letters or that nobody sees.</summary>
    public static bool HasNameLetters(string name) => !name.Any(letter =>
        char.IsWhiteSpace(letter) || char.IsControl(letter) || char.GetUnicodeCategory(letter) == UnicodeCategory.Format
        || letter is '\uFFFD' or '\uD83C' or '\uD83D' or (>= '\uE000' and <= '\uF8FF') or (>= '\u2694' and <= '\u2697'));

    /// <summary>Gems for another flag: the first is free, and each is dearer than the one before.</summary>
    public static int FlagPrice(int changes) => GemsForAFlag * changes;
}
