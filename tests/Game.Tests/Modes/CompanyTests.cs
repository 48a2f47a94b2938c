/// <summary>
/// Real people on one set of servers: all see the same match, whatever happens to one of them, and the books agree with it.
/// `Storm companies` tries every fate at every moment.
/// </summary>
public sealed class CompanyTests
{
    [Theory]
    [InlineData(GameMode.BattleRoyale, Fate.LosesTheLine, MatchMoment.Meeting)]
    [InlineData(GameMode.Tournament, Fate.IsKilled, MatchMoment.Ending)]
    public void AllSeeTheSameMatchAndPayAndWinOnce(GameMode mode, Fate fate, MatchMoment when)
    {
        using var company = new CompanyTrial(mode, seed: 1, [(Fate.ClosesTheGame, MatchMoment.Batting), (fate, when)]);
        company.Play();
        Assert.Empty(company.Faults);
        Assert.Equal((2, true), (company.Struck, company.HasHits));
    }
}
