using Engine;
using Swingvale;

/// <summary>The light in which a grade shines: it tells the grade before the card has turned.</summary>
/// <param name="Far">Where the light ends.</param>
public readonly record struct GradeLight(Color Inner, Color Outer, Color Far)
{
    /// <summary>Nothing has come out yet: the light is still in the box.</summary>
    public static readonly GradeLight None = new(Color.Hex("C77BB8"), Color.Hex("7A44B8"), Color.Hex("4E2C96"));

    static readonly GradeLight[] lights =
    [
        new(Color.Hex("CFCBF2"), Color.Hex("7C6FD0"), Color.Hex("5647B4")),
        new(Color.Hex("7DF0D2"), Color.Hex("1AA39B"), Color.Hex("1F6FA8")),
        new(Color.Hex("9BE1FF"), Color.Hex("2F86E8"), Color.Hex("3A48C8")),
        new(Color.Hex("FFC27A"), Color.Hex("FF6F2E"), Color.Hex("C43A6E")),
        new(Color.Hex("FFE58A"), Color.Hex("FF5468"), Color.Hex("A63AA8")),
    ];

    public static GradeLight Of(GradeType grade) => lights[Math.Clamp((int)grade, 1, lights.Length) - 1];

    /// <summary>The two highest grades make everybody hold their breath.</summary>
    public static bool IsRare(GradeType grade) => grade is GradeType.Allstar or GradeType.Legend;
}
