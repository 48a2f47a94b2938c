using Engine;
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
        var text = TableManager.Instance.SysMessageTable.GetText(failure switch
        {
            MatchFailure.Refused => SysMessageType.Network_GameEnd,
            _ => SysMessageType.Network_FailGameLobby,
        });
        UIManager.Instance.CreateDefaultPopup("", text, DefaultPopupUI.ButtonType.OK, destroyCallback: () =>
        {
            Global.Instance.LobbyPage = LobbyPage.Home;
            ControllerManager.Instance.ChangeState(GameState.Lobby);
        });
    }
}
