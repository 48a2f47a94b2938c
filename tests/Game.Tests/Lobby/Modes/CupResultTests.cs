using Engine;

public class CupResultTests
{
    [Theory]
    [InlineData("Cup/final won", 1, "4,500", "0")]
    [InlineData("Cup/final won", 2, "9,000", "0")]
    [InlineData("Cup/final drawn", 1, "2,250", "2,250")]
    [InlineData("Cup/final drawn", 2, "4,500", "2,250")]
    [InlineData("Cup/final lost", 1, "1,000", "4,500")]
    public void CupResult_ShowsPrizesOfBothPlayers(string end, int times, string own, string others)
    {
        using var game = new LocalizedTestGame();
        SampleScreens.Show(end);
        var screen = UIManager.Instance.GetPopupComponent<TournamentMatchingPopupUI>()!;
        game.App.RunUntil(() => screen.Result.BtnExit.IsActiveSelf, atMost: 10);
        MatchServerConnections.Instance.TournamentClient.MyWinPrize *= times;
        screen.Result.BtnExit.Touch.Clicked!();
        game.App.Run(seconds: 1.9f);
        Assert.Equal((own, others), (GoldOf(screen.My), GoldOf(screen.Opp)));
    }

    /// <summary>The Masters Cup has two rounds. Winning the first one only unlocks the second one.</summary>
    [Theory]
    [InlineData("Cup/final won", SysMessageType.Tournament_info_Win)]
    [InlineData("Cup/Masters Cup, first round won", SysMessageType.Tournament_info_FirstRoundWon)]
    public void WinningFirstMastersCupRound_IsNotShownAsCupWin(string end, SysMessageType text)
    {
        using var game = new LocalizedTestGame();
        SampleScreens.Show(end);
        var screen = UIManager.Instance.GetPopupComponent<TournamentMatchingPopupUI>()!;
        game.App.RunUntil(() => screen.Result.Title.IsActiveSelf, atMost: 10);
        Assert.Equal(TextOf(text), screen.Result.Title.Text);
    }

    [Theory]
    [InlineData("Cup/quarterfinal drawn", "Lobby_Defeat")]
    [InlineData("Cup/final drawn", "Lobby_Idle")]
    public void DrawnCupMatch_ShowsSameAnimationForBothPlayers(string end, string clip)
    {
        using var game = new LocalizedTestGame();
        SampleScreens.Show(end);
        var screen = UIManager.Instance.GetPopupComponent<TournamentMatchingPopupUI>()!;
        game.App.RunUntil(() => screen.Result.Title.IsActiveSelf, atMost: 10);
        Assert.All([screen.My, screen.Opp], side =>
            Assert.Equal(clip, side.Batter.View.Stage.GetInChildren<Animator>()!.Current!.Name));
    }

    [Fact]
    public void CupResult_DoesNotShowWinStreakOfDuels()
    {
        using var game = new LocalizedTestGame();
        SampleScreens.Show("Cup/final lost");
        var screen = UIManager.Instance.GetPopupComponent<TournamentMatchingPopupUI>()!;
        Match.MyInfo.UserSlimData!.CurrentBattleContinueWinCount = 3;
        screen.SetResult();
        Assert.False(screen.My.Plate.StreakLabel.IsActiveInTree);
    }

    [Theory]
    [InlineData("Cup/semifinal lost", CupResultPanel.TileStep)]
    [InlineData("Cup/quarterfinal lost without a hit", 0)]
    public void CupStatistics_AreCentredEvenIfSomeAreMissing(string end, float x)
    {
        using var game = new LocalizedTestGame();
        SampleScreens.Show(end);
        var place = UIManager.Instance.GetPopupComponent<TournamentMatchingPopupUI>()!.Result.Records[2].Owner;
        game.App.RunUntil(() => place.IsActiveSelf, atMost: 10);
        Assert.Equal(x, place.LocalPosition.X);
    }

    static string GoldOf(VersusPlayerPanel player) => player.GoldObject.IsActiveSelf ? player.EntryGold.Text : "0";
}
