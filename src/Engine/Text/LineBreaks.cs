namespace Engine;

/// <summary>
/// Where lines may break in scripts that put no spaces between words. Chinese breaks between any two letters, but rather ends
/// its lines with a phrase. Japanese shows its words by the change of script: one begins where kana of grammar end.
/// </summary>
static class LineBreaks
{
    /// <summary>Isn't printed: where a long name in katakana, which shows no words, may break.</summary>
    public const char Allowed = '\u200B';

    const string Closing = "、。，．！？：；」』）〉》】ー…・々〜ぁぃぅぇぉっゃゅょァィゥェォッャュョ!?:;,.)%";
    const string BreaksAfter = "、。，．！？：；」』）〉》】・";
    const string Opening = "「『（〈《【(";

    /// <summary>Little words that end a phrase when they follow a noun.</summary>
    const string Particles = "はがにでのとへも";

    /// <summary>What follows such a letter when it is only the beginning of an ending: 落とす, 上がる, 打とう, には.</summary>
    const string GoesOn = "はもでにがをとへのかなやねよすしるりらっまけきんう";

    /// <summary>Ends the first half of a compound: 切り替え, 入れ替え.</summary>
    const string Joins = "いきしちみりぎじびえけせめれげべ";

    /// <summary>Whether a text is Japanese: no other language has kana.</summary>
    public static bool HasKana(ReadOnlySpan<char> text) => text.ContainsAnyInRange('\u3040', '\u30FF');

    public static bool HasKanji(ReadOnlySpan<char> text) => text.ContainsAnyInRange('\u4E00', '\u9FFF');

    /// <summary>Whether a sentence begins after the letter at a place: a space, or the sign that ends the one before.</summary>
    public static bool AfterSentence(ReadOnlySpan<char> text, int place)
    {
        if (place == 0 || place + 1 >= text.Length)
            return false;
        var next = text[place + 1];
        return text[place] == ' '
            ? ".?!".Contains(text[place - 1]) && (next is '¿' or '¡' || (char.IsLetter(next) && !char.IsLower(next)))
            : "。！？".Contains(text[place]) && !Closing.Contains(next);
    }

    /// <summary>Whether a space stands in Chinese only because a number is written so: 20 支.</summary>
    public static bool JoinsNumber(int before, int next) => char.IsAsciiDigit((char)before) && IsKanji(next);

    /// <summary>
    /// Anywhere but before a closing sign or after an opening one, and where a number would leave what it counts, or a single
    /// letter its phrase.
    /// </summary>
    /// <param name="earlier">The letter before the one before.</param>
    /// <param name="following">The letter after the next one, or 0 at the text's end.</param>
    public static bool BetweenLetters(int earlier, int before, int next, int following) =>
        next is (>= 0x3040 and <= 0x9FFF) or (>= 0xFF00 and <= 0xFFEF)
        && !Closing.Contains((char)next) && !Opening.Contains((char)before) && before != ' ' && !JoinsNumber(before, next)
        && (EndsPhrase(before) || !(EndsPhrase(earlier) || following == 0 || EndsPhrase(following)));

    /// <summary>Where a reader pauses.</summary>
    public static bool BetweenPhrases(int before, int next) =>
        (EndsPhrase(before) && !Closing.Contains((char)next)) || Opening.Contains((char)next);

    /// <param name="earlier">The letter before the one before.</param>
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
                || before == 'へ' && next == 'よ' // welcomes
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
