/// <summary>Tests a few of the random matches that <c>tools/Monkey</c> plays.</summary>
public sealed class RandomizedMatchTests
{
    [Theory]
    [InlineData(GameMode.PVP, 1)]
    [InlineData(GameMode.PVP, 2)]
    [InlineData(GameMode.BattleRoyale, 3)]
    [InlineData(GameMode.Tournament, 4)]
    [InlineData(GameMode.Challenge, 5)]
    public void MatchUnderRandomConditions_FinishesWithoutErrors(GameMode mode, int seed)
    {
        // The seed goes to the runner before the match, and faults are gathered in its statistics,
        // so they are checked after the whole match.
        using var trial = new RandomMatchRunner(seed);
        trial.PlayMatch(mode);
        Assert.Empty(trial.Statistics.Faults);
    }
}
