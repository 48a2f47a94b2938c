/// <summary>Limits for the data tables that result from the layout of the screens.</summary>
public static class ScreenLayoutLimits
{
    /// <summary>Maximum number of table rows that fit on the screen.</summary>
    public const int GoldBuffs = 5, BallPacks = 3;

    /// <summary>The length of the animated film that players watch for a reward, in seconds.</summary>
    public const int VideoSeconds = 15;
}
