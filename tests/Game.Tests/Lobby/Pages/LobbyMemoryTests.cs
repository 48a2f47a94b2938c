/// <summary>Measures the memory of the whole process, so no other test may run at the same time.</summary>
[CollectionDefinition(nameof(LobbyMemoryTests), DisableParallelization = true)]
[Collection(nameof(LobbyMemoryTests))]
public sealed class LobbyMemoryTests
{
    [Fact]
    public void HourInLobby_KeepsMemoryAndRequestsLow()
    {
        using var visitor = new LobbyTestPlayer();
        visitor.WaitForEntry();
        visitor.Game.Pace = Pace.Steady(20);
        visitor.Run(30);
        visitor.Events.Clear();
        var before = GC.GetTotalMemory(forceFullCollection: true);
        visitor.Run(3600);
        Assert.InRange(visitor.Events.Count, 0, 60);
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, 500_000);
    }
}
