using Engine;
using Tamrik;

/// <summary>Reports contain the log of the whole process, so no other test may run at the same time.</summary>
[CollectionDefinition(nameof(CrashReportTests), DisableParallelization = true)]
[Collection(nameof(CrashReportTests))]
public sealed class CrashReportTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly OnlinePlayer player = new();

    public void Dispose()
    {
        player.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The game may fail before its settings and content files are loaded.</summary>
    [Fact]
    public void ErrorBeforeGameStarts_CreatesReport()
    {
        var crashes = new CrashReportWriter(folder);
        var isApp = true;
        var start = new Thread(() =>
        {
            isApp = App.IsRunning;
            Record.Exception(
                () => crashes.Run(
                    () => throw new FileNotFoundException("Settings are missing."), isKnown: static _ => false));
        });
        start.Start();
        start.Join();
        Assert.False(isApp);
        var report = Directory.GetFiles(folder).Single();
        Assert.Contains("Settings are missing.", File.ReadAllText(report));
        Assert.Equal(report, crashes.UnreportedCrash);
    }

    /// <summary>The game continues, so players needn't be asked. The report helps if they describe a problem later.</summary>
    [Fact]
    public void HandledError_CreatesReportWithoutAskingPlayer()
    {
        var crashes = new CrashReportWriter(folder);
        crashes.StartRecording();
        player.App.SetService(crashes);
        player.EnterLobby("Max");
        LogErrorOnOtherThread("Max's box has no lid, says Boxes.MaxBy.");
        var report = File.ReadAllText(Directory.GetFiles(folder).Single());
        Assert.Contains(" …'s box has no lid, says Boxes.MaxBy.", report);
        Assert.Contains("Event: Lobby", report);

        var goesOn = false;
        new CrashReportWriter(folder).AskToSend(next: () => goesOn = true);
        Assert.True(goesOn);
    }

    /// <summary>The file of the report may belong to another user of the computer.</summary>
    [Fact]
    public void UnreadableCrashReport_DoesNotPreventGameStart()
    {
        using var report = new FileStream(
            Path.Combine(folder, "error-report.txt"), FileMode.Create, FileAccess.Write, FileShare.None);
        var goesOn = false;
        new CrashReportWriter(folder).AskToSend(next: () => goesOn = true);
        Assert.True(goesOn);
    }

    [Fact]
    public void CrashReport_OmitsPersonalDataAndIsOfferedOnce()
    {
        var crashes = new CrashReportWriter(folder);
        crashes.StartRecording();
        player.App.SetService(crashes);
        const string name = "민수";
        player.EnterLobby(name);
        Log.Info($"{name} has the pass {Account.AccountId}.");
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        var longTrace = new string('.', 5000);
        Assert.Throws<FileNotFoundException>(
            () => crashes.Run(
                () => throw new FileNotFoundException($"{home}/ball.glb is not there.{longTrace}"), isKnown: static _ => false));

        var report = File.ReadAllText(Directory.GetFiles(folder).Single());
        Assert.Contains("ball.glb", report);
        Assert.Contains("Event: Lobby", report);
        foreach (var secret in new[] { home, name, Account.AccountId })
            Assert.DoesNotContain(secret, report);

        var mail = SendReport();
        Assert.Contains("ball.glb", mail);
        Assert.Contains("has the pass", mail);
        player.Play(() => LobbyController.Current is not null);

        Assert.Equal(report, File.ReadAllText(Directory.GetFiles(folder).Single()));
        var asksAgain = true;
        new CrashReportWriter(folder).AskToSend(next: () => asksAgain = false);
        Assert.False(asksAgain);

        LogErrorOnOtherThread("A box has no lid.");
        var both = File.ReadAllText(Directory.GetFiles(folder).Single());
        Assert.Contains("A box has no lid.", both);
        Assert.EndsWith(report, both);
    }

    /// <summary>The last error is often only a consequence of an earlier one.</summary>
    [Fact]
    public void CrashReport_AlsoContainsEarlierErrors()
    {
        var crashes = new CrashReportWriter(folder);
        crashes.StartRecording();
        player.App.SetService(crashes);
        player.EnterLobby("Max");
        var calls = string.Concat(Enumerable.Repeat("\n   at Game.GoOn() in Game.cs:line 7", 50));
        LogErrorOnOtherThread($"The park is damaged.{calls}");
        Assert.Throws<InvalidDataException>(
            () => crashes.Run(() => throw new InvalidDataException($"There is no park.{calls}"), isKnown: static _ => false));
        Assert.Contains("The park is damaged.", SendReport());
    }

    /// <summary>Restarts the game and returns the mail that it offers to send.</summary>
    string SendReport()
    {
        player.OpenTitleScreen();
        player.Play(() => UIManager.Instance.GetPopupCount() > 0 && ScreenFadeManager.Instance.IsFadeEnd);
        player.Run(seconds: 0.3f);
        player.Click(UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!.OKBtn);
        return Uri.UnescapeDataString(((HeadlessPlatform)player.App.Platform).OpenedAddress!);
    }

    /// <summary>Logs an error on another thread, because errors on the game's thread fail the test.</summary>
    static void LogErrorOnOtherThread(string text)
    {
        var worker = new Thread(() => Log.Error(new InvalidDataException(text)));
        worker.Start();
        worker.Join();
    }
}
