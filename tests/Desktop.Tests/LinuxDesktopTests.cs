using System.Diagnostics;
using System.Runtime.Versioning;
using Desktop;

/// <summary>Tests notifications and links. Changes environment variables, so no other test may run at the same time.</summary>
[CollectionDefinition(nameof(LinuxDesktopTests), DisableParallelization = true)]
[Collection(nameof(LinuxDesktopTests))]
[SupportedOSPlatform("linux")]
public sealed class LinuxDesktopTests : IDisposable
{
    static readonly string[] folders = ["HOME", "XDG_DATA_HOME", "XDG_CONFIG_HOME"];

    /// <summary>Maximum time to wait for another process, which can start slowly on a busy computer.</summary>
    static readonly TimeSpan timeout = TimeSpan.FromMinutes(2);

    readonly Dictionary<string, string?> before = folders.ToDictionary(static name => name, Environment.GetEnvironmentVariable);
    readonly string home = Directory.CreateTempSubdirectory("home").FullName;

    public LinuxDesktopTests()
    {
        foreach (var name in folders)
            Environment.SetEnvironmentVariable(name, home);
    }

    public void Dispose()
    {
        foreach (var (name, value) in before)
            Environment.SetEnvironmentVariable(name, value);
        Directory.Delete(home, recursive: true);
    }

    [Fact]
    public async Task DesktopNotification_CanBeUpdatedClickedAndRemoved()
    {
        using var bus = new DBusTestSession();
        using var desktop = await FakeNotificationService.Start(bus.Address);
        using var notes = new LinuxNotifier(bus.Address, "/icon.png");
        var called = new TaskCompletionSource();
        notes.Clicked += called.SetResult;

        await notes.Show(new(3, default, "Box", "It is open"));
        await notes.Show(new(4, default, "Season", "It ends"));
        await notes.Show(new(3, default, "Box", "Both are open") { Urgency = NotificationUrgency.Critical });
        Assert.Equal(["Box: Both are open (Critical)", "Season: It ends (Normal)"], desktop.Shown.Values.Order());

        desktop.Click(desktop.Shown.Keys.First());
        await called.Task.WaitAsync(timeout);
        await notes.RemoveAll();
        Assert.Empty(desktop.Shown);
    }

    [Fact]
    public async Task OpeningInvitationLink_StartsGame()
    {
        const string Link = "swingvale://invite?invite_token=a%20b=&x=1";
        var program = Path.Combine(Directory.CreateDirectory(Path.Combine(home, "My games")).FullName, "game");
        var outputFile = Path.Combine(home, "heard");
        File.WriteAllText(program, $"#!/bin/sh\nprintf %s \"$1\" > '{outputFile}.new' && mv '{outputFile}.new' '{outputFile}'\n");
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);

        await UrlSchemeRegistration.Register("swingvale", program, "/icon.png");
        Assert.Equal("swingvale.desktop", Run("xdg-mime", "query", "default", "x-scheme-handler/swingvale"));
        Run("xdg-open", Link);
        await WaitUntil(() => File.Exists(outputFile));
        Assert.Equal(Link, File.ReadAllText(outputFile));
    }

    /// <summary>Some desktops run the registered command in a shell, which interprets special characters.</summary>
    [Fact]
    public async Task UrlSchemeRegistration_AllowsSpecialCharactersInGamePath()
    {
        var folder = Directory.CreateDirectory(Path.Combine(home, """Jörg's "日本" for $5, `a\b`""")).FullName;
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", folder);
        var program = Path.Combine(folder, "game");
        await UrlSchemeRegistration.Register("swingvale", program, "/icon.png");
        var entry = File.ReadAllLines(Path.Combine(folder, "applications", "swingvale.desktop"));
        var line = entry.Single(static line => line.StartsWith("Exec=", StringComparison.Ordinal));
        var output = Run("sh", "-c", $"printf %s {line["Exec=".Length..^" %u".Length].Replace(@"\\", @"\")}");
        Assert.Equal(program, new FileInfo(output).LinkTarget);
    }

    static string Run(string program, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true };
        start.Environment.TryAdd("DISPLAY", ":0"); // xdg-open requires a display, although no window opens.
        start.Environment.Remove("XDG_CURRENT_DESKTOP");
        using var process = Process.Start(start)!;
        var output = process.StandardOutput.ReadToEnd().Trim();
        process.WaitForExit();
        return output;
    }

    static async Task WaitUntil(Func<bool> condition)
    {
        for (var watch = Stopwatch.StartNew(); !condition();)
        {
            Assert.True(watch.Elapsed < timeout, "The expected state wasn't reached in time.");
            await Task.Delay(20);
        }
    }
}
