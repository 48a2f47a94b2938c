using System.Numerics;
using Engine;

/// <summary>The states of a match, and the actions on entering each of them.</summary>
public partial class InGameController
{
    /// <summary>The position behind the plate that the batter turns to for the result.</summary>
    static readonly Vector3 audience = new(1, 0, -10);

    /// <summary>Moves the batter away from the camera, so that a raised bat is completely visible.</summary>
    static readonly Vector3 stepBack = new(0, 0, 0.9f);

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
                if (Match.Rules.Counting != BallScoring.Run)
                    ShowMatchOver();
                break;
            case IngameState.Disconnect:
                StartReconnect(before);
                break;
        }
    }

    /// <summary>Ends batting for this player.</summary>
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

    /// <summary>Ends the turn, because the match was decided in the meantime. No cutscene or hit may hide that.</summary>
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
        Stage.CameraSet(CameraAngletype.Hitter); // the camera may have followed the last ball
        if (!Match.Rules.IsOnline)
        {
            ChangeIngameState(IngameState.MatchOver);
            return;
        }
        SendSyncProtocol(AwaitedResponse.GameEnd, static server => server.SendGameEndQ(), GameAnswerTime);
        WaitForOthers();
    }

    /// <summary>Shows the batter from the front, with an expression that matches the result.</summary>
    void ShowResultPose()
    {
        Mine.Hitter.Owner.Position = Vector3.Zero;
        Mine.Hitter.Anim.Play(Match.Draw || Match.SharesLead ? "Lobby_Idle" : Match.Win ? "Lobby_Victory" : "Lobby_Defeat");
        Stage.ClearSkillEffects(Mine.Hitter, wholeMatch: true); // the match can end while an effect such as ink covers the batter
        Stage.CameraSet(CameraAngletype.Face);
    }

    /// <summary>Turns the batter towards the camera for a result without an opponent. The batter cheers after points.</summary>
    public void FaceCamera()
    {
        Mine.Hitter.Owner.LookAt(audience);
        Mine.Hitter.Owner.Position += stepBack;
        var pose = Match.MyInfo.Score > 0 ? "Lobby_Victory"
            : Match.Rules.Counting == BallScoring.Objects ? "Lobby_Idle" // single play can't be lost
            : "Lobby_Defeat";
        Mine.Hitter.ChangeState(pose, crossFade: true, duration: 0.3f);
        Stage.ClearSkillEffects(Mine.Hitter, wholeMatch: true);
        Mine.Pitcher.Owner.Hide(); // the pitcher would be visible above the result
    }

    void ShowMatchOver()
    {
        if (!Match.GamePlay)
            return;
        Match.GamePlay = false;
        if (Match.Rules.IsOnline)
        {
            // Report the result before the final banner, so that the player's
            // home runs are saved even if they close the game during it.
            SendSyncProtocol(AwaitedResponse.GameResult, static server => server.SendGameResultQ(), GameAnswerTime);
            ShowResultPose();
        }
        else if (Match.Rules.Counting == BallScoring.Objects)
        {
            FaceCamera();
        }
        var missionEnd = Match.Rules.Counting == BallScoring.Mission ? MissionEndHandler.Report() : null;
        UiInGame.SetResult(() =>
        {
            if (Match.Rules.IsOnline)
                StartCoroutine(ShowResult());
            else
                missionEnd?.Invoke();
        });
    }

    IEnumerator<Wait> ShowResult()
    {
        while (showResult is null || State == IngameState.Disconnect) // a rematch needs a connection
            yield return Wait.Frame;
        ChangeIngameState(IngameState.GameResult);
        (var show, showResult) = (showResult, null);
        show();
    }
}
