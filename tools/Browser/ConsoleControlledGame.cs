using System.Globalization;
using Engine;
using Native;

/// <summary>A new player's game whose time only advances on commands, for playing with the mouse on slow machines.</summary>
sealed class ConsoleControlledGame : IDisposable
{
    const string Commands = """
        wait SECONDS        advances the game's time; mouse and keyboard work meanwhile
        look FILE           saves a PNG picture of the window
        bat MS CM           bats automatically with errors of this size; "bat" alone stops it
        sleep HOURS         simulates that the computer sleeps
        """;

    /// <summary>Interval between drawn frames during long waits, in frames.</summary>
    const int DrawInterval = 6;

    /// <summary>
    /// During waits of less than this number of seconds, every frame is drawn, because the mouse is only read in drawn frames.
    /// </summary>
    const float ShortWait = 0.5f;

    /// <summary>The simulated time at which the game starts. The next daily gifts come 14 hours later.</summary>
    static readonly DateTimeOffset evening = new(2026, 5, 4, 18, 0, 0, TimeSpan.Zero);

    readonly NativePlatform window;
    readonly RenderSkippingPlatform platform;
    readonly OnlinePlayer player;
    BattingAccuracy? hand;
    MouseBattingBot? batter;

    public ConsoleControlledGame(NativePlatform window)
    {
        this.window = window;
        platform = new(window) { DrawInterval = DrawInterval, HasInput = true };
        player = new(new() { Platform = platform, HasTutorial = true, Clock = new(evening) });
        player.App.Scenes.Load("Title");
    }

    public void Play(TextReader commands, TextWriter output)
    {
        output.WriteLine(Commands);
        while (commands.ReadLine() is { } line)
        {
            output.WriteLine(Execute(line.Split(' ', StringSplitOptions.RemoveEmptyEntries)) ? "done" : Commands);
            output.Flush();
        }
    }

    public void Dispose() => player.Dispose();

    bool Execute(string[] command)
    {
        switch (command)
        {
            case ["wait", var seconds]:
                Wait(Number(seconds));
                return true;
            case ["look", var file]:
                Wait(TestGame.Frame);
                window.SavePicture(file);
                return true;
            case ["bat"]:
                batter?.Release();
                (hand, batter) = (null, null);
                return true;
            case ["bat", var milliseconds, var centimetres]:
                hand = new(Number(milliseconds) / 1000, Number(centimetres) / 100);
                return true;
            case ["sleep", var hours]:
                player.Sleep(TimeSpan.FromHours(Number(hours)));
                return true;
            default:
                return false;
        }
    }

    void Wait(float seconds)
    {
        platform.DrawsNextFrame = seconds < ShortWait;
        for (var left = seconds; left > 1e-5f; left -= TestGame.Frame)
        {
            if (hand is not null)
                batter = MouseBattingBot.ContinueBatting(player.App, hand, batter);
            player.Run(TestGame.Frame);
        }
    }

    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}
