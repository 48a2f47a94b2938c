using System.Diagnostics;
using Engine;
using Tamrik;

static class StartupBenchmarks
{
    static readonly TimeSpan longestStart = TimeSpan.FromMinutes(1);

    /// <summary>Returns the time from the start of the program to its first picture, for a returning player.</summary>
    [Benchmark("first-picture", "s")]
    static double FirstPicture()
    {
        var files = Directory.CreateTempSubdirectory("swingvale").FullName;
        try
        {
            Start(files);
            return Start(files);
        }
        finally
        {
            Directory.Delete(files, recursive: true);
        }
    }

    /// <summary>Returns the time until the lobby accepts input, for a returning player. The logo's time isn't counted.</summary>
    [Benchmark("start-to-lobby", "s")]
    static double StartToLobby()
    {
        var files = Directory.CreateTempSubdirectory("swingvale").FullName;
        try
        {
            var folder = Directory.CreateDirectory(Path.Combine(files, "Swingvale")).FullName;
            var settings = new FilePreferences(Path.Combine(folder, "settings.txt"));
            using (
                var player = new OnlinePlayer(
                    new() { Preferences = settings, AccountsFile = Path.Combine(folder, "accounts.db") }))
            {
                player.EnterLobby();
            }

            settings.Flush();
            Start(files, "--scene", "Lobby");
            return Start(files, "--scene", "Lobby") - TamrikSplash.Duration;
        }
        finally
        {
            Directory.Delete(files, recursive: true);
        }
    }

    /// <summary>Starts the game and returns the seconds until its first picture has been drawn.</summary>
    static double Start(string files) => Start(files, "--after", "0.01");

    static double Start(string files, string when, string what)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "..", "Swingvale", "Swingvale");
        var picture = Path.Combine(files, "first.png");
        File.Delete(picture);
        var watch = Stopwatch.StartNew();
        using var game = Process.Start(new ProcessStartInfo(program, ["--picture", picture, when, what])
        {
            Environment = { ["XDG_DATA_HOME"] = files },
        })!;
        while (!File.Exists(picture) && !game.HasExited && watch.Elapsed < longestStart)
            Thread.Sleep(1);
        var seconds = watch.Elapsed.TotalSeconds;
        if (!File.Exists(picture))
            game.Kill(); // a game that shows an error message wouldn't end by itself
        game.WaitForExit();
        return game.ExitCode == 0 ? seconds : throw new InvalidOperationException("The game did not start.");
    }
}
