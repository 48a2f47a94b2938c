using System.Numerics;
using Engine;

public class DuelResultTests
{
    [Fact]
    public void SpeechBubbleAfterLostDuel_OpensCardPage()
    {
        using var game = new LocalizedTestGame();
        SampleScreens.Show("Duel/lost");
        var screen = UIManager.Instance.GetPopupComponent<LobbyBattlePopupUI>()!;
        game.App.RunUntil(() => screen.Result.BtnExit.IsActiveSelf, atMost: 10);
        game.App.Run(seconds: 0.5f);
        var bubble = (Widget)screen.My.SpeechTouch.Owner;
        Assert.Same(bubble, game.App.PointerEvents.FindUnder(screen.My.SpeechLabel.ScreenPosition));
        screen.My.SpeechTouch.Clicked!();
        Assert.Equal(LobbyPage.Card, Global.Instance.LobbyPage);

        screen.My.Say(SysMessageType.Match_RematchPlayer);
        Assert.NotSame(bubble, game.App.PointerEvents.FindUnder(screen.My.SpeechLabel.ScreenPosition));
    }

    [Fact]
    public void LostDuel_SuggestsOnlyAffordableCardUpgrades()
    {
        using var game = new LocalizedTestGame();
        SampleScreens.Show("Duel/lost");
        var cheapest = User.BatterCards.Concat<UserCardData>(User.EquipmentCards).Concat(User.SkillCards)
            .Where(card => card.CanLevelUp).Min(card => card.GetLevelUpGold());
        User.FreeGold = cheapest - 1;
        var screen = UIManager.Instance.GetPopupComponent<LobbyBattlePopupUI>()!;
        game.App.RunUntil(() => screen.Result.BtnExit.IsActiveSelf, atMost: 10);
        Assert.False(screen.My.SpeechTouch.IsEnabled);
    }

    [Theory]
    [InlineData(960, 1056)]
    [InlineData(2400, 900)]
    public void OpponentStars_StayAboveNameplateInEveryWindowSize(int width, int height)
    {
        using var game = new LocalizedTestGame();
        SampleScreens.Show("Duel/lost");
        var screen = UIManager.Instance.GetPopupComponent<LobbyBattlePopupUI>()!;
        Assert.True(game.App.RunUntil(() => screen.Result.Stars.Owner.IsActiveInTree, atMost: 10));
        var above = StarsAbovePlate();
        ((HeadlessPlatform)game.App.Platform).WindowSize = new(width, height);
        game.App.Run(seconds: 0.5f);
        Assert.InRange((StarsAbovePlate() - (above * UIManager.Instance.Scale)).Length(), 0, 1e-3f);

        Vector3 StarsAbovePlate() => screen.Result.Stars.Owner.Position - screen.Opp.Plate.Owner.Position;
    }

    [Theory]
    [InlineData("Duel/won", SysMessageType.Match_MatchPlayerOut, true)]
    [InlineData("Duel/drawn, opponent disconnected", SysMessageType.Match_RivalCutOff, false)]
    public void DuelResult_SaysThatOpponentHasLeft(string end, SysMessageType text, bool hasPoints)
    {
        using var game = new LocalizedTestGame();
        SampleScreens.Show(end);
        Match.OpponentExist = false;
        var screen = UIManager.Instance.GetPopupComponent<LobbyBattlePopupUI>()!;
        Assert.True(game.App.RunUntil(() => screen.Opp.Speech.IsActiveInTree, atMost: 3));
        Assert.Equal((TextOf(text), hasPoints), (screen.Opp.SpeechLabel.Text, screen.Result.Score.Parent!.IsActiveSelf));
    }

    /// <summary>The rematch button appears where the player may already be clicking.</summary>
    [Fact]
    public void RapidClicksOnResultScreen_DoNotStartRematch()
    {
        using var game = new LocalizedTestGame();
        SampleScreens.Show("Duel/won");
        var result = UIManager.Instance.GetPopupComponent<LobbyBattlePopupUI>()!.Result;
        var (requestCount, place) = (0, result.BtnRematch.ScreenPosition);
        result.BtnRematch.Clicked = () => requestCount++;
        for (var click = 0; click < 40; click++)
            game.Click(place, press: 0.05f, rest: 0.2f);
        Assert.True(result.BtnExit.IsActiveSelf);
        Assert.Equal(0, requestCount);
        game.App.Run(seconds: 0.5f);
        game.Click(place);
        Assert.Equal(1, requestCount);
    }

    [Theory]
    [InlineData("Duel/won", 0)]
    [InlineData("Duel/lost", 5)]
    [InlineData("Duel/drawn, opponent has left", 4)]
    public void OpponentWinStreak_EndsOnlyIfOpponentLoses(string end, int streak)
    {
        using var game = new LocalizedTestGame();
        SampleScreens.Show(end);
        Assert.Equal(streak, Match.OpponentInfo.UserSlimData!.CurrentBattleContinueWinCount);
    }
}
