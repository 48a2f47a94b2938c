using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleChallenge;

/// <summary>The challenge mode, in which the player collects points with home runs and targets until the time runs out.</summary>
public sealed class ChallengeMatch : InGameMember
{
    const float StartAnswerTime = 8, ResultAnswerTime = 3;
    const float ViewTime = 1, CallTime = 2.5f, SlowMotionTime = 1, StandTime = 1;
    const float ScuffleTimeScale = 1.2f, SlowMotionScale = 0.3f;

    public required ChallengeTimer Clock { get; init; }

    public bool IsTimed { get; private set; }

    /// <summary>The part of the field where home runs currently pay gold, or null.</summary>
    public PredictedHomerunArea? GoldZone { get; private set; }

    static ChallengeClient Client => MatchServerConnections.Instance.ChallengeClient;

    ReliableMessageSender Sender => field ??= new()
    {
        ShowDelay = show => UiInGame.DisConnect(show),
        GaveUp = () => InGame.GiveUp(MatchFailure.NoAnswer),
    };

    public override void Init()
    {
        base.Init();
        Clock.Init();
    }

    public void Begin()
    {
        Tables.ScuffleTimeCycleTable.CurrentLevel = 0;
        GoldZone = null;
        Clock.Ended = End;
        InGame.ZoneMgr.ObjectHit = Client.SendObjectCrashQ;
        Sender.Send(this, AwaitedServerResponse.GameStart, Client.SendGameStartQ, StartAnswerTime);
    }

    public void OnRunStart(IEnumerable<ChallengeObject> objects)
    {
        if (!Sender.HandleResponse(AwaitedServerResponse.GameStart))
            return;
        foreach (var placed in objects)
            PlaceObject(placed);
        InGame.StartCountdown(() =>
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
                InGame.ZoneMgr.Targets.GetValueOrDefault(placed.ObjectType)?.Appear();
                break;
            case ChallengeObjectType.Scoreboard:
                InGame.ZoneMgr.SkillObjectRandom?.MakeObject(placed.RewardType);
                break;
            case ChallengeObjectType.GoldZone:
                GoldZone = (PredictedHomerunArea)Random.RandomRange(0, (int)PredictedHomerunArea.End);
                Stage.ShowPredictedHomerun(GoldZone.Value);
                UiInGame.ShowGoldZone(GoldZone);
                Stage.PlayFXSound(SoundType.UI_InGame_PredictedHR);
                break;
        }
    }

    public void TrackGoldZone(HittingBall ball) => ball.FenceOverCallback = () =>
    {
        if (GoldZone == ball.Data.PredictedHomerunArea)
            Client.SendObjectCrashQ(ChallengeObjectType.GoldZone);
    };

    /// <summary>Called when the server has sent the reward for hitting an object.</summary>
    public void OnObjectHit(ChallengeObjectType type, RewardType reward, int amount, int score)
    {
        if (InGame.IsOver)
            return;
        switch (reward)
        {
            case RewardType.Time when amount > 0:
                Clock.AddTime(amount, InGame.ZoneMgr.Targets.GetValueOrDefault(type)?.Owner.Position);
                break;
            case RewardType.Jewel: Match.PlayCash += amount; break;
            case RewardType.Gold: Match.PlayGold += amount; break;
        }
        if (reward != RewardType.None)
            ShowObjectHit(type, reward, amount);
        ScoreBreakdown.ShowObjects(UiInGame, [type.Collider], new(Tuning, challenge: true));
        InGame.ColliderList.Clear();
        ShowScore(score);
    }

    public void OnRunScore(int score, int gold)
    {
        if (InGame.IsOver)
            return;
        Match.PlayGold += gold;
        ShowScore(score);
    }

    /// <summary>Shows the result of the match, which the server has sent. Returns false if no result was expected.</summary>
    public bool OnRunResult(int score, long gold, long gems)
    {
        if (!Sender.HandleResponse(AwaitedServerResponse.GameResult))
            return false;
        (Match.MyInfo.Score, Match.PlayGold, Match.PlayCash) = (score, gold, gems);
        InGame.ChangeIngameState(IngameState.GameResult);
        InGame.Ending.FaceCamera();
        Stage.PlayFXSound(SoundType.Effect_ChallengeOver);
        foreach (var target in InGame.ZoneMgr.Targets.Values)
            target.Main.Hide();
        InGame.Operation.Owner.Hide();
        UiInGame.ShowChallengeResult();
        return true;
    }

    protected override void OnFrame()
    {
        if (IsInMatch && Match.Rules.ScoringMode == ScoringMethod.Challenge
            && InGame.State is not (IngameState.GameResult or IngameState.GameExit) && Client.GetDisconnect())
        {
            InGame.GiveUp(MatchFailure.NoConnection); // no reconnection, because the server ends the match at once
        }
    }

    IEnumerator<Wait> BeginScuffle()
    {
        Stage.CameraSet(CameraAngletype.Hitter);
        yield return Wait.Seconds(ViewTime);
        if (InGame.IsOver)
            yield break;
        UiInGame.ShowScuffle(true);
        Clock.StartClock();
        Stage.CameraSet(CameraAngletype.Scuffle);
        yield return Wait.Seconds(CallTime);
        Stage.CameraSet(CameraAngletype.Hitter);
        App.Time.Scale = ScuffleTimeScale;
        Match.ScuffleCombo = 0;
        IsTimed = true;
        InGame.OnMyTurnStart();
    }

    /// <param name="amount">The amount, or 0 without a reward, for example when the player has reached the daily limit.</param>
    void ShowObjectHit(ChallengeObjectType type, RewardType reward, int amount)
    {
        var zone = InGame.ZoneMgr;
        switch (type)
        {
            case ChallengeObjectType.RandomBox or ChallengeObjectType.Clock:
                zone.Targets.GetValueOrDefault(type)?.Scuffle(reward, amount);
                break;
            case ChallengeObjectType.Scoreboard:
                Stage.PlayFXSound(SoundType.Effect_InGame_ScoreboardObj);
                zone.SkillObjectRandom?.Scuffle(reward, amount);
                break;
            case ChallengeObjectType.Statue or ChallengeObjectType.Pole when amount > 0:
                Stage.ShowReward(reward, amount, zone.LastHitPosition);
                break;
            case ChallengeObjectType.GoldZone:
                Stage.PlayFXSound(SoundType.UI_ChallengeInGame_GoldzoneHit);
                Match.AddQuestCount(QuestType.ChallengeGoldZoneHomerun);
                if (amount <= 0)
                    return;
                GoldZone = null;
                Stage.HidePredictedHomerun();
                UiInGame.ShowGoldZoneReward();
                break;
        }
    }

    void ShowScore(int score)
    {
        Match.MyInfo.Score = score;
        UiInGame.SetScore();
        UiInGame.ChallengeCheckRank();
        UiInGame.ShowMoney();
    }

    void End()
    {
        if (InGame.State == IngameState.GameExit)
            return;
        InGame.ChangeIngameState(IngameState.GameEnd);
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
        if (InGame.Mine.Hitter.SwingAniPlay)
            yield return Wait.Seconds(StandTime);
        IsTimed = false;
        Sender.Send(this, AwaitedServerResponse.GameResult, Client.SendGameResultQ, ResultAnswerTime);
    }
}
