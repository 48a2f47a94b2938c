/// <summary>
/// Formats the distance of a hit in feet, with up to one decimal. Without the decimal, a hit of 369.8 feet would be shown as 370,
/// although it isn't long enough for a quest of 370 feet.
/// </summary>
public static class DistanceFormatter
{
    /// <summary>The format string for a distance, which animated counters need.</summary>
    public static string Format => TextOf(SysMessageType.Userprofile_Feet, "{0:#,0.#}");

    public static string FormatHit(float feet) => string.Format(Format, feet);
}
