/*
 * Plays a cup from the quarter-final to the final and doubles the prize. RobotPlayer handles the
 * screens and its own swings, while SimulatedHomeRun sends extra home runs through the tournament
 * client so that each match is won. ScreenshotSeries watches the frames for the expected moments.
 * Finally the gold must equal the start minus the fee plus twice the prize.
 */
using Engine;
using Native;
using Swingvale;
using SwingvaleTournament;

/// <summary>Plays a whole cup through the window, from the lobby to the prize.</summary>
public sealed class CupPlaythroughTests
{
    /// <summary>
    /// Limit for a single wait within a match, not for the match as a whole.
    /// </summary>
    const float Match = 300;

    [Fact]
    public void CupWinnerWhoDoublesPrize_ReceivesTwiceTheGold()
    {
        var log = new DuelResultLog();
        using var game = new WindowedTestGame(new WindowOptions("Swingvale"), log: log);
        var player = new RobotPlayer(game) { Frame = 0.2f };
        var screen = player.Screen;
        var screenshots = new ScreenshotSeries(game.Window, ScreenshotSeries.Folder);
        screenshots.Expect("cup-choice", () => screen.Shows("Track"));
        screenshots.Expect("cup-first-comers", () => screen.Shows("Match0"));
        screenshots.Expect("cup-countdown", () => screen.Shows("Clock"));
        screenshots.Expect("cup-versus", () => screen.Shows("Words"));
        screenshots.Expect("cup-count-in", () => screen.Shows("PitcherCard") && screen.Shows("Ribbon"));
        screenshots.Expect("cup-first-pitch", () => screen.Shows("BallPoint"));
        screenshots.Expect("cup-through", () => screen.Shows("Text"));
        screenshots.Expect("cup-semifinal", () => screen.Shows("Match0") && screen.Shows("Clock"));
        screenshots.Expect("cup-prize", () => screen.Button("Double") is not null);
        player.FrameCompleted = screenshots.Update;

        player.EnterLobby();
        player.ChooseCup();
        // Read before Play is pressed, so the entrance fee is part of the difference checked at
        // the end.
        var goldBefore = User.Gold;
        player.Press("Play");
        var client = MatchServerConnections.Instance.TournamentClient;
        for (var step = TournamentStep.Quarter; step <= TournamentStep.Final; step++)
        {
            // Waiting for the client's step keeps home runs meant for this match out of the
            // previous one.
            player.Play(
                () => player.Swings > 0 && screen.Shows("BallPoint") && client.TournamentStep == step, Match, $"the {step}");
            for (var ball = 0; !IsWon(); ball++)
            {
                // Leaves a pause between two home runs, but stops waiting as soon as the match is
                // won.
                var next = game.App.Time.RealNow + SimulatedHomeRun.Pause;
                player.Play(() => IsWon() || game.App.Time.RealNow > next, Match, "the next home run");
                // The step is multiplied by 1000 to keep the numbers of different matches apart:
                // ball 3 of a step with value 2 gets 2003.
                SimulatedHomeRun.Bat(client, ((int)step * 1000) + ball);
            }
        }
        player.Press("Double");
        player.Play(() => screen.Button("Modes") is not null, 60, "the lobby");
        var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Tournament)[0];
        // With a fee of 100 and a prize of 500, the account would grow by 900.
        Assert.Equal(goldBefore - park.EntranceFee + (2 * park.WinGold), User.Gold);
        Assert.Empty(screenshots.Missing);
        Assert.Empty(log.Faults);

        // A win counts once the ball is off the screen. As each match is entered with a ball
        // showing, a win left from the match before cannot end the loop at once.
        bool IsWon() => InGameManager.Instance.Win && !screen.Shows("BallPoint");
    }
}
