/// <summary>The timing of the animation in which new cards or balls fly in, shared by all popups that play it.</summary>
static class NewItemAnimationTiming
{
    /// <summary>Time until the next card or ball starts to fly, in seconds. Many cards start at shorter intervals.</summary>
    public const float Pause = 0.175f;

    /// <summary>Flight time of each card or ball, in seconds.</summary>
    public const float Time = 0.35f;

    /// <summary>Maximum time from the start of the first card or ball to the start of the last one, in seconds.</summary>
    public const float MaxDuration = 3;
}
