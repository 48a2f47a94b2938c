/// <summary>Where a cup's prize flies when its final is over.</summary>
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

    static string GoldOf(VersusSide player) => player.GoldObject.ActiveSelf ? player.EntryGold.Text : "0";
}
