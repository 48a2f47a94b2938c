/// <summary>Tests some events, such as a lost connection, at unexpected moments. tools/Monkey tests all combinations.</summary>
public sealed class GameInterruptionTests
{
    /// <summary>
    /// Both strings must equal the Name of a step exactly, including the parentheses, because Find
    /// looks them up. An empty result from Try means that no faults were found.
    /// </summary>
    [Theory]
    [InlineData("InMatch(PVP BallFlies)", "OpenInvitation(FromFriend Open)")]
    [InlineData("InMatch(Challenge BetweenBalls)", "LoseMatchConnection")]
    [InlineData("InPopup(Options)", "ChangeLanguage")]
    [InlineData("WhileClaiming(Goal Requested)", "StartMaintenance")]
    [InlineData("WhileClaiming(HomeVideo Requested)", "SleepBriefly(Stops)")]
    public void LostConnectionOrMaintenance_DoesNotLoseProgress(string situation, string interruption) =>
        Assert.Equal(
            [], InterruptionTest.Try(Find(InterruptionTest.Situations, situation), Find(InterruptionTest.Events, interruption))!);

    [Theory]
    [InlineData("ReloadChangedData")]
    [InlineData("ReloadUnchangedData")]
    public void OpenLobbyScreens_ShowNewDataAfterReload(string interruption)
    {
        // Steps are chosen by the name of the method behind them, so renaming one of these methods
        // drops its steps from the test without an error.
        var places = InterruptionTest.Situations.Where(
            static place => place.Method.Name is "OnPage" or "OnRankingTab" or "InPopup");
        var faults = InterruptionTest.TryAllInOneGame(places, Find(InterruptionTest.Events, interruption));
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// Single throws if no step or more than one has the name, so a misspelt name fails the test
    /// instead of skipping it.
    /// </summary>
    static TestStep Find(IReadOnlyList<TestStep> all, string name) => all.Single(one => one.Name == name);
}
