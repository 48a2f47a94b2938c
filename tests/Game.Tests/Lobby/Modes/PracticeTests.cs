/*
 * Plays a practice game with a batting bot until it is over, checks the result screen, plays again
 * from there and finally returns to the lobby. The second game must be a new one that starts
 * without points and keeps the chosen ball.
 */
using Engine;

public sealed class PracticeTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void Practice_ScoresHitsAndCanBeRepeated()
    {
        const int ball = 300002;
        player.EnterLobby();
        player.App.SetService(GameFiles.MatchTables);
        player.SetBallCount(ball, 5);
        var match = Match;
        // Simulates an opponent who remains in memory after an earlier match.
        match.OpponentInfo.UserSlimData = new(User);
        var practice = GameModeOption.All.Single(static kind => kind.Name == SysMessageType.Stadium_Practice);
        practice.Enter();
        player.Play(() => Play is { Playing: true }, atMost: 60);
        Assert.EndsWith(Match.SelectBaseballStadium!.StadiumResource, practice.Picture);
        // The opponent's data set above must not bring batters into practice.
        Assert.All(CharacterManager.Instance.UserHitters, Assert.Null);
        var batter = new TouchBattingBot(Play!);
        player.Play(() => Play!.State == IngameState.MatchOver, atMost: 400, batter.Act);
        player.Run(seconds: 5);
        var score = match.MyInfo.Score;
        // Checks the average per swing, so the limits don't depend on the number of balls: 5
        // swings may give 1500 to 15000 points.
        Assert.InRange(score / batter.Swings, 300, 3000);
        var shown = player.App.Scenes.Get<UIPracticeResult>()!;
        Assert.Equal((true, $"{score:n0}"), (shown.Owner.IsActiveInTree, shown.Score.Text));

        // The old game is kept for comparison. Without it, the wait below could end before the new
        // game has replaced it.
        var first = Play;
        match.NextBallId = ball;
        player.Click(shown.PlayAgainButton);
        player.Play(() => Play is { Playing: true } && Play != first, atMost: 60);
        Assert.Equal((0, ball), (match.MyInfo.Score, match.NextBallId));
        batter = new TouchBattingBot(Play!);
        player.Play(() => Play!.State == IngameState.MatchOver, atMost: 400, batter.Act);
        player.Run(seconds: 5);

        player.Click(player.App.Scenes.Get<UIPracticeResult>()!.LeaveButton);
        player.Play(() => LobbyController.Current is not null);
    }

    static InGameController? Play => App.Current.Scenes.Get<InGameController>();
}
