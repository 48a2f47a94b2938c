using System.Buffers;
using System.Globalization;
using System.Text;

namespace Engine;

public enum TextAlign { Centre, Left, Right }

/// <summary>A letter in a text layout. X is its distance from the beginning of the line.</summary>
readonly record struct PositionedLetter(int CodePoint, float X, int Line, Color? Color);

/// <summary>
/// Breaks a text into lines and calculates the position of each letter, even without a window. Texts can contain colours, as in
/// "[FF8A1F]gold[-]".
/// </summary>
sealed class TextLayout
{
    /// <summary>Up to this number of lines, all get a similar width. Longer texts are easier to read at full width.</summary>
    const int MaxBalancedLines = 4;

    /// <summary>Factor by which Chinese lines can become wider to break between phrases instead of within one.</summary>
    const float PhraseWidthFactor = 1.3f;

    enum LineBreakUnit { Letter, JapaneseWord, Phrase }

    readonly List<PositionedLetter> letters = [];
    readonly List<float> widths = [];

    /// <summary>The unit that currently stays on one line. Japanese words are only broken if the text doesn't fit.</summary>
    LineBreakUnit breakUnit;

    public List<PositionedLetter> Letters => letters;
    public IReadOnlyList<float> LineWidths => widths;

    /// <summary>The font size that was used. It is below the style's size if the text had to shrink.</summary>
    public float Size { get; private set; }

    public float Width { get; private set; }

    /// <summary>Whether the text fits into the maximum width and number of lines, possibly shortened with "…".</summary>
    public bool Fits { get; private set; }

    /// <summary>Whether all Japanese words stay in one piece. False if the text doesn't fit without breaking one.</summary>
    public bool KeepsWords { get; private set; }

    /// <param name="maxWidth">The maximum width, or 0 for no limit.</param>
    /// <param name="maxLines">The maximum number of lines. Long texts are only broken if this is above 1.</param>
    public void Arrange(ReadOnlySpan<char> text, TextStyle style, IFontProvider fonts, float maxWidth, int maxLines)
    {
        char[]? capitals = null;
        if (style.IsCapitals && text.Length > 0)
        {
            capitals = ArrayPool<char>.Shared.Rent(text.Length);
            text.ToUpperInvariant(capitals);
            capitals.AsSpan(0, text.Length).Replace('ı', 'I'); // the Turkish ı has no capital in the invariant culture
            text = capitals.AsSpan(0, text.Length);
        }
        var breaksSooner = style.IsCapitals && maxLines > 1 && (style.HasEllipsis || style.MinSingleLineScale > style.MinScale);
        var unbroken = breaksSooner
            ? style with { MinScale = MathF.Max(style.MinSingleLineScale, style.MinScale), HasEllipsis = false }
            : style;
        Shrink(text, unbroken, fonts, maxWidth, style.IsCapitals ? 1 : maxLines);
        if (!Fits && style.IsCapitals && maxLines > 1)
        {
            // Texts in capitals are mostly names, which look best on one line. This text is too long for that, so break it.
            var broken = style.MultilineScale < 1 ? style with { Size = style.Size * style.MultilineScale } : style;
            Shrink(text, broken, fonts, maxWidth, maxLines);
        }
        if (capitals is not null)
            ArrayPool<char>.Shared.Return(capitals);
    }

    void Shrink(ReadOnlySpan<char> text, TextStyle style, IFontProvider fonts, float maxWidth, int maxLines)
    {
        breakUnit = maxLines > 1 && CjkLineBreaker.HasKana(text) ? LineBreakUnit.JapaneseWord : LineBreakUnit.Letter;
        ShrinkTo(text, style, fonts, maxWidth, maxLines);
        KeepsWords = Fits || breakUnit == LineBreakUnit.Letter;
        if (KeepsWords)
            return;
        breakUnit = LineBreakUnit.Letter;
        ShrinkTo(text, style, fonts, maxWidth, maxLines);
    }

    void ShrinkTo(ReadOnlySpan<char> text, TextStyle style, IFontProvider fonts, float maxWidth, int maxLines)
    {
        var spacing = style.Spacing;
        for (var share = 1f; ;)
        {
            Size = style.Size * MathF.Max(share, style.MinScale);
            Place(text, style, spacing, fonts, maxLines > 1 ? maxWidth : 0);
            Fits = maxWidth <= 0 || (Width <= maxWidth + 0.5f && widths.Count <= Math.Max(1, maxLines));
            if (Fits && maxWidth > 0 && widths.Count is > 1 and <= MaxBalancedLines)
            {
                if (style.FillsLines)
                    Fill(text, style, spacing, fonts, maxWidth);
                else
                    Balance(text, style, spacing, fonts, maxWidth);
            }
            if (Fits)
                return;
            if (share <= style.MinScale)
            {
                if (style.HasEllipsis && widths.Count == 1)
                    CutEnd(style, spacing, fonts, maxWidth);
                return;
            }
            if (spacing == style.Spacing && style.SpareSpacing > 0)
                spacing -= style.SpareSpacing;
            else
                share -= 0.05f;
        }
    }

    void CutEnd(TextStyle style, float spacing, IFontProvider fonts, float maxWidth)
    {
        const int dots = '…';
        var room = maxWidth - Advance(dots);
        while (letters.Count > 0 && letters[^1].X + Advance(letters[^1].CodePoint) > room)
            letters.RemoveAt(letters.Count - 1);
        var end = letters.Count == 0 ? 0 : letters[^1].X + Advance(letters[^1].CodePoint);
        letters.Add(new PositionedLetter(dots, end, 0, Color: null));
        widths[0] = Width = end + Advance(dots);
        Fits = true;

        float Advance(int codePoint) => (fonts.Advance(style.Font, codePoint) + spacing) * Size;
    }

    /// <summary>
    /// Gives all lines a similar width, so that no word is left alone on the last one. Each sentence starts on a new line, if
    /// this needs no additional lines.
    /// </summary>
    void Balance(ReadOnlySpan<char> text, TextStyle style, float spacing, IFontProvider fonts, float maxWidth)
    {
        var lines = widths.Count;
        Place(text, style, spacing, fonts, maxWidth, bySentence: true);
        var bySentence = widths.Count == lines;
        if (!bySentence)
            Place(text, style, spacing, fonts, maxWidth);
        var evenWidth = Narrow(text, style, spacing, fonts, bySentence);
        if (breakUnit != LineBreakUnit.Letter || !CjkLineBreaker.HasKanji(text))
            return;
        breakUnit = LineBreakUnit.Phrase;
        var phraseWidth = MathF.Min(evenWidth * PhraseWidthFactor, maxWidth);
        Place(text, style, spacing, fonts, phraseWidth, bySentence);
        if (widths.Count == lines && Width <= phraseWidth)
            Narrow(text, style, spacing, fonts, bySentence);
        breakUnit = LineBreakUnit.Letter;
        if (widths.Count != lines || Width > phraseWidth)
            Place(text, style, spacing, fonts, evenWidth, bySentence);
    }

    /// <summary>Lays out the text in the smallest width that doesn't need additional lines, and returns this width.</summary>
    float Narrow(ReadOnlySpan<char> text, TextStyle style, float spacing, IFontProvider fonts, bool bySentence)
    {
        var lines = widths.Count;
        var (tooNarrow, enough) = (Width * 0.5f, Width + 0.5f);
        for (var step = 0; step < 6; step++)
        {
            var middle = (tooNarrow + enough) / 2;
            Place(text, style, spacing, fonts, middle, bySentence);
            if (widths.Count > lines || Width > middle)
                tooNarrow = middle;
            else
                enough = middle;
        }
        Place(text, style, spacing, fonts, enough, bySentence);
        return enough;
    }

    /// <summary>Uses the full width, or slightly less if this prevents a very short last line.</summary>
    void Fill(ReadOnlySpan<char> text, TextStyle style, float spacing, IFontProvider fonts, float maxWidth)
    {
        const float longEnough = 0.2f, narrowest = 0.88f, step = 0.02f;
        for (var share = 1 - step; widths[^1] < maxWidth * longEnough && share > narrowest; share -= step)
            Place(text, style, spacing, fonts, maxWidth * share);
    }

    /// <param name="bySentence">Whether each sentence starts on a new line.</param>
    void Place(
        ReadOnlySpan<char> text, TextStyle style, float spacing, IFontProvider fonts, float breakAt, bool bySentence = false)
    {
        letters.Clear();
        widths.Clear();
        float x = 0, wordStart = 0;
        var firstOfWord = 0;
        Color? color = null;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '[' && style.HasColors && ReadMarkup(text, ref i, ref color))
                continue;
            var endsSentence = bySentence && CjkLineBreaker.IsSentenceEnd(text, i);
            if (text[i] == '\n' || (endsSentence && text[i] == ' '))
            {
                BeginLine();
                continue;
            }
            if (Rune.DecodeFromUtf16(text[i..], out var rune, out var length) != OperationStatus.Done)
                continue;
            i += length - 1;
            if (rune.Value == CjkLineBreaker.ZeroWidthSpace)
            {
                (firstOfWord, wordStart) = (letters.Count, x);
                continue;
            }
            var advance = fonts.Advance(style.Font, rune.Value);
            advance = advance > 0 ? (advance + spacing) * Size : 0; // combining marks have no width
            if (MayBreakAt(rune.Value, following: i + 1 < text.Length ? text[i + 1] : 0))
                (firstOfWord, wordStart) = (letters.Count + (rune.Value == ' ' ? 1 : 0), x + (rune.Value == ' ' ? advance : 0));
            letters.Add(new PositionedLetter(rune.Value, x, widths.Count, color));
            x += advance;
            if (breakAt <= 0 || x <= breakAt || rune.Value == ' ' || wordStart <= 0)
            {
                if (endsSentence)
                    BeginLine();
                continue;
            }
            // Move the word that exceeds the width to the next line.
            var space = firstOfWord > 0 && letters[firstOfWord - 1].CodePoint == ' '
                ? (fonts.Advance(style.Font, ' ') + spacing) * Size
                : 0;
            widths.Add(MathF.Max(0, wordStart - space));
            for (var moved = firstOfWord; moved < letters.Count; moved++)
                letters[moved] = letters[moved] with { X = letters[moved].X - wordStart, Line = widths.Count };
            x -= wordStart;
            wordStart = 0;
            if (endsSentence)
                BeginLine();
        }
        widths.Add(x);
        Width = 0;
        foreach (var width in widths)
            Width = MathF.Max(Width, width);

        void BeginLine()
        {
            widths.Add(x);
            (x, firstOfWord, wordStart) = (0, letters.Count, 0);
        }
    }

    static bool ReadMarkup(ReadOnlySpan<char> text, ref int i, ref Color? color)
    {
        if (i + 2 < text.Length && text[i + 1] == '-' && text[i + 2] == ']')
        {
            color = null;
            i += 2;
            return true;
        }
        if (i + 7 >= text.Length || text[i + 7] != ']')
            return false;
        var hex = text.Slice(i + 1, 6);
        if (!uint.TryParse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out _))
            return false;
        color = Color.Hex(hex.ToString());
        i += 7;
        return true;
    }

    /// <summary>Returns whether a line can break before this character or, if it is a space, after it.</summary>
    bool MayBreakAt(int next, int following)
    {
        var before = LetterBack(1);
        if (next == ' ')
            return breakUnit != LineBreakUnit.Phrase && !CjkLineBreaker.IsPartOfNumber(before, following);
        return breakUnit switch
        {
            LineBreakUnit.JapaneseWord => CjkLineBreaker.CanBreakBetweenJapaneseWords(LetterBack(2), before, next),
            LineBreakUnit.Phrase => CjkLineBreaker.CanBreakBetweenPhrases(before, next),
            _ => CjkLineBreaker.CanBreakBetweenLetters(LetterBack(2), before, next, following),
        };
    }

    int LetterBack(int count) => letters.Count < count ? ' ' : letters[^count].CodePoint;
}
