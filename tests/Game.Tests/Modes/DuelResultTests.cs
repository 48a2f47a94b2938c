using Engine;

public class DuelResultTests
{
    /// <summary>The batter speaks of cards, and the click on those words is real: nothing lies over them.</summary>
    [Fact]
    public void WhoeverHasLostFindsTheWayToTheCardsThatCanRise()
    {
        using var game = new ScreenGame();
        Samples.Show("Duel/lost");
        var screen = UIManager.Instance.GetPopupComponent<LobbyBattlePopupUI>()!;
        game.App.RunUntil(() => screen.Result.BtnExit.ActiveSelf, atMost: 10);
        game.App.Run(seconds: 0.5f);
        var words = (Widget)screen.My.SpeechTouch.Owner;
        Assert.Same(words, game.App.Pointers.Under(screen.My.SpeechLabel.ScreenPosition));
        screen.My.SpeechTouch.Clicked!();
        Assert.Equal(LobbyPage.Card, Global.Instance.LobbyPage);

        screen.My.Say(SysMessageType.Match_RematchPlayer);
        Assert.NotSame(words, game.App.Pointers.Under(screen.My.SpeechLabel.ScreenPosition));
    }

    /// <summary>Neither the player's own nor the rival's.</summary>
    [Fact]
    public void ADrawEndsNobodysRowOfVictories()
    {
        using var game = new ScreenGame();
        Samples.Show("Duel/tied, rival gone");
        game.App.Run(seconds: 3);
        var rival = UIManager.Instance.GetPopupComponent<LobbyBattlePopupUI>()!.Opp.Plate.Streak;
        Assert.True(rival.ActiveInTree);
        Assert.Equal(TextOf(SysMessageType.Match_WinStreak, 2), rival.Text);
    }
}
