namespace Engine;

/// <summary>How letters look. Sizes are heights of a capital letter in units of the screen plane.</summary>
public sealed record TextStyle(float Size, Color Color, FontStyle Font = FontStyle.Text)
{
    /// <summary>The ink line around the letters; clear for none.</summary>
    public Color Outline { get; init; } = Color.Clear;

    /// <summary>How far the outline reaches down a second time, as a share of the size: titles stand on it.</summary>
    public float Drop { get; init; }

    /// <summary>Colour of the letters' lower half, for titles in two colours.</summary>
    public Color? LowerColor { get; init; }

    /// <summary>How far the letters lean, as a share of their height.</summary>
    public float Lean { get; init; }

    /// <summary>Extra room between letters, as a share of the size.</summary>
    public float Spacing { get; init; }

    /// <summary>How much of that room a text that is too long gives up before its letters shrink.</summary>
    public float SpareSpacing { get; init; } = 0.04f;

    public float LineHeight { get; init; } = 1.65f;

    /// <summary>How far letters may shrink when a text is too long, as a share of the size.</summary>
    public float SmallestShare { get; init; } = 0.85f;

    public bool IsCapitals { get; init; }

    /// <summary>How large capitals are once they take more than one line, as a share of the size: on buttons, less.</summary>
    public float BrokenShare { get; init; } = 1;

    /// <summary>Below this share capitals break rather than shrink on, where they may take more than one line.</summary>
    public float UnbrokenShare { get; init; }

    /// <summary>What is too long even at the smallest size ends in dots.</summary>
    public bool CutsEnd { get; init; }

    /// <summary>The lines of a page fill its width; those of a screen are as even as can be.</summary>
    public bool FillsLines { get; init; }

    /// <summary>
    /// Signs such as "[FF8A1F]gold[-]" colour what stands between them. Not for texts that name players: those write what they
    /// like.
    /// </summary>
    public bool HasColors { get; init; }
}
