namespace Engine;

/// <summary>
/// Finds possible line breaks in Chinese and Japanese, which have no spaces between words. Chinese lines can end after almost any
/// character, but preferably end with a phrase. Japanese words are recognised by the change of script: a word starts after the
/// hiragana of a grammatical ending.
/// </summary>
static class LineBreaks
{
    /// <summary>
    /// A zero-width space. It marks a possible line break in a long katakana name, because the words in
    /// such a name can't be recognised.
    /// </summary>
    public const char ZeroWidthSpace = '\u200B';

    const string Closing = "、。，．！？：；」』）〉》】ー…・々〜ぁぃぅぇぉっゃゅょァィゥェォッャュョ!?:;,.)%";
    const string BreaksAfter = "、。，．！？：；」』）〉》】・";
    const string Opening = "「『（〈《【(";

    /// <summary>Particles that end a phrase if they follow a noun.</summary>
    const string Particles = "はがにでのとへも";

    /// <summary>
    /// If one of these follows a particle, the "particle" is only the first character of a longer ending: 落とす, 上がる, 打とう, には.
    /// </summary>
    const string GoesOn = "はもでにがをとへのかなやねよすしるりらっまけきんう";

    /// <summary>Hiragana that end the first half of a compound word: 切り替え, 入れ替え.</summary>
    const string Joins = "いきしちみりぎじびえけせめれげべ";

    /// <summary>Returns whether a text contains kana, which are only used in Japanese.</summary>
    public static bool HasKana(ReadOnlySpan<char> text) => text.ContainsAnyInRange('\u3040', '\u30FF');

    public static bool HasKanji(ReadOnlySpan<char> text) => text.ContainsAnyInRange('\u4E00', '\u9FFF');

    /// <summary>
    /// Returns whether a new sentence starts after the character at this index. The character is the space between the sentences
    /// or, in Chinese and Japanese, the punctuation mark at the end.
    /// </summary>
    public static bool AfterSentence(ReadOnlySpan<char> text, int place)
    {
        if (place == 0 || place + 1 >= text.Length)
            return false;
        var next = text[place + 1];
        return text[place] == ' '
            ? ".?!".Contains(text[place - 1]) && (next is '¿' or '¡' || (char.IsLetter(next) && !char.IsLower(next)))
            : "。！？".Contains(text[place]) && !Closing.Contains(next);
    }

    /// <summary>Returns whether a space in a Chinese text belongs to a number, as in 20 支. The line can't break there.</summary>
    public static bool JoinsNumber(int before, int next) => char.IsAsciiDigit((char)before) && IsKanji(next);

    /// <summary>
    /// Returns whether a line can break between two Chinese or Japanese characters. It can't break before closing or after
    /// opening punctuation, or between a number and its unit. It also doesn't separate a single character from its phrase.
    /// </summary>
    /// <param name="earlier">The second character before the possible line break.</param>
    /// <param name="following">The second character after the possible line break, or 0 at the end of the text.</param>
    public static bool BetweenLetters(int earlier, int before, int next, int following) =>
        next is (>= 0x3040 and <= 0x9FFF) or (>= 0xFF00 and <= 0xFFEF)
        && !Closing.Contains((char)next) && !Opening.Contains((char)before) && before != ' ' && !JoinsNumber(before, next)
        && (EndsPhrase(before) || !(EndsPhrase(earlier) || following == 0 || EndsPhrase(following)));

    /// <summary>Returns whether a phrase ends between two characters, which is recognised by the punctuation.</summary>
    public static bool BetweenPhrases(int before, int next) =>
        (EndsPhrase(before) && !Closing.Contains((char)next)) || Opening.Contains((char)next);

    /// <param name="earlier">The second character before the possible line break.</param>
    public static bool BetweenJapaneseWords(int earlier, int before, int next)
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
                || before == 'へ' && next == 'よ' // as in へようこそ, "welcome to"
                || !IsHiragana(earlier) && IsLetter(earlier) && Particles.Contains((char)before) && !GoesOn.Contains((char)next);
        }
        var isCompound = IsKanji(earlier) && IsKanji(next) && Joins.Contains((char)before);
        return IsLetter(next) && !isCompound && before is not ('お' or 'ご');
    }

    static bool EndsPhrase(int letter) => BreaksAfter.Contains((char)letter);
    static bool IsHiragana(int letter) => letter is >= 0x3041 and <= 0x3096;
    static bool IsKanji(int letter) => letter is >= 0x4E00 and <= 0x9FFF;
    static bool IsLetter(int letter) => letter <= char.MaxValue && char.IsLetterOrDigit((char)letter);
}
