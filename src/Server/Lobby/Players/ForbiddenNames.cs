using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using SwingvaleTable;

namespace Server;

/// <summary>
/// Detects offensive names. Simple disguises are recognised, so "Sh1t", "S.h.í.t" and "SHIIIT" count as the same word.
/// </summary>
sealed partial class ForbiddenNames(IReadOnlyList<ForbiddenWords> languages)
{
    const string Digits = "0123456789";

    /// <summary>Characters that look like a letter. <see cref="Unmasked"/> has that letter at the same index.</summary>
    const string Disguises = "01345789@$!|€аеосрху";
    const string Unmasked = "oieastbgasiieaeocpxy";

    /// <summary>A regular expression that never matches.</summary>
    const string Nothing = "(?!)";

    readonly Regex anywhere = OneOf(languages.SelectMany(static language => language.Anywhere), "{0}");
    readonly Regex alone = OneOf(languages.SelectMany(static language => language.Alone), "^({0})$");

    /// <summary>
    /// Returns whether a name contains a forbidden word. Digits at the end are checked both as disguised letters and
    /// as a number added to the name.
    /// </summary>
    public bool Has(string name) => HasWord(name) || HasWord(name.TrimEnd(Digits.ToCharArray()));

    bool HasWord(string name)
    {
        var words = Plain(WordInTheMiddle().Replace(name, " ")).Split(' ');
        var all = string.Concat(words);
        return anywhere.IsMatch(all) || alone.IsMatch(all) || words.Any(alone.IsMatch);
    }

    static Regex OneOf(IEnumerable<string> words, string place) => new(
        string.Format(CultureInfo.InvariantCulture, place, string.Join('|', words.Select(AnyLength).DefaultIfEmpty(Nothing))),
        RegexOptions.CultureInvariant);

    /// <summary>
    /// Returns a pattern that allows every letter to be repeated. Double letters must still be at least
    /// double, so that "Nigeria" is allowed.
    /// </summary>
    static string AnyLength(string word) => string.Concat(Plain(word).Select(static letter => $"{letter}+"));

    /// <summary>
    /// Returns the text in lower case without accents, with katakana as hiragana, and with spaces for everything except letters.
    /// </summary>
    static string Plain(string text)
    {
        var plain = new StringBuilder();
        foreach (var sign in text.Normalize(NormalizationForm.FormKD).ToLowerInvariant())
        {
            var letter = Disguises.IndexOf(sign) is >= 0 and var place ? Unmasked[place] : sign;
            if (letter is >= '\u0300' and <= '\u036F')
                continue;
            if (letter is >= 'ァ' and <= 'ヶ')
                letter -= (char)('ァ' - 'ぁ');
            var isPart = char.IsLetter(letter) || char.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark;
            plain.Append(isPart ? letter : ' ');
        }
        return plain.ToString().Normalize();
    }

    /// <summary>Matches between a lower-case and an upper-case letter, as in "BigBat".</summary>
    [GeneratedRegex(@"(?<=\p{Ll})(?=\p{Lu})")]
    private static partial Regex WordInTheMiddle();
}
