using Engine;
using Tamrik;

public sealed class CrashTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly OnlinePlayer player = new();

    public void Dispose()
    {
        player.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Settings, files and window come before the game, and may be missing.</summary>
    [Fact]
    public void AnErrorBeforeTheGameLeavesOneToo()
    {
        var isApp = true;
        var start = new Thread(() =>
        {
            isApp = App.IsRunning;
            Record.Exception(
                () => new CrashReports(folder).Watch(
                    () => throw new FileNotFoundException("Settings are missing."), isKnown: static _ => false));
        });
        start.Start();
        start.Join();
        Assert.False(isApp);
        Assert.Contains("Settings are missing.", File.ReadAllText(Directory.GetFiles(folder).Single()));
    }

    /// <summary>It may be somebody else's, after a start with their rights.</summary>
    [Fact]
    public void AReportThatCannotBeReadHoldsNobodyUp()
    {
        using var report = new FileStream(
            Path.Combine(folder, "error-report.txt"), FileMode.Create, FileAccess.Write, FileShare.None);
        var goesOn = false;
        new CrashReports(folder).Ask(next: () => goesOn = true);
        Assert.True(goesOn);
    }

    [Fact]
    public void AnErrorLeavesAReportWithoutThePlayerAndTheNextStartAsksOnce()
    {
        var crashes = new CrashReports(folder);
        crashes.Listen();
        player.App.SetService(crashes);
        player.ComeIn("Zebulon");
        Log.Info($"Zebulon has the pass {Account.AccountId}.");
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        var longTrace = new string('.', 5000);
        Assert.Throws<FileNotFoundException>(
            () => crashes.Watch(
                () => throw new FileNotFoundException($"{home}/ball.glb is not there.{longTrace}"), isKnown: static _ => false));

        var report = File.ReadAllText(Directory.GetFiles(folder).Single());
        Assert.Contains("ball.glb", report);
        Assert.Contains("Event: Lobby", report);
        foreach (var secret in new[] { home, "Zebulon", Account.AccountId })
            Assert.DoesNotContain(secret, report);

        player.BeginAtTitle();
        player.Play(() => UIManager.Instance.GetPopupCount() > 0 && ScreenFadeManager.Instance.IsFadeEnd);
        player.Run(seconds: 0.3f);
        player.Click(UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!.OKBtn);
        var mail = Uri.UnescapeDataString(((HeadlessPlatform)player.App.Platform).OpenedAddress!);
        Assert.Contains("ball.glb", mail);
        Assert.Contains("has the pass", mail); // the last that happened
        player.Play(() => LobbyController.Current is not null);
        Assert.Empty(Directory.GetFiles(folder));
    }
}
