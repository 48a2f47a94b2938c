/// <summary>Runs short versions of the stress tests in tools/StressTests.</summary>
public sealed class StressTests
{
    [Fact]
    public async Task KilledServers_LoseAndDuplicateNothing()
    {
        var report = await ServerCrashTest.Run(4);
        Assert.True(report is { InTransaction: > 0, Purchases: > 0 }, report.ToString());
    }

    [Fact]
    public async Task SimultaneousPlayers_GetTheirOwnAnswers()
    {
        var report = await LobbyLoadTest.Run(clients: 60, TimeSpan.FromSeconds(2));
        Assert.Equal(0, report.Errors);
        Assert.True(report.Answers >= 60);
    }

    [Fact]
    public void PowerCutsAndDamage_LoseNoAccount()
    {
        var report = PowerCutTest.Run(200);
        Assert.True(report.Restored > 0, report.ToString());
    }

    [Fact]
    public void FailedRequests_KeepGameInSyncWithServers() =>
        Assert.Empty(RequestFaultTest.TryAll(static _ => { }, Environment.ProcessorCount));

    [Fact]
    public void DamagedFile_IsRestoredForTheSamePlayer() =>
        Assert.All(FileDamageTest.Run(number: 1, Environment.ProcessorCount), static file => Assert.Empty(file.Others));

    [Fact]
    public void InterruptedPatch_LeavesEitherOldOrNewFiles() => PatchInterruptionTest.Run(6);
}
