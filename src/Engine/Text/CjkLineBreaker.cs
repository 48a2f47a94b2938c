namespace Engine;

/// <summary>
/// Finds possible line breaks in Chinese and Japanese, which have no spaces between words. Chinese lines can end after almost any
/// character, but preferably end with a phrase. Japanese words start where the script changes after hiragana.
/// </summary>
static class CjkLineBreaker
{
    /// <summary>A zero-width space, which marks possible line breaks in long katakana names.</summary>
    public const char ZeroWidthSpace = '\u200B';

    const string Closing = "、。，．！？：；」』）〉》】ー…・々〜ぁぃぅぇぉっゃゅょァィゥェォッャュョ!?:;,.)%";
    const string BreaksAfter = "、。，．！？：；」』）〉》】・";
    const string Opening = "「『（〈《【(";

    /// <summary>Particles that end a phrase if they follow a noun.</summary>
    const string Particles = "はがにでのとへも";

    /// <summary>
    /// If one of these hiragana follows a character from <see cref="Particles"/>, the phrase usually goes on. In 落とす ("to drop"),
    /// for example, と is a part of the verb.
    /// </summary>
    const string Endings = "はもでにがをとへのかなやねよすしるりらっまけきんう";

    /// <summary>Hiragana that end the first half of a compound word: 切り替え, 入れ替え.</summary>
    const string CompoundJoints = "いきしちみりぎじびえけせめれげべ";

    /// <summary>Returns whether a text contains kana, which are only used in Japanese.</summary>
    public static bool HasKana(ReadOnlySpan<char> text) => text.ContainsAnyInRange('\u3040', '\u30FF');

    public static bool HasKanji(ReadOnlySpan<char> text) => text.ContainsAnyInRange('\u4E00', '\u9FFF');

    /// <summary>
    /// Returns whether a new sentence starts after the character at this index. The character must be the space between the two
    /// sentences or, in Chinese and Japanese, the punctuation mark at the end of the first one.
    /// </summary>
    public static bool IsSentenceEnd(ReadOnlySpan<char> text, int index)
    {
        if (index == 0 || index + 1 >= text.Length)
            return false;
        var next = text[index + 1];
        return text[index] == ' '
            ? ".?!".Contains(text[index - 1]) && (next is '¿' or '¡' || (char.IsLetter(next) && !char.IsLower(next)))
            : "。！？".Contains(text[index]) && !Closing.Contains(next);
    }

    /// <summary>Returns whether a digit and a Chinese character belong together, even with a space, as in 20 支.</summary>
    public static bool IsPartOfNumber(int before, int next) => char.IsAsciiDigit((char)before) && IsKanji(next);

    /// <summary>
    /// Returns whether a line can break between two Chinese or Japanese characters. Punctuation marks and units stay with their
    /// text, and no single character is split off a phrase.
    /// </summary>
    /// <param name="earlier">The character two places before the possible line break.</param>
    /// <param name="following">The character two places after the possible line break, or 0 at the end of the text.</param>
    public static bool CanBreakBetweenLetters(int earlier, int before, int next, int following) =>
        next is (>= 0x3040 and <= 0x9FFF) or (>= 0xFF00 and <= 0xFFEF)
        && !Closing.Contains((char)next) && !Opening.Contains((char)before) && before != ' ' && !IsPartOfNumber(before, next)
        && (EndsPhrase(before) || !(EndsPhrase(earlier) || following == 0 || EndsPhrase(following)));

    /// <summary>Returns whether a phrase ends between two characters, which is recognised by the punctuation.</summary>
    public static bool CanBreakBetweenPhrases(int before, int next) =>
        (EndsPhrase(before) && !Closing.Contains((char)next)) || Opening.Contains((char)next);

    /// <param name="earlier">The character two places before the possible line break.</param>
    public static bool CanBreakBetweenJapaneseWords(int earlier, int before, int next)
    {
        if (next > char.MaxValue || Closing.Contains((char)next) || Opening.Contains((char)before))
            return false;
        if (BreaksAfter.Contains((char)before) || Opening.Contains((char)next))
            return true;
        if (!IsHiragana(before))
            return false;
        if (IsHiragana(next))
        {
            return before == 'を'
                || before == 'へ' && next == 'よ' // a line can break after へ in へようこそ, "welcome to"
                || !IsHiragana(earlier) && IsLetter(earlier) && Particles.Contains((char)before) && !Endings.Contains((char)next);
        }
        var isCompound = IsKanji(earlier) && IsKanji(next) && CompoundJoints.Contains((char)before);
        return IsLetter(next) && !isCompound && before is not ('お' or 'ご');
    }

    static bool EndsPhrase(int letter) => BreaksAfter.Contains((char)letter);
    static bool IsHiragana(int letter) => letter is >= 0x3041 and <= 0x3096;
    static bool IsKanji(int letter) => letter is >= 0x4E00 and <= 0x9FFF;
    static bool IsLetter(int letter) => letter <= char.MaxValue && char.IsLetterOrDigit((char)letter);
}
