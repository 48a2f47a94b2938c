/*
 * Plays one daily challenge in a WindowedTestGame, with RobotPlayer pressing the buttons and
 * batting. ScreenshotSeries holds named moments with conditions and is updated through
 * FrameCompleted, so the expectations are set up before the player enters the lobby. The test
 * passes when the gold adds up on the screen and in User, all expected moments came and the
 * servers logged no faults.
 */
using System.Globalization;
using Engine;
using Native;

/// <summary>Plays the daily challenge through the window, from the lobby to the earned gold.</summary>
public sealed class ChallengePlaythroughTests
{
    const float Run = 200;

    [Fact]
    public void AutomatedPlayer_FinishesChallengeAndReceivesGold()
    {
        var log = new DuelResultLog();
        using var game = new WindowedTestGame(new WindowOptions("Swingvale"), log: log);
        var player = new RobotPlayer(game) { Frame = 0.2f };
        var screen = player.Screen;
        var screenshots = new ScreenshotSeries(game.Window, ScreenshotSeries.Folder);
        screenshots.Expect("challenge-day", () => screen.Shows("GoldToday") && screen.Button("Start") is not null);
        screenshots.Expect("challenge-clock", () => screen.Shows("Seconds") && screen.Shows("Words"));
        screenshots.Expect("challenge-first-pitch", () => screen.Shows("BallPoint"));
        // The swing count tells the ball's disappearance after a hit from the time before the
        // first pitch.
        screenshots.Expect("challenge-contact", () => player.Swings > 0 && !screen.Shows("BallPoint"));
        screenshots.Expect("challenge-later", () => player.Swings > 2 && screen.Shows("BallPoint"));
        screenshots.Expect("challenge-rank-up", () => player.Swings > 3 && screen.Shows("ChallengeRankUp"));
        screenshots.Expect("challenge-result", () => screen.Button("Leave") is not null);
        screenshots.Expect("challenge-gold", () => screen.Shows("Flight"));
        player.FrameCompleted = screenshots.Update;

        player.EnterLobby();
        player.Play(() => game.App.Time.UtcNow.TimeOfDay > TimeSpan.FromMinutes(1), 61, "the day's first minute");
        player.ChooseChallenge();
        var goldBefore = User.Gold;
        // Starts from the worst possible rank, so that even a weak run climbs and the expected
        // rank-up appears.
        User.DailyChallenge.Info!.CurrentMyRank!.Rank = int.MaxValue;
        player.Press("Start");
        player.Play(() => screen.Button("Leave") is not null, Run, "the result");
        // PlayGold is added once the result is there, before leaving leads to the page that shows
        // the new sum.
        goldBefore += Match.PlayGold;
        player.Press("Leave");
        player.Play(() => screen.Shows("GoldToday"), 30, "the challenge page");
        var shown = game.App.Scenes.Get<ChallengePopupUI>()!.Gold;
        // Compares formatted text, so the format must match the one on the page, including the
        // culture's group separators.
        player.Play(() => shown.Text == goldBefore.ToString("n0", CultureInfo.CurrentCulture), 10, "the updated gold");
        Assert.Equal(goldBefore, User.Gold);
        Assert.Empty(screenshots.Missing);
        Assert.Empty(log.Faults);
    }
}
