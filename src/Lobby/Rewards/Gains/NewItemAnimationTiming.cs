/// <summary>The timing of new cards and balls that fly to a progress bar, shared by all popups that show them.</summary>
static class NewItemAnimationTiming
{
    /// <summary>Delay between two copies, and flight time of each copy, in seconds.</summary>
    public const float Pause = 0.175f, Time = 0.35f;

    /// <summary>Maximum time from the first to the last copy, in seconds. Many copies fly faster or in groups.</summary>
    public const float MaxDuration = 3;
}
