/// <summary>Limits for values in the data tables, so that they fit the game's screens and films.</summary>
public static class DataTableLimits
{
    /// <summary>Maximum number of steps of the gold bonus in the challenge.</summary>
    public const int GoldBuffs = 5;

    /// <summary>Maximum number of pack sizes in which the shop sells a ball.</summary>
    public const int BallPacks = 3;

    /// <summary>The length of the film that players watch for a reward, in seconds. The server can't require more.</summary>
    public const int VideoSeconds = 15;
}
