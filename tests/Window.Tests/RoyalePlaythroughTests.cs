using System.Globalization;
using Engine;
using Native;

/// <summary>Plays a battle royale through the window, from the lobby to the prize.</summary>
public sealed class RoyalePlaythroughTests
{
    const float Match = 300;

    [Fact]
    public void AutomatedPlayer_FinishesBattleRoyaleAndReceivesPrize()
    {
        var log = new DuelResultLog();
        using var game = new WindowedTestGame(new WindowOptions("Swingvale"), log: log);
        var player = new RobotPlayer(game) { Frame = 0.2f };
        var screen = player.Screen;
        var screenshots = new ScreenshotSeries(game.Window, ScreenshotSeries.Folder);
        screenshots.Expect("royale-classes", () => screen.Shows("Limit"));
        screenshots.Expect("royale-room", () => screen.Shows("Foothold0"));
        screenshots.Expect("royale-stakes", () => screen.Shows("Flight"));
        screenshots.Expect("royale-count-in", () => screen.Shows("PitcherCard"));
        screenshots.Expect("royale-first-pitch", () => screen.Shows("BallPoint"));
        screenshots.Expect("royale-contact", () => player.Swings > 0 && !screen.Shows("BallPoint"));
        screenshots.Expect("royale-later", () => player.Swings > 9 && screen.Shows("BallPoint"));
        screenshots.Expect("royale-result", () => screen.Button("Exit") is not null);
        player.FrameCompleted = screenshots.Update;

        player.EnterLobby();
        player.ChooseRoyale();
        var goldBefore = User.Gold;
        player.Press("Play");
        player.Play(() => screen.Button("Exit") is not null, Match, "the result");
        Assert.Empty(screenshots.Missing);

        var place = InGameManager.Instance.MyInfo.Rank;
        player.Press("Exit");
        player.Play(() => screen.Button("Start") is not null, 30, "the lobby");
        var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale)[0];
        var prize = place switch { 1 => park.WinGold, 2 => park.EntranceFee, _ => 0 };
        Assert.Equal(goldBefore - park.EntranceFee + prize, User.Gold);
        player.Play(
            () => long.Parse(
                screen.Read("Amount")!, NumberStyles.AllowThousands, CultureInfo.InvariantCulture) == User.Gold,
            10, "the purse");
        Assert.Empty(log.Faults);
    }
}
