/// <summary>The whole game in one go, as somebody who has just got it plays it; `browse --evening` shows the same.</summary>
public sealed class EveningTests
{
    [Fact]
    public void FromTheFirstStartToTheNextDayNothingStopsThePlayer()
    {
        using var player = new OnlinePlayer(new() { HasLessons = true });
        var stations = new List<string>();
        new Evening(player) { Reached = stations.Add }.Play();
        Assert.Equal(Evening.End, stations[^1]);
        var faults = ScreenFaults.LeftIn(player);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
