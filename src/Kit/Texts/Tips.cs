/// <summary>Good advice for those who wait.</summary>
public static class Tips
{
    const SysMessageType First = SysMessageType.Loading_001, Last = SysMessageType.Loading_070;

    public static SysMessageType Draw(Random random) => First + random.Next(Last - First + 1);
}
