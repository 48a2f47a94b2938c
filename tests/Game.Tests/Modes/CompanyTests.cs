/// <summary>
/// Real people on one set of servers: all see the same match, whatever happens to one of them, and the books agree with it.
/// `Storm companies` tries every fate at every moment.
/// </summary>
public sealed class CompanyTests
{
    [Theory]
    [InlineData(GameMode.BattleRoyale, Fate.LosesTheLine, Moment.Meeting)]
    [InlineData(GameMode.Tournament, Fate.IsKilled, Moment.Ending)]
    public void AllSeeTheSameMatchAndPayAndWinOnce(GameMode mode, Fate fate, Moment when)
    {
        using var company = new CompanyTrial(mode, seed: 1, [(Fate.ClosesTheGame, Moment.Batting), (fate, when)]);
        company.Play();
        Assert.Empty(company.Faults);
        Assert.Equal(2, company.Struck);
    }
}
