namespace Engine;

/// <summary>The appearance of a text. Its size is the height of a capital letter in units of the screen plane.</summary>
public sealed record TextStyle(float Size, Color Color, FontStyle Font = FontStyle.Text)
{
    public Color Outline { get; init; } = Color.Clear;

    /// <summary>Distance between the letters and their drop shadow below, as a fraction of the size. Needs an outline.</summary>
    public float Shadow { get; init; }

    /// <summary>Colour of the lower half of the letters, for titles in two colours.</summary>
    public Color? LowerColor { get; init; }

    /// <summary>Slant of the letters to the right, as a fraction of their height.</summary>
    public float Slant { get; init; }

    /// <summary>Additional space between letters, as a fraction of the size.</summary>
    public float Spacing { get; init; }

    /// <summary>Space to remove between letters before a text that is too long shrinks, as a fraction of the size.</summary>
    public float SpareSpacing { get; init; } = 0.04f;

    public float LineHeight { get; init; } = 1.65f;

    /// <summary>Smallest size to which a long text can shrink, as a fraction of <see cref="Size"/>.</summary>
    public float MinScale { get; init; } = 0.85f;

    public bool IsCapitals { get; init; }

    /// <summary>Size of a text in capitals that was broken into lines, as a fraction of <see cref="Size"/>.</summary>
    public float MultilineScale { get; init; } = 1;

    /// <summary>
    /// Smallest size of capitals on a single line, as a fraction of <see cref="Size"/>. Longer texts are broken into lines, if
    /// the label allows it.
    /// </summary>
    public float MinSingleLineScale { get; init; }

    /// <summary>Whether a text on a single line ends with "…" if it is too long even at its smallest size.</summary>
    public bool HasEllipsis { get; init; }

    /// <summary>Whether lines use the full width, as on a page of text. If not, short texts get lines of similar width.</summary>
    public bool FillsLines { get; init; }

    /// <summary>Whether the text can contain colours, as in "[FF8A1F]gold[-]". Don't use this with names of players.</summary>
    public bool HasColors { get; init; }
}
