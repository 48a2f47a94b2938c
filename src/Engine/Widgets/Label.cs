using System.Numerics;

namespace Engine;

/// <summary>A text. It shrinks or breaks to stay inside its width; its printed size is known at once.</summary>
public sealed class Label : Widget
{
    readonly TextLayout layout = new();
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

    public int LineCount => Laid.LineWidths.Count;

    TextLayout Laid
    {
        get
        {
            if (laidWidth == Width)
                return layout;
            laidWidth = Width;
            layout.Lay(Letters, style, App.Current.Platform.Fonts, Width, lines);
            return layout;
        }
    }

    protected internal override void Paint(in Brush brush)
    {
        if (Letters.IsEmpty)
            return;
        brush.UseLetters();
        if (style.Outline.A > 0)
        {
            if (style.Drop > 0)
                PaintLetters(brush, isOutline: true, -style.Drop * Laid.Size);
            PaintLetters(brush, isOutline: true);
        }
        PaintLetters(brush, isOutline: false);
    }

    /// <summary>All outlines come before all letters, or each would cut into the letter before it.</summary>
    void PaintLetters(in Brush brush, bool isOutline, float raised = 0)
    {
        var laid = Laid;
        var fonts = App.Current.Platform.Fonts;
        var top = PrintedSize.Y * (1 - Pivot.Y) - laid.Size + raised;
        foreach (var letter in laid.Letters)
        {
            if (letter.CodePoint == ' ')
                continue;
            var glyph = fonts.Find(style.Font, letter.CodePoint, laid.Size, isOutline);
            var x = LineStart(laid.LineWidths[letter.Line]) + letter.X;
            var y = top - letter.Line * laid.Size * style.LineHeight;
            var box = glyph.Box * laid.Size + new Vector4(x, y, x, y);
            var color = (letter.Color ?? style.Color) * Color;
            if (isOutline)
                brush.Quad(box, glyph.Uv, style.Outline.Fade(Color.A / 255f), style.Lean);
            else if (style.LowerColor is not { } lower || letter.Color is not null)
                brush.Quad(box, glyph.Uv, color, style.Lean);
            else
                PaintInHalves(brush, box, glyph.Uv, y + laid.Size / 2, color, lower * Color);
        }
    }

    void PaintInHalves(in Brush brush, Vector4 box, Vector4 uv, float middle, Color upper, Color lower)
    {
        var share = Math.Clamp((middle - box.Y) / MathF.Max(0.01f, box.W - box.Y), 0, 1);
        var cut = float.Lerp(uv.W, uv.Y, share);
        middle = float.Lerp(box.Y, box.W, share);
        brush.Quad(box with { W = middle }, uv with { Y = cut }, lower, style.Lean);
        brush.Quad(box with { Y = middle }, uv with { W = cut }, upper, style.Lean);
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
