using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Runtime.Versioning;
using Desktop;

/// <summary>The game itself, in a process of its own, on a computer on which something is wrong.</summary>
[SupportedOSPlatform("linux")]
public sealed class OwnProgramTests : IDisposable
{
    /// <summary>Built together with the tests: in the same way as they are.</summary>
    static readonly string program = Path.GetFullPath(Path.Combine(
        AppContext.BaseDirectory, "..", "..", "Swingvale", new DirectoryInfo(AppContext.BaseDirectory).Name, "Swingvale"));

    /// <summary>On a busy computer, programs take long to start.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    readonly string home = Directory.CreateTempSubdirectory("home").FullName;

    public void Dispose() => Directory.Delete(home, recursive: true);

    /// <summary>Whoever has clicked the game sees nothing of what it writes.</summary>
    [Theory]
    [InlineData("C", "Swingvale keeps your account in")]
    [InlineData("ko_KR.UTF-8", "그 폴더를 쓸 수 없어요")]
    public async Task AGameThatCannotBeginSaysSoOnTheDesktopInItsLanguage(string computer, string words)
    {
        using var bus = new SessionBus();
        using var desktop = await NoteService.Start(bus.Address);
        var files = Path.Combine(home, "file", "files");
        File.WriteAllText(Path.Combine(home, "file"), "");
        using var game = Start([("DBUS_SESSION_BUS_ADDRESS", bus.Address), ("LC_ALL", computer)], "--files", files);
        await game.WaitForExitAsync().WaitAsync(patience);
        Assert.Equal(1, game.ExitCode);
        var told = desktop.Shown.Values.Single();
        Assert.Contains(files, told, StringComparison.Ordinal);
        Assert.Contains(words, told, StringComparison.Ordinal);
    }

    /// <summary>Whoever is logged in twice, here or on another computer with the same home, would click in vain.</summary>
    [Fact]
    public async Task AGameThatIsOpenOnAnotherScreenIsToldOfOnThisOne()
    {
        using var bus = new SessionBus();
        using var desktop = await NoteService.Start(bus.Address);
        using var first = OneGame.Begin(home, "")!;
        first.Listen(static _ => Assert.Fail("Nobody sees it come to the front."));
        using var second = Start(
            [("DBUS_SESSION_BUS_ADDRESS", bus.Address), ("LC_ALL", "C"), ("DISPLAY", ":elsewhere")], "--files", home);
        await second.WaitForExitAsync().WaitAsync(patience);
        Assert.Equal(1, second.ExitCode);
        Assert.Contains("open already", desktop.Shown.Values.Single(), StringComparison.Ordinal);
    }

    /// <summary>As in a sandbox, or after a fault of the disk: there is no other game that could be closed.</summary>
    [Fact]
    public async Task AFolderThatCanOnlyBeReadIsNotTakenForAGameThatRuns()
    {
        const string start = "mount --bind $1 $1 && mount -o remount,bind,ro $1 && exec \"$0\" --files $1 2> $2";
        var (files, said) = (Path.Combine(home, "files"), Path.Combine(home, "said"));
        Directory.CreateDirectory(files);
        using var game = StartAs("unshare", [("LC_ALL", "C")], "-rm", "sh", "-c", start, program, files, said);
        await game.WaitForExitAsync().WaitAsync(patience);
        Assert.SkipUnless(File.Exists(said), "Nobody may mount anything here.");
        Assert.StartsWith("Swingvale keeps your account in", File.ReadAllText(said), StringComparison.Ordinal);
    }

    /// <summary>Or a night's reminders would all lie over the title.</summary>
    [Fact]
    public async Task WhatWasDueWhileTheComputerWasOffIsNotToldToWhoeverPlays()
    {
        using var bus = new SessionBus();
        using var desktop = await NoteService.Start(bus.Address);
        var (book, yesterday) = (new ReminderBook(Path.Combine(home, "reminders.txt")), DateTimeOffset.UtcNow.AddDays(-1));
        book.Add(new(1, yesterday, "Box", "It is open"));
        book.Add(new(2, yesterday, "Now", "") { Every = TimeSpan.FromSeconds(1) });
        using var game = Start([("DBUS_SESSION_BUS_ADDRESS", bus.Address)], "--files", home);
        try
        {
            await Until(game, () => !desktop.Shown.IsEmpty, "Nothing is told.");
            Assert.StartsWith("Now", Assert.Single(desktop.Shown.Values), StringComparison.Ordinal);
        }
        finally
        {
            game.Kill();
            await game.WaitForExitAsync();
        }
    }

    [Fact]
    public async Task WhatWasToldAfterTheGameLeavesTheDesktopWhenThePlayerIsBack()
    {
        using var bus = new SessionBus();
        using var desktop = await NoteService.Start(bus.Address);
        new ReminderBook(Path.Combine(home, "reminders.txt")).Add(
            new(1, DateTimeOffset.UtcNow, "Box", "It is open") { Every = TimeSpan.FromSeconds(1) }); // it looks about as often
        using var watcher = Start([("DBUS_SESSION_BUS_ADDRESS", bus.Address)], "--remind", "--files", home);
        await Until(watcher, () => !desktop.Shown.IsEmpty, "Nothing is told.");
        using var game = OneGame.Begin(home, "");
        await watcher.WaitForExitAsync().WaitAsync(patience);
        Assert.Empty(desktop.Shown);
    }

    /// <summary>They may have kept their account for later.</summary>
    [Fact]
    public async Task WhoeverHasDeletedTheGameIsRemindedOfNothing()
    {
        using var bus = new SessionBus();
        using var desktop = await NoteService.Start(bus.Address);
        var folder = Directory.CreateDirectory(Path.Combine(home, "download")).FullName;
        foreach (var part in Directory.EnumerateFiles(Path.GetDirectoryName(program)!))
            File.CreateSymbolicLink(Path.Combine(folder, Path.GetFileName(part)), part);
        var copy = Path.Combine(folder, "Swingvale");
        File.Delete(copy);
        File.Copy(program, copy);
        new ReminderBook(Path.Combine(home, "reminders.txt")).Add(
            new(1, DateTimeOffset.UtcNow, "Box", "It is open") { Every = TimeSpan.FromSeconds(1) });
        using var watcher = StartAs(copy, [("DBUS_SESSION_BUS_ADDRESS", bus.Address)], "--remind", "--files", home);
        try
        {
            await Until(watcher, () => !desktop.Shown.IsEmpty, "Nothing is told.");
            Directory.Delete(folder, recursive: true);
            await watcher.WaitForExitAsync().WaitAsync(patience);
        }
        finally
        {
            watcher.Kill();
        }
    }

    /// <summary>The open box stands in the friend's game. How to get there is hidden from the computer's other users.</summary>
    [Fact]
    public async Task AReminderLeadsAGuestBackToTheFriendsGame()
    {
        using var bus = new SessionBus();
        using var desktop = await NoteService.Start(bus.Address);
        using var gate = new TcpListener(IPAddress.Loopback, 0);
        gate.Start();
        var calling = gate.AcceptTcpClientAsync();
        new ReminderBook(Path.Combine(home, "reminders-guest.txt")).Add(new(1, DateTimeOffset.UtcNow, "Box", "It is open"));
        using var watcher = Start(
            [("DBUS_SESSION_BUS_ADDRESS", bus.Address)],
            "--remind", "--files", home, "--gate", $"http://{gate.LocalEndpoint}/Gate");
        try
        {
            await Until(watcher, () => !desktop.Shown.IsEmpty, "Nothing is told.");
            desktop.Click(desktop.Shown.Keys.Single());
            using var call = await calling.WaitAsync(patience);
            var clicked = Process.GetProcessesByName("Swingvale").Select(CommandOf)
                .Single(command => command.Contains(home, StringComparison.Ordinal) && !command.Contains("--remind"));
            Assert.DoesNotContain("/Gate", clicked, StringComparison.Ordinal);
        }
        finally
        {
            watcher.Kill();
            await EndClickedGame();
        }
    }

    /// <summary>A box has opened there in the meantime, and that is where the note leads.</summary>
    [Fact]
    public async Task WhoeverComesFromAFriendIsToldWhatWaitsAtHome()
    {
        using var bus = new SessionBus();
        using var desktop = await NoteService.Start(bus.Address);
        new ReminderBook(Path.Combine(home, "reminders.txt")).Add(new(1, DateTimeOffset.UtcNow, "Box", "It is open"));
        using var game = Start(
            [("DBUS_SESSION_BUS_ADDRESS", bus.Address), ("SWINGVALE_GATE", "http://127.0.0.1:9/Gate")], "--files", home);
        try
        {
            await CloseTerminal(game, home);
            for (var watch = Stopwatch.StartNew(); desktop.Shown.IsEmpty; await Task.Delay(50))
                Assert.True(watch.Elapsed < patience, "Nothing is told.");
            var waiting = Process.GetProcessesByName("Swingvale")
                .Single(program => CommandOf(program).Contains(home, StringComparison.Ordinal));
            Assert.DoesNotContain("/Gate", File.ReadAllText($"/proc/{waiting.Id}/environ"), StringComparison.Ordinal);
        }
        finally
        {
            await EndClickedGame();
        }
    }

    /// <summary>Whoever has friends in their game has started it in one, and a guest mustn't lose a match by that.</summary>
    [Fact]
    public async Task ATerminalThatIsClosedEndsTheGameAsItsWindowDoes()
    {
        using var game = Start([("SWINGVALE_GATE", "")], "--files", home); // as somebody types who is back from a friend's
        await CloseTerminal(game, home);
        Assert.Equal(0, game.ExitCode);
    }

    /// <summary>Nor by a host who logs off: the screen may be gone before the game hears of it.</summary>
    [Fact]
    public async Task AScreenThatIsTakenAwayEndsTheGameAsItsWindowDoes()
    {
        using var screen = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1") { RedirectStandardOutput = true })!;
        var number = await screen.StandardOutput.ReadLineAsync().WaitAsync(patience);
        using var game = Start([("DISPLAY", $":{number}")], "--files", home);
        await Until(game, () => File.Exists(Path.Combine(home, "settings.txt")), "The title doesn't come."); // it writes them
        using (var end = Process.Start("sh", ["-c", $"kill {screen.Id}"])) // minimal systems have no other
            await end.WaitForExitAsync();
        await game.WaitForExitAsync().WaitAsync(patience);
        Assert.Equal(0, game.ExitCode);
    }

    /// <summary>It may have lain on a disc.</summary>
    [Fact]
    public async Task AFolderThatWasCopiedBackCanBeWrittenToAgain()
    {
        string[] copied = [Path.Combine(home, "accounts.db"), Path.Combine(home, "Published")];
        File.WriteAllText(copied[0], "");
        Directory.CreateDirectory(copied[1]);
        foreach (var copy in copied)
            File.SetUnixFileMode(copy, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        using var game = Start([("DBUS_SESSION_BUS_ADDRESS", "unix:path=/nowhere")], "--remind", "--files", home);
        await game.WaitForExitAsync().WaitAsync(patience);
        Assert.All(copied, copy => Assert.True(File.GetUnixFileMode(copy).HasFlag(UnixFileMode.UserWrite), copy));
    }

    /// <summary>
    /// The sound library gives up on such a server in the end, and a busy computer may need longer for the title. So it also
    /// reads its password from a pipe into which nobody writes: that takes for ever.
    /// </summary>
    [Fact]
    public async Task ASoundServerThatNeverAnswersKeepsNobodyFromPlaying()
    {
        var (door, password) = (Path.Combine(home, "sound"), Path.Combine(home, "password"));
        using var server = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        server.Bind(new UnixDomainSocketEndPoint(door));
        server.Listen();
        using (var maker = Process.Start("mkfifo", [password]))
            await maker.WaitForExitAsync();
        using var game = Start([("PULSE_SERVER", $"unix:{door}"), ("PULSE_COOKIE", password)], "--files", home);
        try
        {
            using var pipe = await Task.Run(() => File.OpenHandle(password, access: FileAccess.Write, share: FileShare.ReadWrite))
                .WaitAsync(patience); // it opens once somebody reads
            await CloseTerminal(game, home);
            Assert.Equal(0, game.ExitCode);
        }
        finally
        {
            game.Kill();
            await game.WaitForExitAsync();
        }
    }

    /// <summary>The sound library would end the program.</summary>
    [Fact]
    public async Task ASoundServerWithNothingToPlayOnKeepsNobodyFromPlaying()
    {
        var door = Path.Combine(home, "sound");
        using var server = Process.Start(new ProcessStartInfo("pulseaudio",
            [
                "-n", "--daemonize=no", "--use-pid-file=no", "--exit-idle-time=-1", "--log-level=0",
                "-L", $"module-native-protocol-unix socket={door} auth-anonymous=1",
            ])
        {
            Environment = { ["XDG_RUNTIME_DIR"] = home },
        })!;
        try
        {
            await Until(server, () => File.Exists(door), "The sound server doesn't start.");
            using var game = Start([("PULSE_SERVER", $"unix:{door}")], "--files", home);
            await CloseTerminal(game, home);
            Assert.Equal(0, game.ExitCode);
        }
        finally
        {
            server.Kill();
            await server.WaitForExitAsync();
        }
    }

    /// <param name="trouble">What it means if the program ends before, or takes for ever.</param>
    static async Task Until(Process program, Func<bool> condition, string trouble)
    {
        for (var watch = Stopwatch.StartNew(); !condition(); await Task.Delay(50))
            Assert.True(watch.Elapsed < patience && !program.HasExited, trouble);
    }

    /// <summary>As soon as the title stands. The game hears of it twice: from its shell, and as that ends.</summary>
    static async Task CloseTerminal(Process game, string files)
    {
        await Until(game, () => File.Exists(Path.Combine(files, "settings.txt")), "The title doesn't come."); // it writes them
        using (var terminal = Process.Start("sh", ["-c", "kill -HUP $0; sleep 0.02; kill -HUP $0", $"{game.Id}"]))
            await terminal.WaitForExitAsync();
        await game.WaitForExitAsync().WaitAsync(patience);
    }

    /// <summary>Nobody here has started it, so it is known by its folder.</summary>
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
            return ""; // somebody else's has just ended
        }
    }

    /// <summary>
    /// What it writes goes to a full disk, which must not stop it either. It hears that its terminal is closed, also where the
    /// tests were begun with "nohup".
    /// </summary>
    Process Start((string Name, string Value)[] surroundings, params string[] words) =>
        StartAs(program, surroundings, words);

    Process StartAs(string program, (string Name, string Value)[] surroundings, params string[] words)
    {
        var start = new ProcessStartInfo(
            "/bin/sh", ["-c", "exec env --default-signal=HUP \"$0\" \"$@\" >/dev/full 2>&1", program, .. words]);
        // It enters itself for links, and those of whoever runs the tests lead to their own game.
        start.Environment["XDG_DATA_HOME"] = start.Environment["XDG_CONFIG_HOME"] = home;
        foreach (var (name, value) in surroundings)
            start.Environment[name] = value;
        return Process.Start(start)!;
    }
}
