using Engine;

/// <summary>
/// All letters of the game's screens. Names, buttons and numbers stand in the heavy letters and in capitals, sentences in
/// the light ones. "Lined" letters carry an ink outline and stand on colour; the others stand on cream, the light ones on night.
/// </summary>
public static class Style
{
    /// <summary>Two lines stay clear of a button's edges.</summary>
    const float TwoLines = 0.7f;

    public static readonly TextStyle Cheer = Lined(76) with { LowerColor = Palette.Sun, Lean = 0.12f, Drop = 0.13f };
    public static readonly TextStyle Title = Lined(52) with { LowerColor = Palette.Sun, Lean = 0.12f, Drop = 0.13f };
    public static readonly TextStyle Head = Lined(34) with { Drop = 0.09f };
    public static readonly TextStyle HeadInk = Heavy(34, Palette.Ink);

    public static readonly TextStyle ButtonL = Lined(44) with { Drop = 0.09f, BrokenShare = TwoLines };
    public static readonly TextStyle ButtonM = Lined(29) with { Drop = 0.09f, BrokenShare = TwoLines };
    public static readonly TextStyle ButtonS = Lined(21) with { Drop = 0.09f, BrokenShare = TwoLines };
    public static readonly TextStyle ButtonInkL = Heavy(44, Palette.Ink) with { BrokenShare = TwoLines };
    public static readonly TextStyle ButtonInkM = Heavy(29, Palette.Ink) with { BrokenShare = TwoLines };
    public static readonly TextStyle ButtonInkS = Heavy(21, Palette.Ink) with { BrokenShare = TwoLines };

    public static readonly TextStyle Label = Heavy(22, Palette.Ink);
    public static readonly TextStyle LabelLight = Heavy(22, Color.White);
    public static readonly TextStyle LabelLined = Lined(22);

    public static readonly TextStyle Note = Heavy(18, Palette.RivalShade);
    public static readonly TextStyle NoteLight = Heavy(18, Color.White);
    public static readonly TextStyle NoteLined = Lined(18);

    public static readonly TextStyle Text = new(19, Palette.Ink);
    public static readonly TextStyle TextLight = new(19, Palette.Cream);
    public static readonly TextStyle Small = new(16, Palette.Ink);
    public static readonly TextStyle SmallLight = new(16, Palette.Cream);

    /// <summary>Words of a message box.</summary>
    public static readonly TextStyle Message = new(26, Palette.Ink) { LineHeight = 1.45f };

    /// <summary>For names of players: as they wrote them, smaller where they are long, and cut sooner than tiny.</summary>
    public static TextStyle ForNames(this TextStyle style, float smallestShare) =>
        style with { SmallestShare = smallestShare, CutsEnd = true };

    /// <summary>The same letters in another colour: light ones carry the ink line, dark ones none.</summary>
    public static TextStyle In(this TextStyle style, Color color) =>
        style with { Color = color, Outline = color == Color.White ? Palette.Ink : Color.Clear };

    /// <summary>Heavy capitals without a line.</summary>
    public static TextStyle Heavy(float size, Color color) =>
        new(size, color, FontStyle.Title) { IsCapitals = true, LineHeight = 1.45f };

    /// <summary>Heavy white capitals with an ink line, readable on everything.</summary>
    public static TextStyle Lined(float size) => Heavy(size, Color.White) with { Outline = Palette.Ink };
}
