/// <summary>Tests events that happen at unexpected moments. The monkey tries all combinations.</summary>
public sealed class MeanwhileTests
{
    [Theory]
    [InlineData("InAMatch(PVP BallFlies)", "Follow(OfAFriend Open)")]
    [InlineData("InAMatch(Challenge BetweenBalls)", "LoseTheMatchsLine")]
    [InlineData("InWindow(Options)", "SpeakSpanish")]
    [InlineData("WhileTaking(Goal Asked)", "CloseTheServers")]
    [InlineData("WhileTaking(HomeFilm Asked)", "CloseTheLid(StandsStill)")]
    public void ThePlayerGoesOnAndLosesNothing(string station, string happening) =>
        Assert.Equal([], Meanwhile.Try(Find(Meanwhile.Stations, station), Find(Meanwhile.Happenings, happening))!);

    /// <summary>Pages and windows have to show reloaded data without disturbing the player.</summary>
    [Theory]
    [InlineData("HearOfChanges")]
    [InlineData("HearNothingNew")]
    public void WhatLiesOpenInTheLobbyHearsOfChanges(string happening)
    {
        var places = Meanwhile.Stations.Where(static place => place.Method.Name is "OnPage" or "InRanking" or "InWindow");
        var faults = Meanwhile.TryInARow(places, Find(Meanwhile.Happenings, happening));
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static Occasion Find(IReadOnlyList<Occasion> all, string name) => all.Single(one => one.Name == name);
}
