/// <summary>Simulates a new player's first minutes. `tools/Browser/browse --hour` saves pictures of the first hour.</summary>
public sealed class NewPlayerPlaythroughTests
{
    /// <summary>The simulated player reads, hesitates and makes mistakes.</summary>
    [Fact]
    public void NewPlayer_HitsHomeRunInThreeMinutesWithoutLongWaits()
    {
        using var player = new OnlinePlayer(new() { HasTutorial = true });
        var playthrough = new NewPlayerPlaythrough(player) { Noted = static _ => { } };
        playthrough.Play(duels: 3);
        Assert.InRange(playthrough.FirstHomerun, 30, 180);
        Assert.InRange(playthrough.LongestWait, 0.1, 3);
    }
}
