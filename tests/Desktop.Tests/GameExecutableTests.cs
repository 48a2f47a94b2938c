using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Runtime.Versioning;
using Desktop;

/// <summary>Tests the game as a separate process, for example with a read-only folder or a lost display.</summary>
[SupportedOSPlatform("linux")]
public sealed class GameExecutableTests : IDisposable
{
    /// <summary>The game's executable from the same build configuration as the tests.</summary>
    static readonly string program = Path.GetFullPath(Path.Combine(
        AppContext.BaseDirectory, "..", "..", "Swingvale", new DirectoryInfo(AppContext.BaseDirectory).Name, "Swingvale"));

    /// <summary>Maximum time to wait for another process, which can start slowly on a busy computer.</summary>
    static readonly TimeSpan timeout = TimeSpan.FromMinutes(2);

    readonly string home = Directory.CreateTempSubdirectory("home").FullName;

    public void Dispose() => Directory.Delete(home, recursive: true);

    [Theory]
    [InlineData("C", "Swingvale keeps your account in")]
    [InlineData("ko_KR.UTF-8", "그 폴더를 쓸 수 없어요")]
    public async Task StartupError_IsShownInPlayersLanguage(string locale, string text)
    {
        using var bus = new DBusTestSession();
        using var desktop = await FakeNotificationService.Start(bus.Address);
        var files = Path.Combine(home, "file", "files");
        File.WriteAllText(Path.Combine(home, "file"), "");
        using var game = Start([("DBUS_SESSION_BUS_ADDRESS", bus.Address), ("LC_ALL", locale)], "--files", files);
        await game.WaitForExitAsync().WaitAsync(timeout);
        Assert.Equal(1, game.ExitCode);
        var message = desktop.Shown.Values.Single();
        Assert.Contains(files, message, StringComparison.Ordinal);
        Assert.Contains(text, message, StringComparison.Ordinal);
    }

    /// <summary>The other display may belong to another computer that uses the same home folder.</summary>
    [Fact]
    public async Task SecondInstance_ReportsThatGameIsOpenOnAnotherXDisplay()
    {
        using var bus = new DBusTestSession();
        using var desktop = await FakeNotificationService.Start(bus.Address);
        using var first = SingleInstanceLock.AcquireOrNotify(home, "")!;
        first.Listen(static _ => Assert.Fail("The game on the other screen must not come to the front."));
        using var second = Start(
            [("DBUS_SESSION_BUS_ADDRESS", bus.Address), ("LC_ALL", "C"), ("DISPLAY", ":elsewhere")], "--files", home);
        await second.WaitForExitAsync().WaitAsync(timeout);
        Assert.Equal(1, second.ExitCode);
        Assert.Contains("open already", desktop.Shown.Values.Single(), StringComparison.Ordinal);
    }

    /// <summary>A disk error can make the folder with the player's files read-only.</summary>
    [Fact]
    public async Task StartInReadOnlyFolder_ShowsErrorAboutFolder()
    {
        const string start = "mount --bind $1 $1 && mount -o remount,bind,ro $1 && exec \"$0\" --files $1 2> $2";
        var (files, outputFile) = (Path.Combine(home, "files"), Path.Combine(home, "said"));
        Directory.CreateDirectory(files);
        using var game = StartAs("unshare", [("LC_ALL", "C")], "-rm", "sh", "-c", start, program, files, outputFile);
        await game.WaitForExitAsync().WaitAsync(timeout);
        Assert.SkipUnless(File.Exists(outputFile), "This system doesn't allow users to mount folders.");
        Assert.StartsWith("Swingvale keeps your account in", File.ReadAllText(outputFile), StringComparison.Ordinal);
    }

    [Fact]
    public async Task GameStart_DoesNotShowRemindersFromYesterday()
    {
        using var bus = new DBusTestSession();
        using var desktop = await FakeNotificationService.Start(bus.Address);
        var (store, yesterday) =
            (new ScheduledNotificationStore(Path.Combine(home, "reminders.txt")), DateTimeOffset.UtcNow.AddDays(-1));
        store.Add(new(1, yesterday, "Box", "It is open"));
        store.Add(new(2, yesterday, "Now", "") { RepeatInterval = TimeSpan.FromSeconds(1) });
        using var game = Start([("DBUS_SESSION_BUS_ADDRESS", bus.Address)], "--files", home);
        try
        {
            await WaitUntil(game, () => !desktop.Shown.IsEmpty, "No notification was shown.");
            Assert.StartsWith("Now", Assert.Single(desktop.Shown.Values), StringComparison.Ordinal);
        }
        finally
        {
            game.Kill();
            await game.WaitForExitAsync();
        }
    }

    [Fact]
    public async Task Notifications_DisappearWhenGameStarts()
    {
        using var bus = new DBusTestSession();
        using var desktop = await FakeNotificationService.Start(bus.Address);
        new ScheduledNotificationStore(Path.Combine(home, "reminders.txt")).Add(
            new(1, DateTimeOffset.UtcNow, "Box", "It is open") { RepeatInterval = TimeSpan.FromSeconds(1) });
        using var reminderProcess = Start([("DBUS_SESSION_BUS_ADDRESS", bus.Address)], "--remind", "--files", home);
        await WaitUntil(reminderProcess, () => !desktop.Shown.IsEmpty, "No notification was shown.");
        using var game = SingleInstanceLock.AcquireOrNotify(home, "");
        await reminderProcess.WaitForExitAsync().WaitAsync(timeout);
        Assert.Empty(desktop.Shown);
    }

    [Fact]
    public async Task NotificationProcess_ExitsWhenGameIsDeleted()
    {
        using var bus = new DBusTestSession();
        using var desktop = await FakeNotificationService.Start(bus.Address);
        var folder = Directory.CreateDirectory(Path.Combine(home, "download")).FullName;
        foreach (var part in Directory.EnumerateFiles(Path.GetDirectoryName(program)!))
            File.CreateSymbolicLink(Path.Combine(folder, Path.GetFileName(part)), part);
        var copy = Path.Combine(folder, "Swingvale");
        File.Delete(copy);
        File.Copy(program, copy);
        new ScheduledNotificationStore(Path.Combine(home, "reminders.txt")).Add(
            new(1, DateTimeOffset.UtcNow, "Box", "It is open") { RepeatInterval = TimeSpan.FromSeconds(1) });
        using var reminderProcess = StartAs(copy, [("DBUS_SESSION_BUS_ADDRESS", bus.Address)], "--remind", "--files", home);
        try
        {
            await WaitUntil(reminderProcess, () => !desktop.Shown.IsEmpty, "No notification was shown.");
            Directory.Delete(folder, recursive: true);
            await reminderProcess.WaitForExitAsync().WaitAsync(timeout);
        }
        finally
        {
            reminderProcess.Kill();
        }
    }

    /// <summary>The friend's address must not appear on the command line, which other users of the computer can read.</summary>
    [Fact]
    public async Task ClickedNotificationFromFriendsServer_ReconnectsToIt()
    {
        using var bus = new DBusTestSession();
        using var desktop = await FakeNotificationService.Start(bus.Address);
        using var gate = new TcpListener(IPAddress.Loopback, 0);
        gate.Start();
        var calling = gate.AcceptTcpClientAsync();
        new ScheduledNotificationStore(Path.Combine(home, "reminders-guest.txt"))
            .Add(new(1, DateTimeOffset.UtcNow, "Box", "It is open"));
        using var reminderProcess = Start(
            [("DBUS_SESSION_BUS_ADDRESS", bus.Address)],
            "--remind", "--files", home, "--gate", $"http://{gate.LocalEndpoint}/Gate");
        try
        {
            await WaitUntil(reminderProcess, () => !desktop.Shown.IsEmpty, "No notification was shown.");
            desktop.Click(desktop.Shown.Keys.Single());
            using var call = await calling.WaitAsync(timeout);
            var clicked = Process.GetProcessesByName("Swingvale").Select(CommandOf)
                .Single(command => command.Contains(home, StringComparison.Ordinal) && !command.Contains("--remind"));
            Assert.DoesNotContain("/Gate", clicked, StringComparison.Ordinal);
        }
        finally
        {
            reminderProcess.Kill();
            await EndClickedGame();
        }
    }

    /// <summary>After a visit to a friend's server, a notification of the player's own game must open that game.</summary>
    [Fact]
    public async Task NotificationsFromOwnServer_AppearAfterPlayingOnFriendsServer()
    {
        using var bus = new DBusTestSession();
        using var desktop = await FakeNotificationService.Start(bus.Address);
        new ScheduledNotificationStore(Path.Combine(home, "reminders.txt"))
            .Add(new(1, DateTimeOffset.UtcNow, "Box", "It is open"));
        using var game = Start(
            [("DBUS_SESSION_BUS_ADDRESS", bus.Address), ("SWINGVALE_GATE", "http://127.0.0.1:9/Gate")], "--files", home);
        try
        {
            await CloseTerminal(game, home);
            for (var watch = Stopwatch.StartNew(); desktop.Shown.IsEmpty; await Task.Delay(50))
                Assert.True(watch.Elapsed < timeout, "No notification was shown.");
            var waiting = Process.GetProcessesByName("Swingvale")
                .Single(program => CommandOf(program).Contains(home, StringComparison.Ordinal));
            Assert.DoesNotContain("/Gate", File.ReadAllText($"/proc/{waiting.Id}/environ"), StringComparison.Ordinal);
        }
        finally
        {
            await EndClickedGame();
        }
    }

    /// <summary>Players who host matches for friends often start the game in a terminal.</summary>
    [Fact]
    public async Task ClosingTerminal_ShutsGameDownCleanly()
    {
        using var game = Start([("SWINGVALE_GATE", "")], "--files", home);
        await CloseTerminal(game, home);
        Assert.Equal(0, game.ExitCode);
    }

    /// <summary>When the player logs out, the display may disappear before the game receives a signal to end.</summary>
    [Fact]
    public async Task LosingDisplayConnection_ShutsGameDownCleanly()
    {
        using var screen = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1") { RedirectStandardOutput = true })!;
        var number = await screen.StandardOutput.ReadLineAsync().WaitAsync(timeout);
        using var game = Start([("DISPLAY", $":{number}")], "--files", home);
        await WaitUntil(game, () => File.Exists(Path.Combine(home, "settings.txt")), "The title screen wasn't reached.");
        // Minimal Linux systems have no kill program, but every shell has a kill command.
        using (var end = Process.Start("sh", ["-c", $"kill {screen.Id}"]))
            await end.WaitForExitAsync();
        await game.WaitForExitAsync().WaitAsync(timeout);
        Assert.Equal(0, game.ExitCode);
    }

    /// <summary>Files that the player has copied back from a CD can be read-only.</summary>
    [Fact]
    public async Task GameStart_MakesReadOnlyPlayerFilesWritable()
    {
        string[] copied = [Path.Combine(home, "accounts.db"), Path.Combine(home, "Published")];
        File.WriteAllText(copied[0], "");
        Directory.CreateDirectory(copied[1]);
        foreach (var copy in copied)
            File.SetUnixFileMode(copy, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        using var game = Start([("DBUS_SESSION_BUS_ADDRESS", "unix:path=/nowhere")], "--remind", "--files", home);
        await game.WaitForExitAsync().WaitAsync(timeout);
        Assert.All(copied, copy => Assert.True(File.GetUnixFileMode(copy).HasFlag(UnixFileMode.UserWrite), copy));
    }

    /// <summary>The sound server's password file is an empty pipe here, so the sound library never stops reading it.</summary>
    [Fact]
    public async Task UnresponsiveSoundServer_DoesNotBlockGame()
    {
        var (socketPath, password) = (Path.Combine(home, "sound"), Path.Combine(home, "password"));
        using var server = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        server.Bind(new UnixDomainSocketEndPoint(socketPath));
        server.Listen();
        using (var maker = Process.Start("mkfifo", [password]))
            await maker.WaitForExitAsync();
        using var game = Start([("PULSE_SERVER", $"unix:{socketPath}"), ("PULSE_COOKIE", password)], "--files", home);
        try
        {
            using var pipe = await Task.Run(() => File.OpenHandle(password, access: FileAccess.Write, share: FileShare.ReadWrite))
                .WaitAsync(timeout);
            await CloseTerminal(game, home);
            Assert.Equal(0, game.ExitCode);
        }
        finally
        {
            game.Kill();
            await game.WaitForExitAsync();
        }
    }

    [Fact]
    public async Task SoundServerWithoutDevice_DoesNotBlockGame()
    {
        var socketPath = Path.Combine(home, "sound");
        using var server = Process.Start(new ProcessStartInfo("pulseaudio",
            [
                "-n", "--daemonize=no", "--use-pid-file=no", "--exit-idle-time=-1", "--log-level=0",
                "-L", $"module-native-protocol-unix socket={socketPath} auth-anonymous=1",
            ])
        {
            Environment = { ["XDG_RUNTIME_DIR"] = home },
        })!;
        try
        {
            await WaitUntil(server, () => File.Exists(socketPath), "The sound server didn't start.");
            using var game = Start([("PULSE_SERVER", $"unix:{socketPath}")], "--files", home);
            await CloseTerminal(game, home);
            Assert.Equal(0, game.ExitCode);
        }
        finally
        {
            server.Kill();
            await server.WaitForExitAsync();
        }
    }

    static async Task WaitUntil(Process program, Func<bool> condition, string message)
    {
        for (var watch = Stopwatch.StartNew(); !condition(); await Task.Delay(50))
            Assert.True(watch.Elapsed < timeout && !program.HasExited, message);
    }

    /// <summary>Waits for the title screen, and ends the game with two hangup signals, like a terminal that is closed.</summary>
    static async Task CloseTerminal(Process game, string files)
    {
        await WaitUntil(game, () => File.Exists(Path.Combine(files, "settings.txt")), "The title screen wasn't reached.");
        using (var terminal = Process.Start("sh", ["-c", "kill -HUP $0; sleep 0.02; kill -HUP $0", $"{game.Id}"]))
            await terminal.WaitForExitAsync();
        await game.WaitForExitAsync().WaitAsync(timeout);
    }

    /// <summary>Ends all processes of the game that still use the test's home folder.</summary>
    async Task EndClickedGame()
    {
        foreach (var game in Process.GetProcessesByName("Swingvale"))
        {
            using (game)
            {
                if (!CommandOf(game).Contains(home, StringComparison.Ordinal))
                    continue;
                game.Kill();
                await game.WaitForExitAsync();
            }
        }
    }

    static string CommandOf(Process game)
    {
        try
        {
            return File.ReadAllText($"/proc/{game.Id}/cmdline");
        }
        catch (IOException)
        {
            return "";
        }
    }

    Process Start((string Name, string Value)[] environment, params string[] arguments) =>
        StartAs(program, environment, arguments);

    Process StartAs(string program, (string Name, string Value)[] environment, params string[] arguments)
    {
        var start = new ProcessStartInfo(
            "/bin/sh", ["-c", "exec env --default-signal=HUP \"$0\" \"$@\" >/dev/full 2>&1", program, .. arguments]);
        // The game registers itself as the program for invitation links. This must not change the developer's own settings.
        start.Environment["XDG_DATA_HOME"] = start.Environment["XDG_CONFIG_HOME"] = home;
        foreach (var (name, value) in environment)
            start.Environment[name] = value;
        return Process.Start(start)!;
    }
}
