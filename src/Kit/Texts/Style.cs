using Engine;

/// <summary>
/// The text styles of all screens. Names, buttons and numbers use bold capitals, and sentences use a lighter font. Styles with a
/// dark outline are readable on any colour. Styles without an outline are for cream backgrounds, or for dark ones if their names
/// end in "Light".
/// </summary>
public static class Style
{
    /// <summary>Relative size of captions with two lines, which would otherwise touch the edges of their button.</summary>
    const float TwoLines = 0.7f;

    public static readonly TextStyle Celebration = Outlined(76) with { LowerColor = Palette.Sun, Slant = 0.12f, Shadow = 0.13f };
    public static readonly TextStyle Title = Outlined(52) with { LowerColor = Palette.Sun, Slant = 0.12f, Shadow = 0.13f };
    public static readonly TextStyle Head = Outlined(34) with { Shadow = 0.09f };
    public static readonly TextStyle HeadDark = Bold(34, Palette.Ink);

    public static readonly TextStyle ButtonLarge = Outlined(44) with { Shadow = 0.09f, MultilineScale = TwoLines };
    public static readonly TextStyle ButtonMedium = Outlined(29) with { Shadow = 0.09f, MultilineScale = TwoLines };
    public static readonly TextStyle ButtonSmall = Outlined(21) with { Shadow = 0.09f, MultilineScale = TwoLines };
    public static readonly TextStyle ButtonDarkLarge = Bold(44, Palette.Ink) with { MultilineScale = TwoLines };
    public static readonly TextStyle ButtonDarkMedium = Bold(29, Palette.Ink) with { MultilineScale = TwoLines };
    public static readonly TextStyle ButtonDarkSmall = Bold(21, Palette.Ink) with { MultilineScale = TwoLines };

    public static readonly TextStyle Label = Bold(22, Palette.Ink);
    public static readonly TextStyle LabelLight = Bold(22, Color.White);
    public static readonly TextStyle LabelOutlined = Outlined(22);

    public static readonly TextStyle Note = Bold(18, Palette.OpponentShade);
    public static readonly TextStyle NoteLight = Bold(18, Color.White);
    public static readonly TextStyle NoteOutlined = Outlined(18);

    public static readonly TextStyle Text = new(19, Palette.Ink);
    public static readonly TextStyle TextLight = new(19, Palette.Cream);
    public static readonly TextStyle Small = new(16, Palette.Ink);
    public static readonly TextStyle SmallLight = new(16, Palette.Cream);

    /// <summary>The style for the text of a message box.</summary>
    public static readonly TextStyle Message = new(26, Palette.Ink) { LineHeight = 1.45f };

    /// <summary>Returns a style for names. Long names shrink to this fraction of their size before they are cut off.</summary>
    public static TextStyle ForNames(this TextStyle style, float smallestShare) =>
        style with { MinScale = smallestShare, HasEllipsis = true };

    /// <summary>Returns the style in another colour. Only white text gets a dark outline.</summary>
    public static TextStyle WithColor(this TextStyle style, Color color) =>
        style with { Color = color, Outline = color == Color.White ? Palette.Ink : Color.Clear };

    /// <summary>Returns a style with bold capitals and no outline.</summary>
    public static TextStyle Bold(float size, Color color) =>
        new(size, color, FontStyle.Title) { IsCapitals = true, LineHeight = 1.45f };

    /// <summary>Returns a style with bold white capitals and a dark outline, which is readable on any background.</summary>
    public static TextStyle Outlined(float size) => Bold(size, Color.White) with { Outline = Palette.Ink };
}
