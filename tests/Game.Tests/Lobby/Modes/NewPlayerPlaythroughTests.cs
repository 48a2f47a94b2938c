/// <summary>Tests a new player's first minutes. `browse --hour` shows them.</summary>
public sealed class NewPlayerPlaythroughTests
{
    /// <summary>The simulated player reads, hesitates and makes mistakes.</summary>
    [Fact]
    public void NewPlayer_SoonHitsHomeRunWithoutLongWaits()
    {
        using var player = new OnlinePlayer(new() { HasTutorial = true });
        var playthrough = new NewPlayerPlaythrough(player) { Noted = static _ => { } };
        playthrough.Play(duels: 3); // the last duel follows a declined rematch
        Assert.InRange(playthrough.FirstHomerun, 30, 180);
        Assert.InRange(playthrough.LongestWait, 0.1, 3);
    }
}
