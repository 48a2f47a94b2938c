using G.Network;
using G.Util;
using Swingvale;

namespace SwingvaleBattle;

/// <summary>Talks with the server of duels: reports what the own player does, and shows what comes back.</summary>
public sealed partial class BattleClient : MatchClient<Protocol>, ITcpClient
{
    public int BattleId { get; set; }

    /// <summary>Proves after a lost connection that this player belongs to the match.</summary>
    public string? BattleKey { get; set; }

    public IOpponentView View { get; set; } = new NoOpponentView();

    static InGameManager Match => InGameManager.Instance;

    public override void SendAlive() => Send(new AliveQ());

    public void SendLoadingEndQ() => Send(new LoadingEndQ());

    public void SendGameStartQ() => Send(new GameStartQ());

    public void SendTurnStartQ() => Send(new TurnStartQ { ConsumableBallBasicId = UserData.Instance.CurrentBallItemId });

    public void SendTurnEndQ() => Send(new TurnEndQ());

    public void SendPitchingStartQ(int ballType, int ballSpeed, PitchingArrive arrive, List<int> effectEnumIds) =>
        Send(new PitchingStartQ
        {
            BallType = ballType,
            BallSpeed = ballSpeed,
            SpotId = arrive.SpotID,
            SpotX = arrive.SpotX,
            SpotY = arrive.SpotY,
            ArrivePosX = arrive.ArrivePos.X,
            ArrivePosY = arrive.ArrivePos.Y,
            ArrivePosZ = arrive.ArrivePos.Z,
            EffectEnumIds = effectEnumIds,
            ConsumableBallBasicId = IsPlainBall(ballType) ? UserData.Instance.CurrentBallItemId : InGameManager.BasicBallId,
        });

    public void SendHittingStartQ(int state) => Send(new HittingStartQ { State = state });

    public void SendHittingBallDataQ(HittingBallParameter parameter, int effectCacheId) => Send(new HittingBallDataQ
    {
        X = parameter.AngX,
        Y = parameter.AngY,
        V = parameter.V,
        BallPosX = parameter.StPos.X,
        BallPosY = parameter.StPos.Y,
        BallPosZ = parameter.StPos.Z,
        EffectCacheId = effectCacheId,
        HitSpot = (int)parameter.HitSpot,
        ConsumableBallBasicId = parameter.ConsumableBallId,
    });

    public void SendHitJudgeQ() => Send(new HitJudgeQ { HitJudge = (int)HitSpot.Miss });

    public void SendSkillObjCrashQ(int objectId) => Send(new SkillObjectCrashQ { ObjectId = objectId });

    public void SendScoreResult(ScoreResult score) => Send(new ScoreResultQ
    {
        AddScore = score.AddScore,
        AddCoin = score.AddCoin,
        ResultType = score.ResultType,
        CyclingDirections = [.. InGame?.ZoneMgr.CyclingDirection ?? []],
        Id = score.ScoreId,
        SecureScore = score.SecureScore,
    });

    public void SendEmoticon(int emoticonId) => Send(new EmoticonQ { EmoticonId = emoticonId });

    public void SendGameEndQ() => Send(new GameEndQ());

    public void SendGameResultQ() => Send(new GameResultQ
    {
        HitDistance = Match.BestHitDistance,
        Combo = Match.BestCombo,
        Critical = Match.BestCritical,
        AchievementCounts = Match.AchievCounts,
        QuestCounts = Match.QuestCounts,
    });

    public void SendGameRetryQ() => Send(new GameRetryQ());

    public void SendGameOutQ() => Send(new GameOutQ());

    /// <summary>Asked again and again after a loss: begins to connect when nothing is under way.</summary>
    public bool Reconnect()
    {
        ConnectCallback = null; // the match knows this player: no new login
        if (State == TcpState.Disconnected)
            Connect();
        return State == TcpState.Connected;
    }

    public bool GetDisconnect() => State is TcpState.Disconnected or TcpState.Disconnecting;

    public void SendReconnect() => Send(new ReconnectQ
    {
        AccountPass = UserData.Instance.AccountId,
        Suid = UserData.Instance.Suid,
        BattleId = BattleId,
        BattleKey = BattleKey,
    });

    protected override KeyIndex KeyOf(int id) => (ProtocolId)id switch
    {
        ProtocolId.AliveQ or ProtocolId.AliveA => KeyIndex.None,
        >= ProtocolId.AuthQ and <= ProtocolId.TryLeaveQ => KeyIndex.Common,
        _ => KeyIndex.Remote,
    };

    protected override void OnConnect(int error)
    {
        if (error == 0)
            Match.TcpClient = this;
        base.OnConnect(error);
    }

    static bool IsPlainBall(int ballType) =>
        Match.Tables.PitchingBallTable.Item(ballType) is not { BallMaterialType: not (int)BallMaterialType.Normal };
}
