using Engine;
using Swingvale;
using SwingvaleBattle;

/// <summary>Brings the player back from a duel: to its result, or with a clear word to the lobby.</summary>
public sealed class DuelReturn : SceneSingleton<DuelReturn>
{
    const float FadeTime = 0.5f, DarkTime = 0.3f;

    /// <summary>A duel begins: from now on its end is awaited.</summary>
    public void Watch()
    {
        StopAllRoutines();
        StartRoutine(WatchPlay());
    }

    protected override void Initialize() => Global.Instance.BattleClient.Finished += result => StartRoutine(ShowResult(result));

    IEnumerator<Wait> WatchPlay()
    {
        InGameController? play;
        while ((play = App.Scenes.Get<InGameController>()) is null)
            yield return Wait.Frame;
        play.Failed = TellFailure;
        while (play.Alive() && !play.HasStarted)
            yield return Wait.Frame;
        if (play.Alive())
            DuelCoach.Join(play);
    }

    IEnumerator<Wait> ShowResult(GameResultA result)
    {
        var fade = ScreenFadeManager.Instance;
        yield return Wait.For(fade.SetFadeOut(FadeTime));
        yield return Wait.Seconds(DarkTime);
        UIManager.Instance.Create<LobbyBattlePopupUI>(UIPanelName.Popup, LobbyBattlePopupUI.Path, withBack: false)!.Setting(result);
        fade.SetFadeIn(FadeTime);
    }

    static void TellFailure(MatchFailure failure)
    {
        var (reason, next) = failure == MatchFailure.Refused
            ? ReasonOf(Global.Instance.BattleClient.Refusal)
            : (SysMessageType.Network_FailGameLobby, GameState.Lobby);
        var text = TableManager.Instance.SysMessageTable.GetText(reason);
        UIManager.Instance.CreateDefaultPopup("", text, DefaultPopupUI.ButtonType.OK, destroyCallback: () =>
        {
            Global.Instance.LobbyPage = LobbyPage.Home;
            ControllerManager.Instance.ChangeState(next);
        });
    }

    /// <summary>Whom the server no longer knows has to sign in again.</summary>
    static (SysMessageType Reason, GameState Next) ReasonOf(Result refusal) => refusal switch
    {
        Result.ReconnectBattleFinished => (SysMessageType.Network_GameEnd, GameState.Lobby),
        Result.AuthenticationFailed => (SysMessageType.Network_AuthenticationFailed, GameState.Title),
        _ => (SysMessageType.Network_ReconnectNotAuthenticated, GameState.Title),
    };
}
