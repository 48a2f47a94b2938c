using System.Numerics;

namespace Engine;

/// <summary>A text that shrinks or breaks into lines to fit into its width. It can be measured before it is drawn.</summary>
public sealed class Label : Widget
{
    readonly record struct PrintedLetter(Vector4 Box, Vector4 Uv, Color Color);

    /// <summary>Properties that affect how letters are drawn. If one of them changes, all letters are created again.</summary>
    readonly record struct LabelAppearance(Vector2 Pivot, TextAlign Align, Color Color, int FontsVersion, int Sharpness);

    readonly TextLayout layout = new();
    readonly List<PrintedLetter> printedLetters = [];
    LabelAppearance? printedLook;
    TextStyle style;
    string? text;
    char[] letters = [];
    int length;
    float layoutWidth = float.NaN;
    int lines = 1;

    public Label(string name, TextStyle style, string text = "", float x = 0, float y = 0, float width = 0)
        : base(name, x, y, width) =>
        (this.style, this.text) = (style, text);

    public string Text
    {
        get => text ??= new string(letters, 0, length);
        set
        {
            if (text == value)
                return;
            text = value;
            layoutWidth = float.NaN;
        }
    }

    /// <summary>Sets a text that changes often, such as a running number, without creating a string.</summary>
    public void SetText(ReadOnlySpan<char> value)
    {
        if (value.SequenceEqual(Letters))
            return;
        if (letters.Length < value.Length)
            letters = new char[value.Length * 2];
        value.CopyTo(letters);
        (length, text) = (value.Length, null);
        layoutWidth = float.NaN;
    }

    ReadOnlySpan<char> Letters => text is null ? letters.AsSpan(0, length) : text;

    public TextStyle Style
    {
        get => style;
        set
        {
            if (style == value)
                return;
            style = value;
            layoutWidth = float.NaN;
        }
    }

    public int Lines
    {
        get => lines;
        set
        {
            lines = value;
            layoutWidth = float.NaN;
        }
    }

    public TextAlign Align { get; set; }

    /// <summary>Width and height of the text as it is drawn.</summary>
    public Vector2 PrintedSize => new(Layout.Width, Layout.Size + (Layout.LineWidths.Count - 1) * Layout.Size * style.LineHeight);

    /// <summary>Whether the text fits into the width and number of lines, possibly shortened with "…".</summary>
    public bool Fits => Layout.Fits;

    /// <summary>Whether all Japanese words stay in one piece. False if the text doesn't fit without breaking one.</summary>
    public bool KeepsWords => Layout.KeepsWords;

    public int LineCount => Layout.LineWidths.Count;

    /// <summary>
    /// Returns the horizontal distance from the label's position to a letter, for texts on a single line. An index equal to the
    /// text's length gives the end of the text.
    /// </summary>
    public float GetLetterOffset(int letter)
    {
        var index = 0;
        foreach (var _ in Letters[..letter].EnumerateRunes())
            index++;
        var place = index < Layout.Letters.Count ? Layout.Letters[index].X : Layout.Width;
        return LineStart(Layout.Width) + place;
    }

    TextLayout Layout
    {
        get
        {
            if (layoutWidth == Width)
                return layout;
            layoutWidth = Width;
            printedLook = null;
            layout.Arrange(Letters, style, App.Current.Platform.Fonts, Width, lines);
            return layout;
        }
    }

    protected internal override void Paint(in WidgetCanvas canvas)
    {
        if (Letters.IsEmpty)
            return;
        var layout = Layout;
        var look = new LabelAppearance(Pivot, Align, Color, App.Current.Platform.Fonts.Version, SharpnessAt(canvas.Scale));
        if (look != printedLook)
        {
            printedLook = look;
            Print(layout, look.Sharpness);
        }
        canvas.UseLetters();
        foreach (var letter in printedLetters)
            canvas.Quad(letter.Box, letter.Uv, letter.Color, style.Slant);
    }

    /// <summary>Returns one of 3 resolutions of letters for a scale, so that growing texts are rarely redrawn.</summary>
    static int SharpnessAt(float enlargement) => Math.Clamp((int)MathF.Ceiling(enlargement - 0.3f), 1, 3);

    /// <summary>Creates all letters. Outlines come first, so that they don't cover the previous letters.</summary>
    /// <param name="sharpness">Resolution of the letters, as a multiple of the text's size.</param>
    void Print(TextLayout layout, int sharpness)
    {
        printedLetters.Clear();
        if (style.Outline.A > 0)
        {
            if (style.Shadow > 0)
                Print(layout, sharpness, isOutline: true, -style.Shadow * layout.Size);
            Print(layout, sharpness, isOutline: true);
        }
        Print(layout, sharpness, isOutline: false);
    }

    void Print(TextLayout layout, int sharpness, bool isOutline, float raised = 0)
    {
        var fonts = App.Current.Platform.Fonts;
        var top = PrintedSize.Y * (1 - Pivot.Y) - layout.Size + raised;
        foreach (var letter in layout.Letters)
        {
            if (letter.CodePoint == ' ')
                continue;
            var glyph = fonts.Find(style.Font, letter.CodePoint, layout.Size * sharpness, isOutline);
            var x = LineStart(layout.LineWidths[letter.Line]) + letter.X;
            var y = top - letter.Line * layout.Size * style.LineHeight;
            var box = glyph.Box * layout.Size + new Vector4(x, y, x, y);
            var color = (letter.Color ?? style.Color) * Color;
            if (isOutline)
                printedLetters.Add(new(box, glyph.Uv, style.Outline.Fade(Color.A / 255f)));
            else if (style.LowerColor is not { } lower || letter.Color is not null)
                printedLetters.Add(new(box, glyph.Uv, color));
            else
                PrintInHalves(box, glyph.Uv, y + layout.Size / 2, color, lower * Color);
        }
    }

    void PrintInHalves(Vector4 box, Vector4 uv, float middle, Color upper, Color lower)
    {
        var share = Math.Clamp((middle - box.Y) / MathF.Max(0.01f, box.W - box.Y), 0, 1);
        var cut = float.Lerp(uv.W, uv.Y, share);
        middle = float.Lerp(box.Y, box.W, share);
        printedLetters.Add(new(box with { W = middle }, uv with { Y = cut }, lower));
        printedLetters.Add(new(box with { Y = middle }, uv with { W = cut }, upper));
    }

    float LineStart(float lineWidth)
    {
        var room = MathF.Max(Width, Width > 0 ? 0 : Layout.Width);
        var left = -Pivot.X * room;
        return Align switch
        {
            TextAlign.Left => left,
            TextAlign.Right => left + room - lineWidth,
            _ => left + (room - lineWidth) / 2,
        };
    }
}
