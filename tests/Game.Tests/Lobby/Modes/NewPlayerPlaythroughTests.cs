/// <summary>Tests a new player's first minutes. `browse --hour` shows them.</summary>
public sealed class NewPlayerPlaythroughTests
{
    /// <summary>The simulated player reads, hesitates and makes mistakes.</summary>
    [Fact]
    public void NewPlayer_SoonHitsHomeRunWithoutLongWaits()
    {
        using var player = new OnlinePlayer(new() { HasTutorial = true });
        var hour = new NewPlayerPlaythrough(player) { Noted = static _ => { } };
        hour.Play(duels: 3); // the last duel follows a declined rematch
        Assert.InRange(hour.FirstHomerun, 30, 180);
        Assert.InRange(hour.LongestWait, 0.1, 3);
    }
}
