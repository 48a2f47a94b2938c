/// <summary>Tests a few matches in which some players drop out. `tools/StressTests` plays many more.</summary>
public sealed class MultiplayerDropoutTests
{
    [Theory]
    [InlineData(
        GameMode.BattleRoyale, MatchDisruption.ClosesTheGame, MatchPhase.Batting, MatchDisruption.LosesConnection,
        MatchPhase.Starting)]
    [InlineData(
        GameMode.Tournament, MatchDisruption.ClosesTheGame, MatchPhase.Batting, MatchDisruption.IsKilled, MatchPhase.Ending)]
    [InlineData(
        GameMode.PVP, MatchDisruption.LosesConnection, MatchPhase.Result, MatchDisruption.LosesConnection, MatchPhase.Rematch)]
    public void DisconnectingPlayers_CauseNoErrorsInMultiplayerMatch(
        GameMode mode, MatchDisruption first, MatchPhase when, MatchDisruption second, MatchPhase later)
    {
        // The two disruptions are given as pairs of what happens and in which phase of the match
        // it happens.
        using var test = new MultiplayerTest(mode, seed: 1, [(first, when), (second, later)]);
        test.Play();
        Assert.Empty(test.Faults);
        // An empty fault list would prove little if nothing had happened, so both disruptions must
        // have been applied and the match must have had hits.
        Assert.Equal((2, true), (test.AppliedEvents, test.HasHits));
    }
}
