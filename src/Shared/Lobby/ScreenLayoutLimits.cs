/// <summary>Limits for values in the data tables, because of what the screens can display.</summary>
public static class ScreenLayoutLimits
{
    /// <summary>Maximum number of gold bonuses and sizes of ball packs that fit on the screen.</summary>
    public const int GoldBuffs = 5, BallPacks = 3;

    /// <summary>The length of the animated film that players watch for a reward, in seconds.</summary>
    public const int VideoSeconds = 15;
}
