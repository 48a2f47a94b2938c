using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>Shows the result of a duel, cup match or battle royale, or the reason why a match failed.</summary>
public sealed class MatchEndHandler : SceneSingleton<MatchEndHandler>
{
    const float FadeTime = 0.5f, DarkTime = 0.1f;

    static UIManager Screens => UIManager.Instance;

    /// <summary>
    /// Whether the game is changing to another scene. No result is shown during the change, because fading to the result would
    /// cancel the change.
    /// </summary>
    static bool IsLeaving => !ControllerManager.Instance.IsSceneLoad;

    /// <summary>Watches the next match, to show an error message if the match fails.</summary>
    /// <param name="started">Called when the match has loaded and its countdown begins.</param>
    public void Watch(Action<InGameController> started)
    {
        StopAllCoroutines();
        StartCoroutine(WatchPlay(started));
    }

    /// <summary>Leaves the match and opens a page of the lobby.</summary>
    public static void Leave(LobbyPage page)
    {
        App.Current.Scenes.Get<InGameController>()?.ChangeIngameState(IngameState.GameExit);
        if (Match.Rules.HasBallItems)
            Web.Request(new ConsumableEquipReq { ItemType = ItemKind.Ball, BasicId = Match.NextBallId });
        Global.Instance.GoLobby(page);
    }

    protected override void Initialize()
    {
        MatchServerConnections.Instance.BattleClient.Finished += result =>
            Show<LobbyBattlePopupUI>(LobbyBattlePopupUI.Path, screen => screen.Setting(result));
        MatchServerConnections.Instance.BattleRoyaleClient.Finished += result =>
            Show<BattleRoyaleResultPopupUI>(BattleRoyaleResultPopupUI.Path, screen => screen.Setting(result));
        MatchServerConnections.Instance.TournamentClient.Finished += () =>
            Show<TournamentMatchingPopupUI>(TournamentMatchingPopupUI.Path, screen => screen.SetResult());
    }

    void Show<T>(string path, Action<T> fill) where T : Component => StartCoroutine(ShowResult(path, fill));

    IEnumerator<Wait> WatchPlay(Action<InGameController> started)
    {
        var last = App.Scenes.Get<InGameController>();
        InGameController? play;
        while ((play = App.Scenes.Get<InGameController>()) is null || play == last)
            yield return Wait.Frame;
        play.Failed = ShowFailure;
        while (play.Alive() && !play.HasStarted)
            yield return Wait.Frame;
        if (play.Alive())
            started(play);
    }

    static IEnumerator<Wait> ShowResult<T>(string path, Action<T> fill) where T : Component
    {
        if (IsLeaving)
            yield break;
        var fade = ScreenFadeManager.Instance;
        yield return Wait.For(fade.SetFadeOut(FadeTime));
        yield return Wait.Seconds(DarkTime);
        if (IsLeaving)
            yield break;
        // Fades in before the result screen is created. Otherwise, an error in that screen would leave the window black.
        fade.SetFadeIn(FadeTime);
        fill(Screens.Create<T>(UIPanelName.Popup, path, withBack: false)!);
    }

    static void ShowFailure(MatchFailure failure)
    {
        var (reason, next) = failure == MatchFailure.Refused && Match.TcpClient is IMultiplayerClient client
            ? ReasonOf(client.RefusalReason)
            : (SysMessageType.Network_FailGameLobby, Global.Instance.NetworkErrGoLobby);
        var text = TextOf(reason);
        if (Match is { Rules.ScoringMode: ScoringMethod.Challenge, PlayGold: > 0 and var won })
            text = TextOf(SysMessageType.Challenge_Kept, won.ToString("n0"));

        Screens.ShowMessage(text, next);
    }

    /// <summary>Returns the message for a rejected reconnection, and the action that follows it.</summary>
    static (SysMessageType Reason, Action Next) ReasonOf(Result refusal) => refusal switch
    {
        Result.ReconnectBattleFinished => (SysMessageType.Network_GameEnd, Global.Instance.NetworkErrGoLobby),
        Result.AuthenticationFailed => (SysMessageType.Network_AuthenticationFailed, Global.Instance.ReturnToTitle),
        _ => (SysMessageType.Network_ReconnectNotAuthenticated, Global.Instance.ReturnToTitle),
    };
}
