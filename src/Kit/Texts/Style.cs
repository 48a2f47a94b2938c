using Engine;

/// <summary>
/// The text styles of all screens. Names, buttons and numbers use bold capitals, and sentences use a lighter font. Styles with a
/// dark outline ("Lined") are readable on any colour. Styles that end in "Light" are for dark backgrounds, and all remaining ones
/// are for cream.
/// </summary>
public static class Style
{
    /// <summary>Relative size of button captions that need two lines, so that they don't touch the edges.</summary>
    const float TwoLines = 0.7f;

    public static readonly TextStyle Cheer = Lined(76) with { LowerColor = Palette.Sun, Slant = 0.12f, Drop = 0.13f };
    public static readonly TextStyle Title = Lined(52) with { LowerColor = Palette.Sun, Slant = 0.12f, Drop = 0.13f };
    public static readonly TextStyle Head = Lined(34) with { Drop = 0.09f };
    public static readonly TextStyle HeadInk = Heavy(34, Palette.Ink);

    public static readonly TextStyle ButtonL = Lined(44) with { Drop = 0.09f, MultilineScale = TwoLines };
    public static readonly TextStyle ButtonM = Lined(29) with { Drop = 0.09f, MultilineScale = TwoLines };
    public static readonly TextStyle ButtonS = Lined(21) with { Drop = 0.09f, MultilineScale = TwoLines };
    public static readonly TextStyle ButtonInkL = Heavy(44, Palette.Ink) with { MultilineScale = TwoLines };
    public static readonly TextStyle ButtonInkM = Heavy(29, Palette.Ink) with { MultilineScale = TwoLines };
    public static readonly TextStyle ButtonInkS = Heavy(21, Palette.Ink) with { MultilineScale = TwoLines };

    public static readonly TextStyle Label = Heavy(22, Palette.Ink);
    public static readonly TextStyle LabelLight = Heavy(22, Color.White);
    public static readonly TextStyle LabelLined = Lined(22);

    public static readonly TextStyle Note = Heavy(18, Palette.OpponentShade);
    public static readonly TextStyle NoteLight = Heavy(18, Color.White);
    public static readonly TextStyle NoteLined = Lined(18);

    public static readonly TextStyle Text = new(19, Palette.Ink);
    public static readonly TextStyle TextLight = new(19, Palette.Cream);
    public static readonly TextStyle Small = new(16, Palette.Ink);
    public static readonly TextStyle SmallLight = new(16, Palette.Cream);

    /// <summary>For the text of a message box.</summary>
    public static readonly TextStyle Message = new(26, Palette.Ink) { LineHeight = 1.45f };

    /// <summary>Returns a style for names, which shrink to a fraction of their size before they are cut off.</summary>
    public static TextStyle ForNames(this TextStyle style, float smallestShare) =>
        style with { MinScale = smallestShare, HasEllipsis = true };

    /// <summary>Returns the style in another colour. White text gets a dark outline, and all other colours have none.</summary>
    public static TextStyle In(this TextStyle style, Color color) =>
        style with { Color = color, Outline = color == Color.White ? Palette.Ink : Color.Clear };

    /// <summary>Returns a style with bold capitals and no outline.</summary>
    public static TextStyle Heavy(float size, Color color) =>
        new(size, color, FontStyle.Title) { IsCapitals = true, LineHeight = 1.45f };

    /// <summary>Returns a style with bold white capitals and a dark outline, which is readable on any background.</summary>
    public static TextStyle Lined(float size) => Heavy(size, Color.White) with { Outline = Palette.Ink };
}
