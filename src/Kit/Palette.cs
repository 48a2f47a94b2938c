using Engine;

/// <summary>The colours of the game. Names that end in "Shade" stand for darker versions.</summary>
public static class Palette
{
    public static readonly Color Ink = Color.Hex("262650");
    public static readonly Color Night = Color.Hex("3D3F7E");
    public static readonly Color NightShade = Color.Hex("262560");
    public static readonly Color Cream = Color.Hex("FFF6E2");
    public static readonly Color Stone = Color.Hex("B7B8DE");
    public static readonly Color StoneShade = Color.Hex("8281A9");

    /// <summary>The colour of the player's own side.</summary>
    public static readonly Color Tangerine = Color.Hex("FF8A1F");

    public static readonly Color TangerineShade = Color.Hex("E55A34");

    /// <summary>The colour of the opponent's side.</summary>
    public static readonly Color Opponent = Color.Hex("5A66F2");

    public static readonly Color OpponentShade = Color.Hex("2F31B8");

    /// <summary>The colour for gold, hits and rewards.</summary>
    public static readonly Color Sun = Color.Hex("FFCB2E");

    /// <summary>The colour for the glow behind rewards and for highlighted records.</summary>
    public static readonly Color SunLight = Color.Hex("FFF3B0");

    /// <summary>The colour for notifications, warnings and prices that the player can't afford.</summary>
    public static readonly Color Coral = Color.Hex("FF5468");

    /// <summary>The colour for warning texts on a cream background.</summary>
    public static readonly Color CoralShade = Color.Hex("C2284F");

    /// <summary>The colour for confirmations, gems and increases.</summary>
    public static readonly Color Mint = Color.Hex("1FC4A6");

    public static readonly Color MintLight = Color.Hex("5BE8C4");
    public static readonly Color CoralLight = Color.Hex("FF96A2");
    public static readonly Color Sky = Color.Hex("4FBDF0");

    /// <summary>The colour for the background of portraits.</summary>
    public static readonly Color SkyLight = Color.Hex("E4F4FA");

    public static readonly Color ClayLight = Color.Hex("EFC08D");
    public static readonly Color WallGreen = Color.Hex("2E8060");
}
