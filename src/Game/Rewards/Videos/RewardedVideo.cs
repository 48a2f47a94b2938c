/// <summary>Videos that pay.</summary>
public static class RewardedVideo
{
    /// <summary>The player may watch another one here.</summary>
    public static bool IsOpen(ADShowType placement) => false;

    public static void WatchForBox(long boxSeq)
    {
    }
}
