/// <summary>What tables can't ask of the screens.</summary>
public static class ScreenPlaces
{
    /// <summary>For how many rows of a table there are places, where a screen doesn't make room for more.</summary>
    public const int GoldBuffs = 5, BallPacks = 3;

    /// <summary>How long the film lasts that brings gifts.</summary>
    public const int FilmSeconds = 15;
}
