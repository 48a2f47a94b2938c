/// <summary>Tests events that happen at unexpected moments. The monkey tries all combinations.</summary>
public sealed class InterruptionTests
{
    [Theory]
    [InlineData("InAMatch(PVP BallFlies)", "Follow(OfAFriend Open)")]
    [InlineData("InAMatch(Challenge BetweenBalls)", "LoseTheMatchsLine")]
    [InlineData("InWindow(Options)", "SpeakSpanish")]
    [InlineData("WhileTaking(Goal Asked)", "CloseTheServers")]
    [InlineData("WhileTaking(HomeFilm Asked)", "CloseTheLid(StandsStill)")]
    public void UnexpectedEvent_LosesNothing(string step, string happening) =>
        Assert.Equal(
            [], InterruptionTest.Try(Find(InterruptionTest.Stations, step), Find(InterruptionTest.Interruptions, happening))!);

    /// <summary>Pages and windows have to show reloaded data without disturbing the player.</summary>
    [Theory]
    [InlineData("HearOfChanges")]
    [InlineData("HearNothingNew")]
    public void OpenLobbyWindows_FollowDataReload(string happening)
    {
        var places = InterruptionTest.Stations.Where(static place => place.Method.Name is "OnPage" or "InRanking" or "InWindow");
        var faults = InterruptionTest.TryInARow(places, Find(InterruptionTest.Interruptions, happening));
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static TestStep Find(IReadOnlyList<TestStep> all, string name) => all.Single(one => one.Name == name);
}
