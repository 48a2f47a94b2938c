/// <summary>
/// How far a ball flew, as players read it: to one decimal everywhere. Whole feet would tell 370 of a hit that isn't long enough
/// for a quest of 370 feet.
/// </summary>
public static class Feet
{
    /// <summary>For a number that counts up.</summary>
    public static string Form => TextOf(SysMessageType.Userprofile_Feet, "{0:#,0.#}");

    public static string TextOfHit(float feet) => string.Format(Form, feet);
}
