using Engine;
using SwingvaleBattle;
using SwingvaleTable;

/// <summary>The screen before and after a duel: the search for an opponent, the result and the offer of a rematch.</summary>
public sealed partial class LobbyBattlePopupUI : Component, IMatchmakingScreen, IOpponentDisplay, IPopupWithOwnMusic
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyBattlePopupUI";

    GameResultA? resultProtocol;

    /// <summary>Whether an opponent was found and no player has left this screen since.</summary>
    bool isMatching;

    bool networkFailPopup;

    public required VersusBackground Background { get; init; }
    public required VersusPlayerPanel My { get; init; }
    public required VersusPlayerPanel Opp { get; init; }
    public required ParkNameplate StadiumTexture { get; init; }
    public required VersusEmblem VS { get; init; }
    public required PrizeGoldPile Prize { get; init; }
    public required OpponentSearchPanel SearchPanel { get; init; }
    public required DuelResultPanel Result { get; init; }
    public required Button BtnBack { get; init; }
    public required EmoticonBtn EmoticonBtn { get; init; }
    public required FlyingCoins Coins { get; init; }

    /// <summary>The note that victories in this ballpark don't earn any more trophies.</summary>
    public required Widget TrophyMax { get; init; }

    /// <summary>The note that the player has no space for another reward box.</summary>
    public required Widget RewardBoxNone { get; init; }

    static BattleClient Client => MatchServerConnections.Instance.BattleClient;

    static BaseballStadium Park => Match.SelectBaseballStadium
        ?? throw new InvalidOperationException("No ballpark is selected for the duel.");

    static bool HasAllBoxes => User.RewardBoxes.Count >= UserData.BoxSlotCount;

    static bool IsInGame => ControllerManager.Instance.CurrentState == GameState.InGame;

    public static void Open() =>
        UIManager.Instance.Create<LobbyBattlePopupUI>(UIPanelName.Popup, Path, withBack: false)!.Setting(null);

    /// <param name="result">The result of the match that has ended, or <c>null</c> to look for an opponent.</param>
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
        Result.NextOpponentButton.Clicked = OnClickNextOpponent;
        Result.BtnExit.Clicked = OnClickExit;
        Owner.Attach(new ButtonShortcutKeys { Enter = [Result.BtnRematch, Result.NextOpponentButton] });
        Client.OpponentDisplay = this;
        Client.Processing += OnProcessingBattle;
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_BattleMode");
    }

    protected override void OnStarted() => Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.None);

    protected override void OnFrame()
    {
        if (isMatching && Match.TcpClient == Client && resultProtocol is not null && !retryAll && Client.GetDisconnect())
            Leave(Match.OpponentInfo.PlayerId);
    }

    protected override void OnDestroyed()
    {
        if (ControllerManager.Instance is { CurrentState: GameState.Lobby, IsSceneLoad: true })
        {
            LobbyController.PlayLobbyBGM();
            AudioManager.Instance.ResumeBGM(); // the jingle for a found opponent may have paused the music
        }
        Client.Processing -= OnProcessingBattle;
        if (Client.OpponentDisplay == this)
            Client.OpponentDisplay = new NullOpponentDisplay();
    }

    /// <summary>Disconnects from the match server and shows the reason. Further calls have no effect.</summary>
    void Fail(SysMessageType reason, params object[] values)
    {
        if (networkFailPopup)
            return;
        networkFailPopup = true;
        StopAllCoroutines();
        Client.Disconnect();
        UIManager.Instance.ShowMessage(TextOf(reason, values), Global.Instance.NetworkErrGoLobby);
    }

    /// <summary>Shows the note about the trophy limit if the player has reached the limit of this ballpark.</summary>
    /// <param name="isRelevant">False to hide the note in any case.</param>
    void ShowTrophyMax(bool isRelevant = true) => TrophyMax.SetActive(isRelevant && User.IsMaxTrophy(Park.StadiumId));
}
