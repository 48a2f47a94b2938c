using System.Numerics;

namespace Engine;

/// <summary>A text. It shrinks or breaks into lines to fit into its width. Its size on the screen is available at once.</summary>
public sealed class Label : Widget
{
    /// <summary>A letter that is ready to be drawn.</summary>
    readonly record struct PrintedLetter(Vector4 Box, Vector4 Uv, Color Color);

    /// <summary>
    /// Everything apart from the layout that affects how the letters are drawn. If any of it changes,
    /// their quads are created again.
    /// </summary>
    readonly record struct Look(Vector2 Pivot, TextAlign Align, Color Color, int FontsVersion, int Sharpness);

    readonly TextLayout layout = new();
    readonly List<PrintedLetter> printed = [];
    Look? printedLook;
    TextStyle style;
    string? text;
    char[] letters = [];
    int length;
    float laidWidth = float.NaN;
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
            laidWidth = float.NaN;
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
        laidWidth = float.NaN;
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
            laidWidth = float.NaN;
        }
    }

    /// <summary>Maximum number of lines.</summary>
    public int Lines
    {
        get => lines;
        set
        {
            lines = value;
            laidWidth = float.NaN;
        }
    }

    public TextAlign Align { get; set; }

    /// <summary>Width and height of the text as it is drawn.</summary>
    public Vector2 PrintedSize => new(Laid.Width, Laid.Size + (Laid.LineWidths.Count - 1) * Laid.Size * style.LineHeight);

    /// <summary>Whether the text fits into its width. False if it is too long even at its smallest size.</summary>
    public bool Fits => Laid.Fits;

    /// <summary>Whether all Japanese words stay in one piece. False if one of them continues on the next line.</summary>
    public bool KeepsWords => Laid.KeepsWords;

    public int LineCount => Laid.LineWidths.Count;

    /// <summary>
    /// Returns the horizontal distance from the label's position to a letter, for texts on a single line. For an index behind the
    /// last letter, this is the end of the text.
    /// </summary>
    public float PlaceOf(int letter)
    {
        var before = 0;
        foreach (var _ in Letters[..letter].EnumerateRunes())
            before++;
        var place = before < Laid.Letters.Count ? Laid.Letters[before].X : Laid.Width;
        return LineStart(Laid.Width) + place;
    }

    TextLayout Laid
    {
        get
        {
            if (laidWidth == Width)
                return layout;
            laidWidth = Width;
            printedLook = null;
            layout.Lay(Letters, style, App.Current.Platform.Fonts, Width, lines);
            return layout;
        }
    }

    protected internal override void Paint(in WidgetCanvas brush)
    {
        if (Letters.IsEmpty)
            return;
        var laid = Laid;
        var look = new Look(Pivot, Align, Color, App.Current.Platform.Fonts.Version, SharpnessAt(brush.Enlargement));
        if (look != printedLook)
        {
            printedLook = look;
            Print(laid, look.Sharpness);
        }
        brush.UseLetters();
        foreach (var letter in printed)
            brush.Quad(letter.Box, letter.Uv, letter.Color, style.Slant);
    }

    /// <summary>
    /// Returns the resolution of the letters for a scale. It is a whole number, so that the letters of a growing text
    /// aren't created again in each frame.
    /// </summary>
    static int SharpnessAt(float enlargement) => Math.Clamp((int)MathF.Ceiling(enlargement - 0.3f), 1, 3);

    /// <summary>
    /// Creates all letters. Their outlines are drawn first, because each outline would otherwise cover
    /// a part of the letter before it.
    /// </summary>
    /// <param name="sharpness">Resolution of the letters, as a multiple of the text's size.</param>
    void Print(TextLayout laid, int sharpness)
    {
        printed.Clear();
        if (style.Outline.A > 0)
        {
            if (style.Drop > 0)
                Print(laid, sharpness, isOutline: true, -style.Drop * laid.Size);
            Print(laid, sharpness, isOutline: true);
        }
        Print(laid, sharpness, isOutline: false);
    }

    void Print(TextLayout laid, int sharpness, bool isOutline, float raised = 0)
    {
        var fonts = App.Current.Platform.Fonts;
        var top = PrintedSize.Y * (1 - Pivot.Y) - laid.Size + raised;
        foreach (var letter in laid.Letters)
        {
            if (letter.CodePoint == ' ')
                continue;
            var glyph = fonts.Find(style.Font, letter.CodePoint, laid.Size * sharpness, isOutline);
            var x = LineStart(laid.LineWidths[letter.Line]) + letter.X;
            var y = top - letter.Line * laid.Size * style.LineHeight;
            var box = glyph.Box * laid.Size + new Vector4(x, y, x, y);
            var color = (letter.Color ?? style.Color) * Color;
            if (isOutline)
                printed.Add(new(box, glyph.Uv, style.Outline.Fade(Color.A / 255f)));
            else if (style.LowerColor is not { } lower || letter.Color is not null)
                printed.Add(new(box, glyph.Uv, color));
            else
                PrintInHalves(box, glyph.Uv, y + laid.Size / 2, color, lower * Color);
        }
    }

    void PrintInHalves(Vector4 box, Vector4 uv, float middle, Color upper, Color lower)
    {
        var share = Math.Clamp((middle - box.Y) / MathF.Max(0.01f, box.W - box.Y), 0, 1);
        var cut = float.Lerp(uv.W, uv.Y, share);
        middle = float.Lerp(box.Y, box.W, share);
        printed.Add(new(box with { W = middle }, uv with { Y = cut }, lower));
        printed.Add(new(box with { Y = middle }, uv with { W = cut }, upper));
    }

    float LineStart(float lineWidth)
    {
        var room = MathF.Max(Width, Width > 0 ? 0 : Laid.Width);
        var left = -Pivot.X * room;
        return Align switch
        {
            TextAlign.Left => left,
            TextAlign.Right => left + room - lineWidth,
            _ => left + (room - lineWidth) / 2,
        };
    }
}
