/// <summary>Runs short versions of some of the stress tests in tools/StressTests.</summary>
public sealed class StressTests
{
    [Fact]
    public async Task ServerCrashes_NeverLoseOrDuplicateSavedChanges()
    {
        var report = await ServerCrashTest.Run(4);
        Assert.True(report is { InTransaction: > 0, Purchases: > 0 }, report.ToString());
    }

    [Fact]
    public async Task SimultaneousRequests_AreAnsweredToTheRightPlayer()
    {
        var report = await LobbyLoadTest.Run(clients: 60, TimeSpan.FromSeconds(2));
        Assert.Equal(0, report.Errors);
        Assert.True(report.Answers >= 60);
    }

    [Fact]
    public void PowerCutsAndDamagedFiles_LoseNoAccounts()
    {
        var report = PowerCutTest.Run(200);
        Assert.True(report.Restored > 0, report.ToString());
    }

    [Fact]
    public void GameData_MatchesServerDataAfterFailedRequests() =>
        Assert.Empty(RequestFaultTest.TryAll(static _ => { }, Environment.ProcessorCount));

    [Fact]
    public void DamagingOneSaveFile_DoesNotLoseThePlayersAccount() =>
        Assert.All(FileDamageTest.Run(number: 1, Environment.ProcessorCount), static file => Assert.Empty(file.Others));

    [Fact]
    public void InterruptedUpdate_LeavesEitherOldOrNewFiles() => PatchInterruptionTest.Run(6);
}
