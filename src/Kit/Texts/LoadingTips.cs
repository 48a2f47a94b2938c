public static class LoadingTips
{
    static readonly SysMessageType[] all =
        [.. Enum.GetValues<SysMessageType>().Where(static text => $"{text}".StartsWith("Loading_0", StringComparison.Ordinal))];

    public static SysMessageType Pick(Random random) => all[random.Next(all.Length)];
}
