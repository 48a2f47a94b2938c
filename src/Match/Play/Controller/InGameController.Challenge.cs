using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleChallenge;

/// <summary>The challenge mode, a run against the clock. The server places objects and sends the reward for each hit.</summary>
public partial class InGameController
{
    const float RunAnswerTime = 3;
    const float ViewTime = 1, CallTime = 2.5f, SlowMotionTime = 1, StandTime = 1;
    const float ScuffleTimeScale = 1.2f, SlowMotionScale = 0.3f;

    /// <summary>The position behind the plate that the batter turns to for the result.</summary>
    static readonly Vector3 audience = new(1, 0, -10);

    /// <summary>Moves the batter away from the camera, so that a raised bat is completely visible.</summary>
    static readonly Vector3 stepBack = new(0, 0, 0.9f);

    /// <summary>The third of the field in which home runs currently pay gold, or null.</summary>
    public PredictedHomerunArea? GoldZone { get; private set; }

    /// <summary>Whether the run is over. Balls that are still in flight no longer count.</summary>
    public bool IsRunOver => Match.Rules.Counting == BallScoring.Run && State > IngameState.HitterView;

    static ChallengeClient Challenge => MatchClients.Instance.ChallengeClient;

    public void OnRunStart(IEnumerable<ChallengeObject> objects)
    {
        if (!Receive(AwaitedResponse.GameStart))
            return;
        foreach (var placed in objects)
            PlaceObject(placed);
        HasStarted = true;
        UiInGame.StartPlayBall(() =>
        {
            UiInGame.GameStart();
            StartCoroutine(BeginScuffle());
        });
    }

    public void PlaceObject(ChallengeObject placed)
    {
        switch (placed.ObjectType)
        {
            case ChallengeObjectType.RandomBox or ChallengeObjectType.Clock:
                ZoneMgr.Targets.GetValueOrDefault(placed.ObjectType)?.Appear();
                break;
            case ChallengeObjectType.Scoreboard:
                ZoneMgr.SkillObjectRandom?.MakeObject(placed.RewardType);
                break;
            case ChallengeObjectType.GoldZone:
                GoldZone = (PredictedHomerunArea)Match.Random.RandomRange(0, (int)PredictedHomerunArea.End);
                Stage.ShowPredictedHomerun(GoldZone.Value);
                UiInGame.ShowGoldZone(GoldZone);
                Stage.PlayFXSound(SoundType.UI_InGame_PredictedHR);
                break;
        }
    }

    /// <summary>Called when the server has sent the reward for hitting an object.</summary>
    public void OnObjectHit(ChallengeObjectType type, RewardType reward, int amount, int score)
    {
        if (IsRunOver)
            return;
        switch (reward)
        {
            case RewardType.Time when amount > 0:
                ScuffleClock.AddTime(amount, ZoneMgr.Targets.GetValueOrDefault(type)?.Owner.Position);
                break;
            case RewardType.Jewel: Match.PlayCash += amount; break;
            case RewardType.Gold: Match.PlayGold += amount; break;
        }
        if (reward != RewardType.None)
            ShowObjectHit(type, reward, amount);
        ScoreTexts.ShowObjects(UiInGame, [type.Collider], new(Tuning, challenge: true));
        ColliderList.Clear();
        ShowRun(score);
    }

    public void OnRunScore(int score, int gold)
    {
        if (IsRunOver)
            return;
        Match.PlayGold += gold;
        ShowRun(score);
    }

    /// <returns>False if no result was expected.</returns>
    public bool OnRunResult(int score, long gold, long gems)
    {
        if (!Receive(AwaitedResponse.GameResult))
            return false;
        (Match.MyInfo.Score, Match.PlayGold, Match.PlayCash) = (score, gold, gems);
        ChangeIngameState(IngameState.GameResult);
        FaceCamera();
        Stage.PlayFXSound(SoundType.Effect_ChallengeOver);
        foreach (var target in ZoneMgr.Targets.Values)
            target.Main.Hide();
        Operation.Owner.Hide(); // its touch areas would cover the buttons
        UiInGame.ShowChallengeResult();
        return true;
    }

    /// <summary>Turns the batter towards the camera for the result. The batter cheers if the player has scored.</summary>
    void FaceCamera()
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

    void StartRun()
    {
        Tables.ScuffleTimeCycleTable.CurrentLevel = 0;
        GoldZone = null;
        ScuffleClock.Ended = EndRun;
        ZoneMgr.Crashed = Challenge.SendObjectCrashQ;
        Sender.Send(this, AwaitedResponse.GameStart, Challenge.SendGameStartQ, GameAnswerTime);
    }

    IEnumerator<Wait> BeginScuffle()
    {
        Stage.CameraSet(CameraAngletype.Hitter);
        yield return Wait.Seconds(ViewTime);
        if (IsRunOver)
            yield break; // the connection was lost
        UiInGame.ShowScuffle(true);
        ScuffleClock.StartClock();
        Stage.CameraSet(CameraAngletype.Scuffle);
        yield return Wait.Seconds(CallTime);
        Stage.CameraSet(CameraAngletype.Hitter);
        App.Time.Scale = ScuffleTimeScale;
        Match.ScuffleCombo = 0;
        OnScuffleMode = true;
        OnMyTurnStart();
    }

    void WatchFence(HittingBall ball) => ball.FenceOverCallback = () =>
    {
        if (GoldZone == ball.Data.PredictedHomerunArea)
            Challenge.SendObjectCrashQ(ChallengeObjectType.GoldZone);
    };

    /// <param name="amount">The amount, or 0 if the player has reached the daily limit. The object breaks in either case.</param>
    void ShowObjectHit(ChallengeObjectType type, RewardType reward, int amount)
    {
        switch (type)
        {
            case ChallengeObjectType.RandomBox or ChallengeObjectType.Clock:
                ZoneMgr.Targets.GetValueOrDefault(type)?.Scuffle(reward, amount);
                break;
            case ChallengeObjectType.Scoreboard:
                Stage.PlayFXSound(SoundType.Effect_InGame_ScoreboardObj);
                ZoneMgr.SkillObjectRandom?.Scuffle(reward, amount);
                break;
            case ChallengeObjectType.Statue or ChallengeObjectType.Pole when amount > 0:
                Stage.ShowReward(reward, amount, ZoneMgr.LastHitPosition);
                break;
            case ChallengeObjectType.GoldZone:
                Stage.PlayFXSound(SoundType.UI_ChallengeInGame_GoldzoneHit);
                Match.AddQuestCount(QuestType.ChallengeGoldZoneHomerun);
                if (amount <= 0)
                    return; // the gold zone stays until it has paid
                GoldZone = null;
                Stage.HidePredictedHomerun();
                UiInGame.BurstGoldZone();
                break;
        }
    }

    void ShowRun(int score)
    {
        Match.MyInfo.Score = score;
        UiInGame.SetScore();
        UiInGame.ChallengeCheckRank();
        UiInGame.ShowMoney();
    }

    void EndRun()
    {
        if (State == IngameState.GameExit)
            return;
        ChangeIngameState(IngameState.GameEnd);
        Stage.HidePredictedHomerun();
        UiInGame.ShowGoldZone(null);
        StartCoroutine(EndScuffle());
    }

    IEnumerator<Wait> EndScuffle()
    {
        UiInGame.HideBallPoint();
        UiInGame.ShowScuffle(false);
        App.Time.Scale = SlowMotionScale;
        yield return Wait.Seconds(SlowMotionTime);
        App.Time.Scale = 1;
        if (Mine.Hitter.SwingAniPlay)
            yield return Wait.Seconds(StandTime);
        OnScuffleMode = false;
        Sender.Send(this, AwaitedResponse.GameResult, Challenge.SendGameResultQ, RunAnswerTime);
    }
}
