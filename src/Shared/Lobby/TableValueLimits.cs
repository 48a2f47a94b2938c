/// <summary>Limits for values in the data tables. The screens can't display more.</summary>
public static class TableValueLimits
{
    /// <summary>Maximum number of steps of the gold bonus in the challenge.</summary>
    public const int GoldBuffs = 5;

    /// <summary>Maximum number of pack sizes in which the shop sells a ball.</summary>
    public const int BallPacks = 3;

    /// <summary>The length of the animated film that players watch for a reward, in seconds.</summary>
    public const int VideoSeconds = 15;
}
