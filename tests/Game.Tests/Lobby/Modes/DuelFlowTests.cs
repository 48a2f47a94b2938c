using Engine;
using SwingvaleGame;

/// <summary>Tests duels from the title to the result, with real servers and screens.</summary>
public sealed class DuelFlowTests : IDisposable
{
    const float LongestMatch = 240;
    const int MostRivals = 5;

    readonly OnlinePlayer player = new();

    static InGameController? Play => App.Current.Scenes.Get<InGameController>();

    static LobbyBattlePopupUI? Popup => UIManager.Instance.GetPopupComponent<LobbyBattlePopupUI>();

    public void Dispose() => player.Dispose();

    [Fact]
    public void Duel_PaysPrizeAndAllowsRematch()
    {
        GoToLobby();
        var goldBefore = User.Gold;

        Click(Get<LobbyHomeUI>()!.Card.StartButton);
        goldBefore += PlayToResult();
        Assert.Equal(goldBefore, User.Gold);
        Assert.Equal(0, Global.Instance.FarthestDuelIndex);

        goldBefore += PlayUntilRematch();
        player.Play(() => Play is { Playing: true }, atMost: 60);
        Assert.Equal(goldBefore - Match.SelectBaseballStadium!.EntranceFee, User.Gold);
        goldBefore += PlayToResult();

        Popup!.Leave(Match.OpponentInfo.PlayerId);
        player.Run(seconds: 1);
        Click(Popup.Result.NextOpponentButton);
        player.Play(() => Popup is { BtnBack.IsActiveInTree: true } && IsLit, atMost: 30);
        Click(Popup!.BtnBack);
        player.Play(() => Popup is null);
        LobbyController.Current!.ChangePage(LobbyPage.Home);
        player.Play(() => Get<BasicTopUI>()!.Gold.Text == goldBefore.ToString("n0"), atMost: 20, CloseNews);
        Assert.Equal(goldBefore, User.Gold);
    }

    [Fact]
    public void CancellingOpponentSearch_RefundsEntryFee()
    {
        GoToLobby();
        Click(Get<LobbyHomeUI>()!.Card.StartButton);
        player.Play(() => MatchServerConnections.Instance.BattleClient.State == G.Network.TcpState.Connected);
        player.Play(() => Popup!.BtnBack.IsActiveSelf);
        var connection = MatchServerConnections.Instance.BattleClient.Connection!;
        var gold = User.Gold;
        Web.ReloadPlayerData();
        player.Play(() => User.Gold < gold);
        Click(Popup!.BtnBack);
        player.Play(() => Popup is null && player.Servers.HasNoMessagesInTransit(connection));
        player.Play(() => User.Gold == gold, atMost: 40);
        Click(Get<LobbyHomeUI>()!.Card.StartButton);
        player.Play(() => Popup is { Prize.Owner.IsActiveSelf: true }, atMost: 20);
    }

    [Fact]
    public void DisconnectBeforeDuelStarts_DoesNotPreventDuel()
    {
        GoToLobby();
        Click(Get<LobbyHomeUI>()!.Card.StartButton);
        player.Play(() => Popup is { Opp.Plate.Owner.IsActiveSelf: true }, atMost: 20);
        MatchServerConnections.Instance.BattleClient.Connection!.Close();
        PlayToResult();
        PlayUntilRematch();
        MatchServerConnections.Instance.BattleClient.Connection!.Close();
        player.Play(() => Popup is null);
        PlayToResult();
    }

    [Fact]
    public void DisconnectDuringOpponentSearch_ShowsMessage()
    {
        GoToLobby();
        LobbyController.Current!.ChangePage(LobbyPage.StadiumSelect);
        player.Play(() => Get<StadiumItemUI>() is { Owner.IsActiveInTree: true });
        player.Run(seconds: 1);
        Click(Get<StadiumItemUI>()!.PlayButton);
        player.Play(() => MatchServerConnections.Instance.BattleClient.State == G.Network.TcpState.Connected);
        MatchServerConnections.Instance.BattleClient.Connection!.Close();
        player.Play(() => Get<DefaultPopupUI>() is not null);
        Assert.Equal(TextOf(SysMessageType.Network_FailGameLobby), Get<DefaultPopupUI>()!.Explain.Text);
        Click(Get<DefaultPopupUI>()!.OKBtn);
        player.Play(() => Popup is null && LobbyController.Current!.CurrentPage == LobbyPage.Home);
    }

    /// <summary>Closes the open window, which may announce a better rank.</summary>
    static void CloseNews() => UIManager.Instance.GetCurrentPopup()?.Get<PopupBase>()!.GoBack();

    void GoToLobby()
    {
        player.EnterLobby();
        player.Play(() => IsInLobby);
    }

    static bool IsInLobby => Get<LobbyHomeUI>() is not null && IsLit;

    static bool IsLit => ScreenFadeManager.Instance.IsFadeEnd;

    /// <summary>Plays a duel until its result is shown, and returns the change of the player's gold.</summary>
    long PlayToResult()
    {
        player.Play(() => Play is { Playing: true }, atMost: 60);
        var batter = new TouchBattingBot(Play!);
        player.Play(() => Popup is { Result.BtnExit.IsActiveSelf: true }, LongestMatch, batter.Act);
        Assert.True(batter.Swings > 3, $"The match stopped after {batter.Swings} balls.");
        player.Play(() => IsLit);
        var park = Match.SelectBaseballStadium!;
        return (Match.Win ? park.WinGold : Match.Draw ? park.EntranceFee : 0) - park.EntranceFee;
    }

    /// <summary>Plays duels until an opponent accepts a rematch.</summary>
    /// <returns>Returns the change of the player's gold in the duels before the rematch.</returns>
    long PlayUntilRematch()
    {
        var change = 0L;
        for (var rival = 0; rival < MostRivals; rival++)
        {
            player.Play(() => Popup is { Result.BtnRematch.IsActiveSelf: true });
            Click(Popup!.Result.BtnRematch);
            player.Play(() => Popup is { Prize.Owner.IsActiveSelf: true } or { Result.NextOpponentButton.IsActiveSelf: true });
            if (Popup.Prize.Owner.IsActiveSelf)
                return change;
            Click(Popup.Result.NextOpponentButton);
            player.Play(() => Popup is { BtnBack.IsActiveInTree: true } && IsLit, atMost: 30);
            change += PlayToResult();
        }
        throw new TimeoutException("No opponent accepted a rematch.");
    }

    static T? Get<T>() where T : Component => App.Current.Scenes.Get<T>();

    void Click(Button button) => player.Click(button);
}
