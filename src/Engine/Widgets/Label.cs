using System.Numerics;

namespace Engine;

/// <summary>A text. It shrinks or breaks to stay inside its width; its printed size is known at once.</summary>
public sealed class Label : Widget
{
    /// <summary>A letter as the brush takes it.</summary>
    readonly record struct PrintedLetter(Vector4 Box, Vector4 Uv, Color Color);

    /// <summary>What the printed letters depend on, besides the layout.</summary>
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

    /// <summary>Shows letters that change often, such as running numbers, without making a string of them.</summary>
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

    /// <summary>How many lines it may take.</summary>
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

    /// <summary>What the text takes up, width and height.</summary>
    public Vector2 PrintedSize => new(Laid.Width, Laid.Size + (Laid.LineWidths.Count - 1) * Laid.Size * style.LineHeight);

    /// <summary>False when the text is too long for its width even at its smallest size.</summary>
    public bool Fits => Laid.Fits;

    /// <summary>False when one of its Japanese words goes on in the next line.</summary>
    public bool KeepsWords => Laid.KeepsWords;

    public int LineCount => Laid.LineWidths.Count;

    /// <summary>How far right of its position a letter of its only line begins; behind the last, where that ends.</summary>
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

    protected internal override void Paint(in Brush brush)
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
            brush.Quad(letter.Box, letter.Uv, letter.Color, style.Lean);
    }

    /// <summary>In whole steps, so that a text that grows isn't printed anew in each frame.</summary>
    static int SharpnessAt(float enlargement) => Math.Clamp((int)MathF.Ceiling(enlargement - 0.3f), 1, 3);

    /// <summary>All outlines come before all letters, or each would cut into the letter before it.</summary>
    /// <param name="sharpness">How many times larger than the text its letters are drawn.</param>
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
