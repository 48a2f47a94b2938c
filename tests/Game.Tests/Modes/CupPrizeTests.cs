/// <summary>What the end of a cup tells, and where its prize flies.</summary>
public class CupPrizeTests
{
    [Theory]
    [InlineData("Cup/won", "4,500", "0")]
    [InlineData("Cup/final drawn", "2,250", "2,250")]
    [InlineData("Cup/final lost", "1,000", "4,500")] // the fee comes back, and the winner has it all
    public void BothSeeWhatTheyHaveWon(string end, string own, string others)
    {
        using var game = new ScreenGame();
        Samples.Show(end);
        var screen = UIManager.Instance.GetPopupComponent<TournamentMatchingPopupUI>()!;
        game.App.RunUntil(() => screen.Result.BtnExit.ActiveSelf, atMost: 10);
        screen.Result.BtnExit.Touch.Clicked!();
        game.App.Run(seconds: 1.9f);
        Assert.Equal((own, others), (GoldOf(screen.My), GoldOf(screen.Opp)));
    }

    /// <summary>Who has just lost is not the one to read "3 wins in a row".</summary>
    [Fact]
    public void ACupsResultSaysNothingOfDuels()
    {
        using var game = new ScreenGame();
        Samples.Show("Cup/final lost");
        var screen = UIManager.Instance.GetPopupComponent<TournamentMatchingPopupUI>()!;
        Match.MyInfo.UserSlimData!.CurrentBattleContinueWinCount = 3;
        screen.SetResult();
        Assert.False(screen.My.Plate.Streak.ActiveInTree);
    }

    static string GoldOf(VersusSide player) => player.GoldObject.ActiveSelf ? player.EntryGold.Text : "0";
}
