using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>Brings the player back from a match with others: to its result, or with a clear word to the lobby.</summary>
public sealed class MatchReturn : SceneSingleton<MatchReturn>
{
    const float FadeTime = 0.5f, DarkTime = 0.1f;

    static UIManager Screens => UIManager.Instance;

    /// <summary>The player is on the way elsewhere. The screen is dark for that: lit up again, it would stay as it is.</summary>
    static bool IsLeaving => !ControllerManager.Instance.IsSceneLoad;

    /// <summary>A match begins: from now on its end is awaited.</summary>
    /// <param name="begun">Gets play when the first pitch comes.</param>
    public void Watch(Action<InGameController>? begun = null)
    {
        StopAllRoutines();
        StartRoutine(WatchPlay(begun));
    }

    /// <summary>The result was seen: to the lobby, where the ball that was chosen last stays chosen.</summary>
    public static void Leave(LobbyPage page)
    {
        App.Current.Scenes.Get<InGameController>()?.ChangeIngameState(IngameState.GameExit);
        if (Match.Rules.HasBallItems)
            Web.Request(new ConsumableEquipReq { ItemType = ItemKind.Ball, BasicId = Match.NextBallId });
        Global.Instance.GoLobby(page);
    }

    protected override void Initialize()
    {
        MatchLines.Instance.BattleClient.Finished += result =>
            Show<LobbyBattlePopupUI>(LobbyBattlePopupUI.Path, screen => screen.Setting(result));
        MatchLines.Instance.BattleRoyaleClient.Finished += result =>
            Show<BattleRoyaleResultPopupUI>(BattleRoyaleResultPopupUI.Path, screen => screen.Setting(result));
        MatchLines.Instance.TournamentClient.Finished += () =>
            Show<TournamentMatchingPopupUI>(TournamentMatchingPopupUI.Path, screen => screen.SetResult());
    }

    void Show<T>(string path, Action<T> fill) where T : Component => StartRoutine(ShowResult(path, fill));

    IEnumerator<Wait> WatchPlay(Action<InGameController>? begun)
    {
        InGameController? play;
        while ((play = App.Scenes.Get<InGameController>()) is null)
            yield return Wait.Frame;
        play.Failed = TellFailure;
        while (play.Alive() && !play.HasStarted)
            yield return Wait.Frame;
        if (play.Alive())
            begun?.Invoke(play);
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
        fade.SetFadeIn(FadeTime); // first: a fault in the result must not leave the player in the dark
        fill(Screens.Create<T>(UIPanelName.Popup, path, withBack: false)!);
    }

    static void TellFailure(MatchFailure failure)
    {
        var (reason, way) = failure == MatchFailure.Refused && Match.TcpClient is IPlayClient client
            ? ReasonOf(client.Refusal)
            : (SysMessageType.Network_FailGameLobby, Global.Instance.NetworkErrGoLobby);
        var text = TextOf(reason);
        if (Match is { Rules.Counting: BallCounting.Run, PlayGold: > 0 and var won })
            text = TextOf(SysMessageType.Challenge_Kept, won.ToString("n0"));

        Screens.Tell(text, way);
    }

    /// <summary>A player whom the server no longer knows has to sign in again.</summary>
    static (SysMessageType Reason, Action Way) ReasonOf(Result refusal) => refusal switch
    {
        Result.ReconnectBattleFinished => (SysMessageType.Network_GameEnd, Global.Instance.NetworkErrGoLobby),
        Result.AuthenticationFailed => (SysMessageType.Network_AuthenticationFailed, Global.Instance.ReturnToTitle),
        _ => (SysMessageType.Network_ReconnectNotAuthenticated, Global.Instance.ReturnToTitle),
    };
}
