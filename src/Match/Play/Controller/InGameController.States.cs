/// <summary>The states of a match, and the actions on entering each of them.</summary>
public partial class InGameController
{
    public void ChangeIngameState(IngameState next)
    {
        if (State == IngameState.GameExit || State == next)
            return;
        var before = State;
        State = next;
        switch (next)
        {
            case IngameState.TeamPreview:
                Stage.CameraSet(CameraAngletype.Team);
                break;
            case IngameState.HitterView when before != IngameState.Disconnect:
                Stage.CameraSet(CameraAngletype.Hitter);
                break;
            case IngameState.GameEnd:
                EndGame();
                break;
            case IngameState.MatchOver:
                Stage.StopAudience();
                if (Match.Rules.ScoringMode != ScoringMethod.Challenge)
                    Ending.Begin();
                break;
            case IngameState.Disconnect:
                StartReconnect(before);
                break;
        }
    }

    /// <summary>Ends the match for the local player, who can't bat any more. Opponents may continue for a while.</summary>
    public void SetGameEnd()
    {
        turnStart?.Stop();
        BallScore.Stop();
        StrikeZone.Glue = StrikeZone.Ice = false;
        UiInGame.GameEnd();
        HitCursor.SetActiveHitCur(false);
        ZoneMgr.OnOffObject(false);
        isReconnecting = false;
    }

    /// <summary>Ends the turn and its cutscene, because the match was decided in the meantime.</summary>
    void AbortTurn()
    {
        Stage.EndCutScene();
        StopSwing();
        StopTurn();
        SetGameEnd();
    }

    void EndGame()
    {
        SetGameEnd();
        Stage.CameraSet(CameraAngletype.Hitter);
        if (!Match.Rules.IsOnline)
        {
            ChangeIngameState(IngameState.MatchOver);
            return;
        }
        SendSyncProtocol(AwaitedServerResponse.GameEnd, static server => server.SendGameEndQ(), GameAnswerTime);
        WaitForOthers();
    }
}
