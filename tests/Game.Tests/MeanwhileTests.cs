/// <summary>A few of the many pairs; the monkey tries all of them.</summary>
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

    /// <summary>Each page and window shows the player's data as they are, also when they come anew below it.</summary>
    [Fact]
    public void WhatLiesOpenInTheLobbyHearsOfChanges()
    {
        var places = Meanwhile.Stations.Where(static place => place.Method.Name is "OnPage" or "InRanking" or "InWindow");
        var faults = Meanwhile.TryInARow(places, Find(Meanwhile.Happenings, "HearOfChanges"));
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static Occasion Find(IReadOnlyList<Occasion> all, string name) => all.Single(one => one.Name == name);
}
