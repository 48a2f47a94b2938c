using Engine;
using SwingvaleBattle;
using SwingvaleTable;

/// <summary>
/// The screen around a duel: it finds an opponent, sets one against the other, and after the match shows its result and
/// offers another one.
/// </summary>
public sealed partial class LobbyBattlePopupUI : Component, IMatchRoom, IOpponentView, IOwnMusic
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyBattlePopupUI";

    GameResultA? resultProtocol;

    /// <summary>The opponent is here.</summary>
    bool isMatching;

    bool networkFailPopup;

    public required SplitGround Ground { get; init; }
    public required VersusSide My { get; init; }
    public required VersusSide Opp { get; init; }
    public required ParkPlate StadiumTexture { get; init; }
    public required VersusEmblem VS { get; init; }
    public required PrizePot Pot { get; init; }
    public required DuelSearch Search { get; init; }
    public required DuelResultPanel Result { get; init; }
    public required Button BtnBack { get; init; }
    public required EmoticonBtn EmoticonBtn { get; init; }
    public required CoinFlight Coins { get; init; }

    /// <summary>A victory here brings no more trophies.</summary>
    public required Widget TrophyMax { get; init; }

    /// <summary>There is no place for another box.</summary>
    public required Widget RewardBoxNone { get; init; }

    static BattleClient Client => MatchLines.Instance.BattleClient;

    static BaseballStadium Park => Match.SelectBaseballStadium
        ?? throw new InvalidOperationException("Choose a park before the duel.");

    static bool HasAllBoxes => User.RewardBoxes.Count >= UserData.BoxSlots;

    static bool IsInGame => ControllerManager.Instance.CurrentState == GameState.InGame;

    /// <summary>Begins to look for an opponent.</summary>
    public static void Open() =>
        UIManager.Instance.Create<LobbyBattlePopupUI>(UIPanelName.Popup, Path, withBack: false)!.Setting(null);

    /// <param name="result">Of the match that has ended; without one, an opponent is sought.</param>
    public void Setting(GameResultA? result)
    {
        resultProtocol = result;
        StadiumTexture.Show(Park);
        Result.Clear();
        Opp.Clear();
        RewardBoxNone.SetActive(result is null && HasAllBoxes);
        if (result is null)
            OpenMatching();
        else
            OpenResult(result);
    }

    public void NetworkFailGameLobby() => Fail(SysMessageType.Network_FailGameLobby);

    public void PlayEmoticon(long playerId, int emoticonId) =>
        (playerId == Match.MyInfo.PlayerId ? My : Opp).Emoticon.PlayEmoticon(emoticonId);

    protected override void OnCreated()
    {
        BtnBack.Clicked = OnClickBack;
        Result.BtnRematch.Clicked = OnClickRematch;
        Result.BtnNextRival.Clicked = OnClickNextRival;
        Result.BtnExit.Clicked = OnClickExit;
        Client.View = this;
        Client.Processing += OnProcessingBattle;
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_BattleMode");
    }

    protected override void OnStarted() => Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.None);

    protected override void OnFrame()
    {
        if (isMatching && Match.TcpClient == Client && resultProtocol is not null && !retryAll && Client.GetDisconnect())
            Leave(Match.OpponentInfo.PlayerId); // but on the way into a match play reconnects
    }

    protected override void OnDestroyed()
    {
        if (ControllerManager.Instance is { CurrentState: GameState.Lobby, IsSceneLoad: true })
        {
            LobbyController.PlayLobbyBGM();
            AudioManager.Instance.ResumeBGM(); // a rival's jingle may have paused it
        }
        Client.Processing -= OnProcessingBattle;
        if (Client.View == this)
            Client.View = new NoOpponentView();
    }

    /// <summary>Tells once why the duel is over, and goes back to the lobby.</summary>
    void Fail(SysMessageType reason, params object[] values)
    {
        if (networkFailPopup)
            return;
        networkFailPopup = true;
        StopAllRoutines();
        Client.Disconnect();
        UIManager.Instance.Tell(TextOf(reason, values), Global.Instance.NetworkErrGoLobby);
    }

    /// <param name="isOfUse">After a match only where it says why a victory has brought no trophies.</param>
    void ShowTrophyMax(bool isOfUse = true) => TrophyMax.SetActive(isOfUse && User.IsMaxTrophy(Park.StadiumId));
}
