using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using SwingvaleTable;

namespace Server;

/// <summary>Detects offensive names, including simple disguises such as "Sh1t", "S.h.í.t" and "SHIIIT".</summary>
sealed partial class NicknameFilter(IReadOnlyList<ForbiddenWords> languages)
{
    const string Digits = "0123456789";

    /// <summary>Characters that look like a letter. <see cref="Unmasked"/> has that letter at the same index.</summary>
    const string Disguises = "01345789@$!|€аеосрху";
    const string Unmasked = "oieastbgasiieaeocpxy";

    const string NeverMatches = "(?!)";

    readonly Regex anywhere = CreatePattern(languages.SelectMany(static language => language.Anywhere), "{0}");
    readonly Regex alone = CreatePattern(languages.SelectMany(static language => language.Alone), "^({0})$");

    /// <summary>Returns whether a name contains a forbidden word, with or without the digits at its end.</summary>
    public bool ContainsForbiddenWord(string name) => ContainsWord(name) || ContainsWord(name.TrimEnd(Digits.ToCharArray()));

    bool ContainsWord(string name)
    {
        var words = Simplify(WordInTheMiddle().Replace(name, " ")).Split(' ');
        var all = string.Concat(words);
        return anywhere.IsMatch(all) || alone.IsMatch(all) || words.Any(alone.IsMatch);
    }

    static Regex CreatePattern(IEnumerable<string> words, string form) => new(
        string.Format(
            CultureInfo.InvariantCulture, form,
            string.Join('|', words.Select(AllowRepeatedLetters).DefaultIfEmpty(NeverMatches))),
        RegexOptions.CultureInvariant);

    /// <summary>
    /// Returns a pattern that also finds the word if its letters are repeated, as in "SHIIIT". A double letter in the word must
    /// be at least double in the name. For example, "Nigeria" is allowed because it has only one "g".
    /// </summary>
    static string AllowRepeatedLetters(string word) => string.Concat(Simplify(word).Select(static letter => $"{letter}+"));

    /// <summary>
    /// Returns a text in lower case, without accents, and with letters instead of similar characters, such as "i" instead of "1".
    /// All other digits and punctuation marks become spaces.
    /// </summary>
    static string Simplify(string text)
    {
        var plain = new StringBuilder();
        foreach (var character in text.Normalize(NormalizationForm.FormKD).ToLowerInvariant())
        {
            var letter = Disguises.IndexOf(character) is >= 0 and var place ? Unmasked[place] : character;
            if (letter is >= '\u0300' and <= '\u036F')
                continue;
            if (letter is >= 'ァ' and <= 'ヶ')
                letter -= (char)('ァ' - 'ぁ');
            var isPart = char.IsLetter(letter) || char.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark;
            plain.Append(isPart ? letter : ' ');
        }
        return plain.ToString().Normalize();
    }

    /// <summary>Finds the start of a new word inside a name, as in "BigBat".</summary>
    [GeneratedRegex(@"(?<=\p{Ll})(?=\p{Lu})")]
    private static partial Regex WordInTheMiddle();
}
