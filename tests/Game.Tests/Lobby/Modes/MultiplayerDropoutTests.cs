/// <summary>Tests matches of several players in which some drop out. `StressTests multiplayer` tries all combinations.</summary>
public sealed class MultiplayerDropoutTests
{
    [Theory]
    [InlineData(
        GameMode.BattleRoyale, PlayerEvent.ClosesTheGame, MatchMoment.Batting, PlayerEvent.LosesTheLine, MatchMoment.Meeting)]
    [InlineData(GameMode.Tournament, PlayerEvent.ClosesTheGame, MatchMoment.Batting, PlayerEvent.IsKilled, MatchMoment.Ending)]
    [InlineData(GameMode.PVP, PlayerEvent.LosesTheLine, MatchMoment.Result, PlayerEvent.LosesTheLine, MatchMoment.Rematch)]
    public void MultiplayerMatch_StaysConsistentAfterDropouts(
        GameMode mode, PlayerEvent first, MatchMoment when, PlayerEvent second, MatchMoment later)
    {
        using var test = new MultiplayerTest(mode, seed: 1, [(first, when), (second, later)]);
        test.Play();
        Assert.Empty(test.Faults);
        Assert.Equal((2, true), (test.AppliedEvents, test.HasHits));
    }
}
