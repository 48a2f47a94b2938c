using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using SwingvaleTable;

namespace Server;

/// <summary>
/// Refuses names that would hurt others. Simple disguises don't help: "Sh1t", "S.h.í.t" and "SHIIIT" are one word.
/// </summary>
sealed partial class ForbiddenNames(IReadOnlyList<ForbiddenWords> languages)
{
    const string Digits = "0123456789";

    /// <summary>What looks like a letter, and that letter below it.</summary>
    const string Disguises = "01345789@$!|€аеосрху";
    const string Unmasked = "oieastbgasiieaeocpxy";

    /// <summary>Matches no text at all.</summary>
    const string Nothing = "(?!)";

    readonly Regex anywhere = OneOf(languages.SelectMany(static language => language.Anywhere), "{0}");
    readonly Regex alone = OneOf(languages.SelectMany(static language => language.Alone), "^({0})$");

    /// <summary>Digits at the end may also be the number of somebody who came late.</summary>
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

    /// <summary>Each letter may be written more often than the word has it, but not less: Nigeria is a country.</summary>
    static string AnyLength(string word) => string.Concat(Plain(word).Select(static letter => $"{letter}+"));

    /// <summary>Small letters without accents, katakana as hiragana, and a blank for all that is no letter.</summary>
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

    /// <summary>Between a small letter and a capital, as in "BigBat".</summary>
    [GeneratedRegex(@"(?<=\p{Ll})(?=\p{Lu})")]
    private static partial Regex WordInTheMiddle();
}
