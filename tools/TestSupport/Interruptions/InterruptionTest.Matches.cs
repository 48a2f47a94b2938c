public sealed partial class InterruptionTest
{
    public enum DuelStartPhase { Search, Versus }

    /// <summary>
    /// PlayUntil treats a value without its own case like Result, and so plays to the end.
    /// </summary>
    public enum MatchStage { Loading, Countdown, BetweenBalls, BallFlies, CutScene, Points, LastBallFlies, EndMessage, Result }

    [SetupStep]
    void BeforeDuel(DuelStartPhase opening)
    {
        EnterLobby();
        Press(static () => Lobby?.Home?.Card.StartButton);
        Player.Play(static () => Popup<LobbyBattlePopupUI>() is not null, Timeout);
        // The popup is already there during the search, so Versus additionally waits until the
        // opponent's part of it is visible.
        if (opening == DuelStartPhase.Versus)
            Player.Play(static () => Popup<LobbyBattlePopupUI>() is { Opp.Owner.IsActiveInTree: true }, Timeout);
        Player.Run(0.3f);
    }

    [SetupStep]
    bool InMatch(GameMode mode, MatchStage stage)
    {
        // Other modes are refused before the lobby is entered, so false here means that nothing
        // has been started.
        if (mode is not (GameMode.PVP or GameMode.Single or GameMode.Tournament or GameMode.BattleRoyale or GameMode.Challenge
            or GameMode.Opening))
        {
            return false;
        }
        EnterLobby();
        Player.OpenChallenge();
        // The reload comes before Begin, so that the match is chosen with the data as it is after
        // OpenChallenge.
        Player.ReloadData();
        Begin(mode);
        return PlayUntil(stage);
    }

    /// <summary>Plays the first duel until a stage. The game shows advice on how to bat until the player hits a ball.</summary>
    [SetupStep]
    bool InFirstDuel(MatchStage stage)
    {
        // Unlike InMatch, this skips OpenChallenge and the reload, so the duel directly follows
        // entering the lobby.
        EnterLobby();
        Begin(GameMode.PVP);
        return PlayUntil(stage);
    }

    /// <summary>Plays a match until a stage. Returns false if an awaited cutscene or display of points didn't occur.</summary>
    bool PlayUntil(MatchStage stage)
    {
        // Each stage begins with this wait, and Loading ends with it, before the match has
        // necessarily started.
        Player.Play(static () => ControllerManager.Instance.CurrentState == GameState.InGame, Timeout);
        switch (stage)
        {
            case MatchStage.Loading: break;
            case MatchStage.Countdown:
                Player.Play(static () => Play is { HasStarted: true }, Timeout);
                break;
            case MatchStage.BetweenBalls:
                BatUntil(static () => Play is { Playing: true, Mine.PitchingBall.IsFlying: false });
                break;
            case MatchStage.BallFlies:
                BatUntil(static () => Play is { Playing: true, Mine.PitchingBall.IsFlying: true });
                break;
            case MatchStage.CutScene:
                // A match may end without any cutscene, so IsPlayOver also stops the batting. A
                // cutscene only counts while the match is being played, not one shown before or
                // after it.
                BatUntil(static () => Get<CutScenePlayer>() is { IsPlaying: true } && Play is { Playing: true } || IsPlayOver);
                break;
            case MatchStage.Points:
                BatUntil(static () => Get<UIInGame>()?.BallScore.Points.IsActiveInTree == true || IsPlayOver);
                break;
            // A ball of the player must be in the air with nothing left to follow, which depends
            // on the scoring. A mission that needs 5 successes qualifies once 4 are counted,
            // because 4 + 1 = 5, and a challenge once less than a second remains. If this moment
            // is missed, the end of the match stops the wait.
            case MatchStage.LastBallFlies: BatUntil(static () => IsLastBallBatted || IsPlayOver); break;
            case MatchStage.EndMessage: BatUntil(static () => IsPlayOver); break;
            // The result is reached when an exit button is shown, or when the game has already
            // gone back to the lobby.
            default: BatUntil(static () => ExitButton is not null || Lobby is not null, matches: 3); break;
        }
        // For a cutscene or points, a finished match means that the wait ended without them. For
        // the other stages the end is no failure, and EndMessage even waits for it.
        return stage is not (MatchStage.CutScene or MatchStage.Points) || !IsPlayOver;
    }

    /// <summary>
    /// Looked up again on each access, because the conditions are polled while matches come and go.
    /// It is null if there is no controller.
    /// </summary>
    static InGameController? Play => Get<InGameController>();

    /// <summary>
    /// Playing is also false during the countdown, so HasStarted is needed to tell the end from the
    /// beginning.
    /// </summary>
    static bool IsPlayOver => Play is { HasStarted: true, Playing: false };

    /// <summary>Whether the last ball of the match is in the air. It can still change the result.</summary>
    static bool IsLastBallBatted => Play is { Playing: true } play
        && play.HittingBallMgr.HittingBalls.Any(static ball => ball is { IsMine: true, IsFlying: true, IsBeforeBound: true })
        && Match.Rules.ScoringMode switch
        {
            ScoringMethod.Objects => Match.PitchingCount == 0,
            ScoringMethod.Mission => Match.OpeningCount + 1 == Match.SelectOpeningmission!.SuccessCount,
            ScoringMethod.Challenge => Match.RemainTime < TimeSpan.FromSeconds(1),
            _ => Match.RemainTime <= TimeSpan.Zero,
        };

    /// <summary>
    /// Only presses the way into a match and doesn't wait for it to load. Callers wait themselves,
    /// for example with PlayUntil.
    /// </summary>
    void Begin(GameMode mode)
    {
        switch (mode)
        {
            case GameMode.PVP:
                Press(static () => Lobby?.Home?.Card.StartButton);
                break;
            case GameMode.BattleRoyale:
                GoTo(LobbyPage.BattleRoyaleSelect);
                Press(static () => Lobby!.GetPage<BattleRoyaleSelectUI>(LobbyPage.BattleRoyaleSelect)!.Items[0].PlayButton);
                break;
            case GameMode.Tournament:
                GoTo(LobbyPage.TournamentSelect);
                Press(static () => Lobby!.GetPage<TournamentSelectUI>(LobbyPage.TournamentSelect)!.Items[0].Rounds[0].PlayBtn);
                break;
            case GameMode.Challenge:
                // This may win duels first, until the challenge mode is open to the player.
                OpenChallenge();
                Press(static () => Popup<ChallengePopupUI>()?.DailyPlay.PlayBtn);
                break;
            case GameMode.Opening:
                GoTo(LobbyPage.OpeningMission);
                Press(static () =>
                    Lobby!.GetPage<LobbyOpeningMissionUI>(LobbyPage.OpeningMission)!.MissionUI[0].StartBtn);
                // The start button leads to a second screen, which must be confirmed before the
                // mission begins.
                Press(static () => Get<UIOpeningMission>()?.OkBtn);
                break;
            default:
                // Single modes and any mode not listed above end up in practice. The call to
                // Single throws unless exactly one option has this name.
                GameModeOption.All.Single(static kind => kind.Name == SysMessageType.Stadium_Practice).Enter();
                break;
        }
    }
}
