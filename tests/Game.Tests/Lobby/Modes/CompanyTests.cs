/// <summary>
/// Real people on one set of servers: all see the same match, whatever happens to one of them, and the books agree with it.
/// `Storm companies` tries every fate at every moment.
/// </summary>
public sealed class CompanyTests
{
    [Theory]
    [InlineData(GameMode.BattleRoyale, Fate.ClosesTheGame, MatchMoment.Batting, Fate.LosesTheLine, MatchMoment.Meeting)]
    [InlineData(GameMode.Tournament, Fate.ClosesTheGame, MatchMoment.Batting, Fate.IsKilled, MatchMoment.Ending)]
    [InlineData(GameMode.PVP, Fate.LosesTheLine, MatchMoment.Result, Fate.LosesTheLine, MatchMoment.Rematch)]
    public void AllSeeTheSameMatchAndPayAndWinOnce(
        GameMode mode, Fate first, MatchMoment when, Fate second, MatchMoment later)
    {
        using var company = new CompanyTrial(mode, seed: 1, [(first, when), (second, later)]);
        company.Play();
        Assert.Empty(company.Faults);
        Assert.Equal((2, true), (company.Struck, company.HasHits));
    }
}
