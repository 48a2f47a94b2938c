public sealed class FirstDuelTests
{
    [Fact]
    public void NewPlayer_ReachesFirstSwingAndDuelWithFewClicks()
    {
        using var player = new OnlinePlayer(new() { HasTutorial = true, LocalPlayers = new() });
        var playthrough = new FirstStartPlaythrough(player);
        playthrough.Play();
        Assert.InRange(playthrough.ClicksBetween(0, playthrough.FirstSwing), 5, 15);
        Assert.InRange(playthrough.FirstSwing, 20, 50);
        Assert.InRange(playthrough.ClicksBetween(playthrough.TutorialMatchEnd, playthrough.FirstDuel), 1, 5);
        Assert.Empty(playthrough.UnreadTexts);
    }
}
