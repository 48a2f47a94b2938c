/*
 * Plays one duel and compares what the screen says with what the servers know. RobotPlayer acts, a
 * frame callback takes screenshots and remembers the scores, and DuelResultLog collects the
 * servers' result. Back in the lobby the account is requested anew, so trophies and gold are
 * checked against the server's data. Errors from the static Log gather in a list that must stay
 * empty.
 */
using System.Globalization;
using Engine;
using Native;
using SwingvaleGame;

/// <summary>Plays a duel in a real window and over real sockets, using only the information on the screen.</summary>
public sealed class DuelPlaythroughTests : IDisposable
{
    const int HomeRunFeet = 300;
    const float Duel = 240;

    readonly List<string> errors = [];

    /// <summary>
    /// Log.Written is static, so Dispose has to remove the handler or it would outlive the test.
    /// </summary>
    public DuelPlaythroughTests() => Log.Written += Remember;

    public void Dispose() => Log.Written -= Remember;

    [Fact]
    public void AutomatedPlayer_SeesSameDuelResultAsServers()
    {
        var log = new DuelResultLog();
        using var game = new WindowedTestGame(new WindowOptions("Swingvale"), log: log);
        var player = new RobotPlayer(game) { Frame = 0.2f };
        var screen = player.Screen;
        var screenshots = new ScreenshotSeries(game.Window, ScreenshotSeries.Folder);
        screenshots.Expect("lobby", () => screen.Button("Start") is not null);
        screenshots.Expect("versus", () => screen.Shows("Pot"));
        screenshots.Expect("first-pitch", () => screen.Shows("BallPoint"));
        screenshots.Expect("contact", () => player.Swings > 0 && !screen.Shows("BallPoint"));
        // Takes the number before the first space, so "312 ft" counts as 312. A missing or
        // unreadable text fails the condition without throwing.
        screenshots.Expect(
            "home-run", () => int.TryParse(screen.Read("Feet")?.Split(' ')[0], out var feet) && feet > HomeRunFeet);
        screenshots.Expect("result", () => screen.Button("Exit") is not null);
        var (own, other) = ("", "");
        player.FrameCompleted = () =>
        {
            // Keeps the last scores seen, because Read gives null once the scoreboard is gone.
            screenshots.Update();
            (own, other) = (screen.Read("MyScore") ?? own, screen.Read("OpponentScore") ?? other);
        };

        player.EnterLobby();
        player.Press("Start");
        player.Play(() => screen.Button("Exit") is not null, Duel, "the result");
        Assert.Empty(screenshots.Missing);
        // Fails unless the servers logged exactly one result.
        var score = Assert.Single(log.Scores);
        Assert.Equal(score, (Number(own), Number(other)));
        // A tie gets the same title as a loss.
        var text = score.Own > score.Other ? SysMessageType.Match_YouWin : SysMessageType.Match_GoodTry;
        Assert.Equal(TextOf(text), screen.Read("Title"));
        // Has to be read before Exit closes the result page.
        var trophies = Number(screen.Read("Trophies")!);

        player.Press("Exit");
        player.Play(() => screen.Button("Start") is not null, 30, "the lobby");
        UserDataLoadRes? account = null;
        Web.Request(new UserDataLoadReq(), answer => account = answer);
        player.Play(() => account is not null, 10, "the account");
        // Puts the server's answer into User, so the comparisons below do not merely test the
        // client's own reckoning.
        User.SetUserData(account!);
        Assert.Equal(User.Trophy, trophies);
        // Replaces the screenshot callback, as those moments are complete. Announcements are now
        // closed after each frame while the gold is awaited.
        player.FrameCompleted = CloseNews;
        player.Play(() => Number(screen.Read("Amount")!) == User.Gold, 20, "the gold of the account");
        Assert.Empty(log.Faults);
        Assert.Empty(errors);
    }

    /// <summary>Closes the lobby's announcements.</summary>
    static void CloseNews() => UIManager.Instance.GetCurrentPopup()?.Get<PopupBase>()!.GoBack();

    /// <summary>
    /// Accepts group separators, so "1,200" gives 1200.
    /// </summary>
    static int Number(string shown) => int.Parse(shown, NumberStyles.AllowThousands, CultureInfo.InvariantCulture);

    void Remember(LogLevel level, string text)
    {
        if (level == LogLevel.Error)
            errors.Add(text);
    }
}
