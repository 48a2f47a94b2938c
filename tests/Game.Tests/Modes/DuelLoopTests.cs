using Engine;
using SwingvaleGame;

/// <summary>
/// The way that every player goes: title, lobby, a duel, its result, and back. Servers and screens are the real ones.
/// </summary>
public sealed class DuelLoopTests : IDisposable
{
    const float Match = 240;

    /// <summary>Not every rival wants another match: this one does.</summary>
    const int Seed = 4;

    readonly OnlinePlayer player = new(new() { Seed = Seed });

    static InGameController? Play => App.Current.Scenes.Get<InGameController>();

    static LobbyBattlePopupUI? Popup => UIManager.Instance.GetPopupComponent<LobbyBattlePopupUI>();

    public void Dispose() => player.Dispose();

    [Fact]
    public void APlayerBatsAgainstARivalPlaysOnceMoreAndComesHomeWithThePrize()
    {
        GoToLobby();
        var purse = UserData.Instance.Gold;

        Click(Get<LobbyHomeUI>()!.Card.BtnStart);
        purse += PlayToResult();
        Assert.Equal(purse, UserData.Instance.Gold);

        Click(Popup!.Result.BtnRematch);
        player.Play(() => Play is { Playing: true } || !InGameManager.Instance.OpponentExist, atMost: 60);
        if (InGameManager.Instance.OpponentExist) // not every rival wants another match
        {
            Assert.Equal(purse - InGameManager.Instance.SelectBaseballStadium!.EntranceFee, UserData.Instance.Gold);
            purse += PlayToResult();
        }

        Popup!.Leave(InGameManager.Instance.OpponentInfo.PlayerId);
        player.Run(seconds: 1);
        Click(Popup.Result.BtnNextRival);
        player.Play(() => Popup is { BtnBack.ActiveInTree: true } && IsLit, atMost: 30);
        Click(Popup!.BtnBack);
        player.Play(() => Popup is null);
        LobbyController.Current!.ChangePage(LobbyPage.Home);
        player.Play(() => Get<BasicTopUI>()!.Gold.Text == purse.ToString("n0"), atMost: 20, CloseNews);
        Assert.Equal(purse, UserData.Instance.Gold);
    }

    [Fact]
    public void WhoeverStopsLookingIsHomeAgainWithTheirGold()
    {
        GoToLobby();
        Click(Get<LobbyHomeUI>()!.Card.BtnStart);
        player.Play(() => Global.Instance.BattleClient.State == G.Network.TcpState.Connected);
        player.Play(() => Popup!.BtnBack.ActiveSelf);
        var connection = Global.Instance.BattleClient.Connection!;
        var gold = UserData.Instance.Gold;
        SwingvaleWebClient.Instance.LookAgain(); // as after any lost answer: the fee is paid by now
        player.Play(() => UserData.Instance.Gold < gold);
        Click(Popup!.BtnBack);
        player.Play(() => Popup is null && player.Servers.IsSettledWith(connection));
        player.Play(() => UserData.Instance.Gold == gold, atMost: 40);
        Click(Get<LobbyHomeUI>()!.Card.BtnStart);
        player.Play(() => Popup is { Pot.Owner.ActiveSelf: true }, atMost: 20);
    }

    [Fact]
    public void ALossBeforeTheMatchIsMendedInPlay()
    {
        GoToLobby();
        Click(Get<LobbyHomeUI>()!.Card.BtnStart);
        player.Play(() => Popup is { Opp.Plate.Owner.ActiveSelf: true }, atMost: 20);
        Global.Instance.BattleClient.Connection!.Close();
        PlayToResult();
        player.Play(() => Popup is { Result.BtnRematch.ActiveSelf: true });
        Click(Popup!.Result.BtnRematch);
        player.Play(() => Popup is { Pot.Owner.ActiveSelf: true } or { Result.BtnNextRival.ActiveSelf: true });
        Assert.True(Popup.Pot.Owner.ActiveSelf);
        Global.Instance.BattleClient.Connection!.Close();
        player.Play(() => Popup is null);
        PlayToResult();
    }

    [Fact]
    public void ALostConnectionEndsTheSearchForADuelWithAClearWord()
    {
        GoToLobby();
        LobbyController.Current!.ChangePage(LobbyPage.StadiumSelect);
        player.Play(() => Get<StadiumItemUI>() is { Owner.ActiveInTree: true });
        player.Run(seconds: 1);
        Click(Get<StadiumItemUI>()!.BtnPlay);
        player.Play(() => Global.Instance.BattleClient.State == G.Network.TcpState.Connected);
        Global.Instance.BattleClient.Connection!.Close();
        player.Play(() => Get<DefaultPopupUI>() is not null);
        Assert.Equal(
            TableManager.Instance.SysMessageTable.GetText(SysMessageType.Network_FailGameLobby),
            Get<DefaultPopupUI>()!.Explain.Text);
        Click(Get<DefaultPopupUI>()!.OKBtn);
        player.Play(() => Popup is null && LobbyController.Current!.CurrentPage == LobbyPage.Home);
    }

    /// <summary>The lobby shows what the duel has changed: a better rank.</summary>
    static void CloseNews() => UIManager.Instance.GetCurrentPopup()?.Get<PopupBase>()!.GoBack();

    void GoToLobby()
    {
        player.ComeIn();
        player.Play(() => IsInLobby);
    }

    static bool IsInLobby => Get<LobbyHomeUI>() is not null && IsLit;

    static bool IsLit => ScreenFadeManager.Instance.IsFadeEnd;

    /// <returns>By how much the duel has changed the purse.</returns>
    long PlayToResult()
    {
        player.Play(() => Play is { Playing: true }, atMost: 60);
        var batter = new ScriptedBatter(Play!);
        player.Play(() => Popup is { Result.BtnExit.ActiveSelf: true }, Match, batter.Act);
        Assert.True(batter.Swings > 3, $"Play stood still after {batter.Swings} balls.");
        player.Play(() => IsLit);
        var (park, match) = (InGameManager.Instance.SelectBaseballStadium!, InGameManager.Instance);
        return (match.Win ? park.WinGold : match.Draw ? park.EntranceFee : 0) - park.EntranceFee;
    }

    static T? Get<T>() where T : Component => App.Current.Scenes.Get<T>();

    void Click(Button button) => player.Click(button);
}
