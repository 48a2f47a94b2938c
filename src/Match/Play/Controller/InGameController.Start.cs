using Engine;

/// <summary>The start and the end of a match.</summary>
public partial class InGameController
{
    const int SeedLimit = 100_000;

    /// <summary>Starts the loaded match. If loading has failed, only shows the ballpark behind the error message.</summary>
    public override void ControlStart()
    {
        var isOver = State == IngameState.GameExit;
        HasStarted = false;
        if (!isOver)
            State = IngameState.TeamPreview;
        Match.Random.InitRandom((ulong)App.Random.Next(1, SeedLimit));

        Stage.CameraSet(CameraAngletype.Team);
        Match.SetStadiumData();
        UiInGame.Init(isRematch: false);
        StrikeZone.Init();
        Mine.PitchingBall.Init(myBall: true, index: 0);
        HitCursor.Init();
        Operation.Init();
        HittingBallMgr.Init();
        BallScore.Init();
        Booster.Init();
        HitFeedback.Init();
        Challenge.Init();
        Ending.Init();
        ZoneMgr.InitZone();
        InitFigures();
        for (var i = 0; i < Opponents.Length; i++)
            Opponents[i]?.PitchingBall.Init(myBall: false, i);

        UiInGame.SetScore();
        if (isOver)
            return;
        if (isReconnecting || Match.Rules.IsTutorial)
            EnterWithoutCutScene();
        else
            EnterCutScenePlay();
    }

    public void GameReStart()
    {
        HasStarted = false;
        ChangeIngameState(IngameState.TeamPreview); // otherwise, the batters would keep their final poses from the last match
        Match.SetStadiumData();
        InitFigures();
        UiInGame.HidePredictedHomerun();
        UiInGame.Init(isRematch: true);
        ZoneMgr.InitZone();
        StartCoroutine(StartRematch());
    }

    public override void ControlEnd()
    {
        App.Time.Scale = 1;
        Stage.StopAudience();
        // Disconnect from the match server, unless the player starts another match at once.
        if (Global.IsValidInstance() && ControllerManager.Instance.ReserveState != GameState.InGame)
            MatchServerConnections.Instance.EndMatch();
        base.ControlEnd();
    }

    IEnumerator<Wait> StartRematch()
    {
        WaitForOthers();
        yield return Wait.For(StartCoroutine(WaitForAllPlayers(GameAnswerTime)));
        StopWaiting();
        if (State != IngameState.GameExit) // the rematch may have failed, for example because the opponent hasn't loaded it
            EnterCutScenePlay();
    }

    void InitFigures()
    {
        Mine.Pitcher.Init(myPitcher: true, index: 0);
        Mine.Hitter.Init(myHitter: true, index: 0);
        for (var i = 0; i < Opponents.Length; i++)
        {
            Opponents[i]?.Pitcher.Init(myPitcher: false, i);
            Opponents[i]?.Hitter.Init(myHitter: false, i);
        }
    }

    void EnterCutScenePlay()
    {
        Stage.CharacterLight(false);
        Match.CountGame();
        ZoneMgr.OnOffObject(true);
        Stage.PlayCutScene(Match.MarkParkAsVisited() ? CutSceneType.Enter : CutSceneType.Return, Mine.Hitter, () =>
        {
            EnterHitterView();
            StartPlayBall();
        });
    }

    void EnterWithoutCutScene()
    {
        Match.CountGame();
        Stage.PlayBgm();
        ZoneMgr.OnOffObject(true);
        EnterHitterView();
        StartPlayBall();
    }

    void EnterHitterView()
    {
        ChangeIngameState(IngameState.HitterView);
        Mine.Hitter.SetInGamePosition();
    }

    void StartPlayBall()
    {
        if (Match.Rules.IsOnline)
        {
            SendSyncProtocol(AwaitedServerResponse.GameStart, static server => server.SendGameStartQ(), GameAnswerTime);
            return;
        }
        if (Match.Rules.ScoringMode == ScoringMethod.Challenge)
        {
            Challenge.Begin();
            return;
        }
        if (Match.Rules.ScoringMode == ScoringMethod.Mission)
            AnnounceMission();
        else if (Match.Rules.IsTutorial)
            StartTutorial();
        else
            StartCountdown(StartFirstTurn);
    }

    public void StartCountdown(Action next)
    {
        HasStarted = true;
        UiInGame.StartPlayBall(next);
    }

    void StartFirstTurn()
    {
        UiInGame.GameStart();
        OnMyTurnStart();
    }

    void StartTutorial()
    {
        HasStarted = true;
        UiInGame.GameStart();
        Owner.Attach(new TutorialPracticeMatch()).Begin();
    }

    void AnnounceMission()
    {
        HasStarted = true;
        UiInGame.PlayOpeningMission(0, () =>
        {
            var cycling = Match.MissionGoal == OpeningMissionType.Cycling;
            if (cycling)
                ShowAllDirections();
            UiInGame.PlayOpeningMission(1, () =>
            {
                if (cycling)
                    UiInGame.CyclingDirectionUIReset();
                StartCountdown(StartFirstTurn);
            });
        });
    }

    void ShowAllDirections()
    {
        for (var area = PredictedHomerunArea.Left; area < PredictedHomerunArea.End; area++)
            UiInGame.CyclingDirectionUISet(area);
    }
}
