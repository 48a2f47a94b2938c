/// <summary>The emoticons that players can send to each other.</summary>
public static class Emoticons
{
    /// <summary>Number of emoticons per batter. They are numbered from 0.</summary>
    public const int Count = 4;

    /// <param name="style">The batter's name as used in the names of sprites, see <see cref="BatterAbilityCalculator"/>.</param>
    public static string GetSpriteName(int emoticon, string style) => $"Emoticon00{emoticon + 1}_{style}";

    public static bool Exists(int emoticon) => emoticon is >= 0 and < Count;
}
