/// <summary>Measures the memory of the whole process, so no other test may run at the same time.</summary>
[CollectionDefinition(nameof(LobbyMemoryLeakTests), DisableParallelization = true)]
[Collection(nameof(LobbyMemoryLeakTests))]
public sealed class LobbyMemoryLeakTests
{
    [Fact]
    public void OneHourInLobby_LeaksNoMemoryAndSendsFewRequests()
    {
        using var player = new LobbyTestPlayer();
        player.WaitForEntry();
        player.Game.FrameTiming = FrameTiming.Steady(20);
        player.Run(30);
        player.Events.Clear();
        var before = GC.GetTotalMemory(forceFullCollection: true);
        player.Run(3600);
        Assert.InRange(player.Events.Count, 0, 60);
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, 500_000);
    }
}
