/// <summary>Tests some events at unexpected moments. tools/Monkey tests all combinations.</summary>
public sealed class InterruptionTests
{
    /// <summary>
    /// Each pair names a situation and the interruption that happens in it. The names must match
    /// those of the steps exactly, and Try must return an empty list.
    /// </summary>
    [Theory]
    [InlineData("InMatch(PVP BallFlies)", "OpenInvitation(FromFriend Open)")]
    [InlineData("InMatch(Challenge BetweenBalls)", "LoseMatchConnection")]
    [InlineData("InPopup(Options)", "ChangeLanguage")]
    [InlineData("WhileClaiming(Goal Requested)", "StartMaintenance")]
    [InlineData("WhileClaiming(HomeVideo Requested)", "SleepBriefly(Stops)")]
    public void UnexpectedEvent_LosesNothing(string situation, string interruption) =>
        Assert.Equal(
            [], InterruptionTest.Try(Find(InterruptionTest.Stations, situation), Find(InterruptionTest.Interruptions, interruption))!);

    /// <summary>Pages and popups must show reloaded data without disturbing the player.</summary>
    [Theory]
    [InlineData("ReloadChangedData")]
    [InlineData("ReloadUnchangedData")]
    public void OpenLobbyWindows_FollowDataReload(string interruption)
    {
        // Picks the steps by the name of their method, so a new kind of page or popup is only
        // covered once its method is added here.
        var places = InterruptionTest.Stations.Where(static place => place.Method.Name is "OnPage" or "OnRankingTab" or "InPopup");
        var faults = InterruptionTest.TryInARow(places, Find(InterruptionTest.Interruptions, interruption));
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// Exactly one step must have the name; otherwise Single throws, and the test fails before it
    /// plays anything.
    /// </summary>
    static TestStep Find(IReadOnlyList<TestStep> all, string name) => all.Single(one => one.Name == name);
}
