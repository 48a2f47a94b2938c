/// <summary>Tests a new player's first minutes. `browse --hour` shows them.</summary>
public sealed class FirstHourTests
{
    /// <summary>The simulated player reads, hesitates and makes mistakes.</summary>
    [Fact]
    public void ANewcomerSoonHitsAHomeRunAndIsNeverLeftAlone()
    {
        using var player = new OnlinePlayer(new() { HasLessons = true });
        var hour = new FirstHour(player) { Noted = static _ => { } };
        hour.Play(duels: 3); // the last duel follows a declined rematch
        Assert.InRange(hour.FirstHomerun, 30, 180);
        Assert.InRange(hour.LongestWait, 0.1, 3);
    }
}
