/// <summary>The small faces that players show one another in a match.</summary>
public static class Emoticons
{
    /// <summary>Each batter has so many. They are numbered from 0.</summary>
    public const int Count = 4;

    /// <param name="style">The batter's name, as pictures carry it.</param>
    public static string SpriteOf(int emoticon, string style) => $"Emoticon00{emoticon + 1}_{style}";

    public static bool Exists(int emoticon) => emoticon is >= 0 and < Count;
}
