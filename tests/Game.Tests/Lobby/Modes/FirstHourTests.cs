/// <summary>What a newcomer's first minutes promise; `browse --hour` shows them, and ten duels after them.</summary>
public sealed class FirstHourTests
{
    /// <summary>With a hand that reads, thinks and errs.</summary>
    [Fact]
    public void ANewcomerSoonHitsAHomeRunAndIsNeverLeftAlone()
    {
        using var player = new OnlinePlayer(new() { HasLessons = true });
        var hour = new FirstHour(player) { Noted = static _ => { } };
        hour.Play(duels: 3); // before the last one a rival has to go who was asked for another match
        Assert.InRange(hour.FirstHomerun, 30, 180);
        Assert.InRange(hour.LongestWait, 0.1, 3);
    }
}
