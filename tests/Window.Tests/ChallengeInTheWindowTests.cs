/*
 * Plays one daily challenge with a RobotPlayer that drives a WindowGame. The Photographer gets a
 * list of named moments with their conditions and looks for them while the robot plays, so it has
 * to be attached before the robot comes in. At the end the gold on the screen and in User must
 * match the expected sum, no moment may be missing and the log must hold no faults.
 */
using System.Globalization;
using Engine;
using Native;

/// <summary>Plays the daily challenge through the window, from the lobby to the earned gold.</summary>
public sealed class ChallengeInTheWindowTests
{
    /// <summary>
    /// Limit for the wait from the start of the run to its result.
    /// </summary>
    const float Run = 200;

    [Fact]
    public void ARobotRunsAgainstTheClockAndSeesItsGoldFlyHome()
    {
        var book = new ScoreBook();
        using var game = new WindowGame(new WindowOptions("Swingvale"), log: book);
        var player = new RobotPlayer(game) { Frame = 0.2f };
        var screen = player.Screen;
        var photographer = new Photographer(game.Window, Photographer.Album);
        photographer.Await("challenge-day", () => screen.Shows("GoldToday") && screen.Button("Start") is not null);
        photographer.Await("challenge-clock", () => screen.Shows("Seconds") && screen.Shows("Words"));
        photographer.Await("challenge-first-pitch", () => screen.Shows("BallPoint"));
        photographer.Await("challenge-contact", () => player.Swings > 0 && !screen.Shows("BallPoint"));
        photographer.Await("challenge-later", () => player.Swings > 2 && screen.Shows("BallPoint"));
        photographer.Await("challenge-rank-up", () => player.Swings > 3 && screen.Shows("ChallengeRankUp"));
        photographer.Await("challenge-result", () => screen.Button("Leave") is not null);
        photographer.Await("challenge-gold", () => screen.Shows("Flight"));
        player.Watch = photographer.Look;

        player.ComeIn();
        // Waits out the first minute of the UTC day. The limit of 61 suffices even when the clock
        // starts at midnight.
        player.Play(() => game.App.Time.UtcNow.TimeOfDay > TimeSpan.FromMinutes(1), 61, "the day's first minute");
        player.ChooseChallenge();
        // Read before the run, so that its gold can be added separately below.
        var purse = User.Gold;
        User.DailyChallenge.Info!.CurrentMyRank!.Rank = int.MaxValue; // like after a weak run, so that the player can climb
        player.Press("Start");
        player.Play(() => screen.Button("Leave") is not null, Run, "the result");
        purse += Match.PlayGold;
        player.Press("Leave");
        player.Play(() => screen.Shows("GoldToday"), 30, "the day");
        var shown = game.App.Scenes.Get<ChallengePopupUI>()!.Gold;
        // The shown number may lag behind the account while the gold flies, so this waits for the
        // text.
        player.Play(() => shown.Text == purse.ToString("n0", CultureInfo.CurrentCulture), 10, "the purse");
        Assert.Equal(purse, User.Gold);
        Assert.Empty(photographer.Missing);
        Assert.Empty(book.Faults);
    }
}
