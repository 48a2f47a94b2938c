using System.Numerics;
using Engine;

/// <summary>The end of a match after the last ball: the batter's pose, the final banner and the result screen.</summary>
public sealed class MatchEndSequence : InGameMember
{
    const float ResultAnswerTime = 8;

    /// <summary>The position behind the plate that the batter turns to for the result.</summary>
    static readonly Vector3 audience = new(1, 0, -10);

    /// <summary>The step that the batter takes away from the camera, so that a raised bat is completely visible.</summary>
    static readonly Vector3 stepBack = new(0, 0, 0.9f);

    /// <summary>Shows the result screen. Null if there is no new result.</summary>
    Action? showResult;

    public bool HasResult => showResult is not null;

    public void Begin()
    {
        if (!Match.GamePlay)
            return;
        Match.GamePlay = false;
        if (Match.Rules.IsOnline)
        {
            // Request the result before the banner appears, so that home runs are saved even if the player closes the game.
            InGame.SendSyncProtocol(
                AwaitedServerResponse.GameResult, static server => server.SendGameResultQ(), ResultAnswerTime);
            ShowResultPose();
        }
        else if (Match.Rules.ScoringMode == ScoringMethod.Objects)
        {
            FaceCamera();
        }
        var missionEnd = Match.Rules.ScoringMode == ScoringMethod.Mission ? MissionEndHandler.Report() : null;
        UiInGame.SetResult(() =>
        {
            if (Match.Rules.IsOnline)
                StartCoroutine(ShowResult());
            else
                missionEnd?.Invoke();
        });
    }

    /// <summary>Called when the server has sent the result of the match. Ignored if no result is expected.</summary>
    /// <param name="show">Shows the result screen. Called after the final banner.</param>
    public void OnGameResultA(Action show)
    {
        if (InGame.Receive(AwaitedServerResponse.GameResult))
            showResult = show;
    }

    /// <summary>Turns the batter towards the camera after a match for one player. The pose depends on the score.</summary>
    public void FaceCamera()
    {
        var (hitter, pitcher, _) = InGame.Mine;
        hitter.Owner.LookAt(audience);
        hitter.Owner.Position += stepBack;
        var pose = Match.MyInfo.Score > 0 ? "Lobby_Victory"
            : Match.Rules.ScoringMode == ScoringMethod.Objects ? "Lobby_Idle"
            : "Lobby_Defeat";
        hitter.ChangeState(pose, crossFade: true, duration: 0.3f);
        Stage.ClearSkillEffects(hitter, wholeMatch: true);
        pitcher.Owner.Hide();
    }

    void ShowResultPose()
    {
        var hitter = InGame.Mine.Hitter;
        hitter.Owner.Position = Vector3.Zero;
        hitter.Anim.Play(Match.Draw || Match.IsSharingLead ? "Lobby_Idle" : Match.Win ? "Lobby_Victory" : "Lobby_Defeat");
        Stage.ClearSkillEffects(hitter, wholeMatch: true); // a skill effect such as the ink could still cover the batter
        Stage.CameraSet(CameraAngletype.Face);
    }

    IEnumerator<Wait> ShowResult()
    {
        while (showResult is null || InGame.State == IngameState.Disconnect)
            yield return Wait.Frame;
        InGame.ChangeIngameState(IngameState.GameResult);
        (var show, showResult) = (showResult, null);
        show();
    }
}
