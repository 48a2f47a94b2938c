using Engine;
using Swingvale;
using SwingvaleTournament;

/// <summary>The screen before and after a cup match. It first shows both players, and afterwards the result.</summary>
public sealed partial class TournamentMatchingPopupUI : Component, IPopupWithOwnMusic
{
    public const string Path = "UI/Prefabs/LobbyUI/TournamentMatchingPopupUI";

    const float ReadTime = 2, PoseTime = 3;

    public required VersusBackground Background { get; init; }
    public required VersusPlayerPanel My { get; init; }
    public required VersusPlayerPanel Opp { get; init; }

    /// <summary>The widgets with the park, the name of the cup and the name of the round.</summary>
    public required Widget MatchInfo { get; init; }

    public required CroppedPicture BackTexture { get; init; }
    public required CupNameRibbon Ribbon { get; init; }
    public required Label RoundNameLabel { get; init; }
    public required VersusEmblem VS { get; init; }

    /// <summary>The widgets with the cup and its prize, shown before a match.</summary>
    public required Widget Prize { get; init; }

    public required Image PrizeCup { get; init; }
    public required Label RewardGold { get; init; }
    public required CupResultPanel Result { get; init; }
    public required FlyingCoins Coins { get; init; }

    static TournamentClient Client => MatchServerConnections.Instance.TournamentClient;

    static bool IsFinal => Client.TournamentStep == TournamentStep.Final;

    static bool IsInGame => ControllerManager.Instance.CurrentState == GameState.InGame;

    /// <summary>Shows both players, and then starts the match.</summary>
    public void SetMatching()
    {
        SetBasic();
        Result.Clear();
        Ribbon.Show(Client.SelectType);
        RoundNameLabel.Show(CupWidgetExtensions.GetRoundName(Client.TournamentStep));
        BackTexture.Show(Match.SelectBaseballStadium!.Picture);
        PrizeCup.SetPicture(CupWidgetExtensions.GetPicture(Client.SelectType));
        RewardGold.Show(Client.WinningPrize);
        StartCoroutine(GoInGame());
    }

    protected override void OnCreated()
    {
        Result.BtnExit.Clicked = OnClickExit;
        Result.BtnCF.Clicked = OnClickCF;
        Result.BtnNext.Clicked = GoToBracket;
        Owner.Attach(new ButtonShortcutKeys { Enter = [Result.BtnNext, Result.BtnExit] });
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_HomerunTournament");
    }

    protected override void OnDestroyed() => Client.ReturnCallback = null;

    protected override void OnStarted() => Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.None);

    void SetBasic()
    {
        My.Show(Match.MyInfo.UserSlimData!);
        My.Plate.SetStreak(0, 0); // hides the winning streak, which only counts duels
        My.GoldObject.Hide();
        Opp.Clear();
        if (Match.OpponentInfo.UserSlimData is not { } opponent)
            return;
        Opp.Show(opponent);
        Opp.Plate.SetStreak(0, 0);
        Opp.GoldObject.Hide();
    }

    IEnumerator<Wait> GoInGame()
    {
        VS.PlayVsMatchAni();
        yield return Wait.Seconds(ReadTime);
        My.Batter.Play("Lobby_Provoke");
        Opp.Batter.Play("Lobby_Provoke");
        yield return Wait.Seconds(PoseTime);
        MatchEndHandler.Instance.Watch(static play =>
        {
            CupRoundBanner.Show(play);
            BattingHints.Join(play);
        });
        Global.GoInGame();
    }
}
