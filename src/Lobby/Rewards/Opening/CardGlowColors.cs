using Engine;
using Swingvale;

/// <summary>The colours of the light around a card. They show the card's grade before it turns over.</summary>
/// <param name="Far">The colour at the edges of the screen.</param>
public readonly record struct CardGlowColors(Color Inner, Color Outer, Color Far)
{
    /// <summary>The light before the first item has been revealed.</summary>
    public static readonly CardGlowColors None = new(Color.Hex("C77BB8"), Color.Hex("7A44B8"), Color.Hex("4E2C96"));

    static readonly CardGlowColors[] lights =
    [
        new(Color.Hex("CFCBF2"), Color.Hex("7C6FD0"), Color.Hex("5647B4")),
        new(Color.Hex("7DF0D2"), Color.Hex("1AA39B"), Color.Hex("1F6FA8")),
        new(Color.Hex("9BE1FF"), Color.Hex("2F86E8"), Color.Hex("3A48C8")),
        new(Color.Hex("FFC27A"), Color.Hex("FF6F2E"), Color.Hex("C43A6E")),
        new(Color.Hex("FFE58A"), Color.Hex("FF5468"), Color.Hex("A63AA8")),
    ];

    public static CardGlowColors Of(GradeType grade) => lights[Math.Clamp((int)grade, 1, lights.Length) - 1];

    /// <summary>Returns whether a grade is among the two highest, whose cards are revealed with a longer animation.</summary>
    public static bool IsRare(GradeType grade) => grade is GradeType.Allstar or GradeType.Legend;
}
