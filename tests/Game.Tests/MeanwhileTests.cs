/// <summary>A few of the many pairs; the monkey tries all of them.</summary>
public sealed class MeanwhileTests
{
    [Theory]
    [InlineData("InAMatch(PVP BallFlies)", "Follow(OfAFriend Open)")]
    [InlineData("InWindow(Options)", "SpeakSpanish")]
    [InlineData("WhileTaking(Goal Asked)", "CloseTheServers")]
    public void ThePlayerGoesOnAndLosesNothing(string station, string happening) =>
        Assert.Equal([], Meanwhile.Try(Find(Meanwhile.Stations, station), Find(Meanwhile.Happenings, happening))!);

    static Occasion Find(IReadOnlyList<Occasion> all, string name) => all.Single(one => one.Name == name);
}
