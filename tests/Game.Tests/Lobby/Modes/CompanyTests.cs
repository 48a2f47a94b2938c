/// <summary>Tests matches of several players in which some drop out. `Storm companies` tries all combinations.</summary>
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
        // Both fates must have struck and balls must have been hit. Otherwise a trial in which
        // nothing happened would also report no faults, and the empty list above would prove
        // little.
        Assert.Equal((2, true), (company.Struck, company.HasHits));
    }
}
