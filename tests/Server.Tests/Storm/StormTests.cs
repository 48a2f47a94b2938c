/// <summary>Short versions of the stress tests in tools/Storm.</summary>
public sealed class StormTests
{
    [Fact]
    public async Task ServersThatAreKilledLoseAndDoubleNothing()
    {
        var report = await Kills.Commit(4);
        Assert.True(report is { InTransaction: > 0, Purchases: > 0 }, report.ToString());
    }

    [Fact]
    public async Task ManyPlayersAtOnceGetTheirOwnAnswers()
    {
        var report = await Crowd.Gather(clients: 60, TimeSpan.FromSeconds(2));
        Assert.Equal(0, report.Errors);
        Assert.True(report.Answers >= 60);
    }

    [Fact]
    public void PowerCutsAndDamageLeaveEveryAccount()
    {
        var report = PowerCuts.Commit(200);
        Assert.True(report.Mended > 0, report.ToString());
    }

    [Fact]
    public void AfterEachChangeTheGameHasWhatTheServersHaveHoweverItsRequestFared() =>
        Assert.Empty(Changes.TryAll(static _ => { }, Environment.ProcessorCount));

    [Fact]
    public void WhicheverFileIsDamagedTheSamePlayerComesBack() =>
        Assert.All(Damages.Do(number: 1, Environment.ProcessorCount), static file => Assert.Empty(file.Others));

    [Fact]
    public void AGameThatIsEndedWhileItPatchesHasOldFilesOrNewOnes() => PatchCuts.Commit(6);
}
