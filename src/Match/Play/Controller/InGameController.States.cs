using System.Numerics;
using Engine;

/// <summary>The states of the match, and what entering each of them does.</summary>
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
                if (Match.Rules.Counting != BallCounting.Run)
                    ShowMatchOver();
                break;
            case IngameState.Disconnect:
                StartReconnect(before);
                break;
        }
    }

    /// <summary>Nobody bats any more.</summary>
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

    /// <summary>
    /// The last points went while the player bats. No film of their own home run, and no ball that is only now hit, may hide
    /// that.
    /// </summary>
    void BreakOffTurn()
    {
        Stage.EndCutScene();
        StopSwing();
        StopTurn();
        SetGameEnd();
    }

    void EndGame()
    {
        SetGameEnd();
        Stage.CameraSet(CameraAngletype.Hitter); // back from wherever the last ball went
        if (!Match.Rules.IsOnline)
        {
            ChangeIngameState(IngameState.MatchOver);
            return;
        }
        SendSyncProtocol(Awaited.GameEnd, static server => server.SendGameEndQ(), GameAnswerTime);
        AwaitOthers();
    }

    /// <summary>The batter steps onto the plate, and their face tells how the match went.</summary>
    void ShowFace()
    {
        Mine.Hitter.Owner.Position = Vector3.Zero;
        Mine.Hitter.Anim.Play(Match.Draw || Match.SharesLead ? "Lobby_Idle" : Match.Win ? "Lobby_Victory" : "Lobby_Defeat");
        Stage.ClearSkillEffects(Mine.Hitter, wholeMatch: true); // a rival's ball can end the match while ink runs over them
        Stage.CameraSet(CameraAngletype.Face);
    }

    void ShowMatchOver()
    {
        if (!Match.GamePlay)
            return;
        Match.GamePlay = false;
        if (Match.Rules.IsOnline)
        {
            // Before the last words: whoever closes the game over them keeps their home runs.
            SendSyncProtocol(Awaited.GameResult, static server => server.SendGameResultQ(), GameAnswerTime);
            ShowFace();
        }
        else if (Match.Rules.Counting == BallCounting.Objects)
        {
            TurnToAudience();
        }
        var missionEnd = Match.Rules.Counting == BallCounting.Mission ? MissionEnd.Report() : null;
        UiInGame.SetResult(() =>
        {
            if (Match.Rules.IsOnline)
                StartRoutine(ShowResult());
            else
                missionEnd?.Invoke();
        });
    }

    IEnumerator<Wait> ShowResult()
    {
        while (showResult is null || State == IngameState.Disconnect) // only who comes back can have a rematch
            yield return Wait.Frame;
        ChangeIngameState(IngameState.GameResult);
        (var show, showResult) = (showResult, null);
        show();
    }
}
