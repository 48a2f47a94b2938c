/// <summary>Gained cards and balls fly to their gauge in one beat, wherever that is.</summary>
static class GainFlight
{
    /// <summary>Between two copies, and on the way of each.</summary>
    public const float Pause = 0.175f, Time = 0.35f;

    /// <summary>Many come faster, or several at once, so that nobody waits long.</summary>
    public const float LongestShow = 3;
}
