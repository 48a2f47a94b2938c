using G.Network;
using G.Util;
using Swingvale;

/// <summary>A client for matches with other players, independent of the game mode.</summary>
public interface IMultiplayerClient : ITcpClient
{
    IOpponentDisplay OpponentDisplay { get; set; }

    /// <summary>Why the server has ended the match or refused to continue it.</summary>
    Result RefusalReason { get; }
}

/// <summary>
/// The base class of clients for matches with other players. It reports what the local player does, and shows what the others do.
/// It handles the messages that all modes share. Derived classes add those of their own mode.
/// </summary>
public abstract partial class MultiplayerClient<TProtocol> : MatchClient<TProtocol>, IMultiplayerClient
    where TProtocol : class, IMessage
{
    bool isReconnecting;

    public int BattleId { get; set; }

    /// <summary>The secret key of the match. After a lost connection, it proves that the player belongs to the match.</summary>
    public string? BattleKey
    {
        get;
        set
        {
            field = value;
            KeyChain.Set(KeyIndex.Group1, value);
        }
    }

    public IOpponentDisplay OpponentDisplay { get; set; } = new NullOpponentDisplay();

    public void SendLoadingEndQ() => Send<ILoadingEndReport>();

    public void SendGameStartQ() => Send<IGameStartRequest>();

    public void SendTurnStartQ() => Send<ITurnStartRequest>(turn => turn.ConsumableBallBasicId = Match.NextBallId);

    public void SendTurnEndQ() => Send<ITurnEndRequest>();

    public void SendPitchingStartQ(int ballType, int ballSpeed, PitchingArrive arrive, List<int> effectEnumIds) =>
        Send<IPitchingStartReport>(pitch =>
        {
            pitch.BallType = ballType;
            pitch.BallSpeed = ballSpeed;
            pitch.SpotId = arrive.SpotID;
            pitch.SpotX = arrive.SpotX;
            pitch.SpotY = arrive.SpotY;
            pitch.ArrivePosX = arrive.ArrivePos.X;
            pitch.ArrivePosY = arrive.ArrivePos.Y;
            pitch.ArrivePosZ = arrive.ArrivePos.Z;
            pitch.EffectEnumIds = effectEnumIds;
            pitch.ConsumableBallBasicId = Tables.PitchingBallTable.UsesSelectedBall(ballType) ? Match.NextBallId : BallItem.Plain;
        });

    public void SendHittingStartQ(int state) => Send<IHittingStartReport>(swing => swing.State = state);

    public void SendHittingBallDataQ(HittingBallParameter parameter, int effectCacheId) => Send<IBattedBallReport>(hit =>
    {
        hit.X = parameter.AngX;
        hit.Y = parameter.AngY;
        hit.V = parameter.V;
        hit.BallPosX = parameter.StPos.X;
        hit.BallPosY = parameter.StPos.Y;
        hit.BallPosZ = parameter.StPos.Z;
        hit.EffectCacheId = effectCacheId;
        hit.HitSpot = (int)parameter.HitSpot;
        hit.Liner = parameter.BLiner;
        hit.ConsumableBallBasicId = parameter.ConsumableBallId;
    });

    public void SendHitJudgeQ() => Send<IHitRatingReport>(static judge => judge.HitJudge = (int)HitSpot.Miss);

    public void SendSkillObjCrashQ(int objectId) => Send<ISkillObjectHitReport>(crash => crash.ObjectId = objectId);

    public void SendScoreResult(ScoreResult score) => Send<IScoreReport>(ball =>
    {
        ball.AddScore = score.AddScore;
        ball.AddCoin = score.AddCoin;
        ball.ResultType = score.ResultType;
        ball.CyclingDirections = [.. InGame?.ZoneMgr.CyclingDirection ?? []];
        ball.Id = score.ScoreId;
        ball.SecureScore = score.SecureScore;
    });

    public void SendEmoticon(int emoticonId) => Send<IEmoticonRequest>(emoticon => emoticon.EmoticonId = emoticonId);

    public void SendGameEndQ() => Send<IGameEndRequest>();

    public void SendGameResultQ() => Send<IGameResultRequest>(static result =>
    {
        result.HitDistance = Match.BestHitDistance;
        result.Combo = Match.BestCombo;
        result.Critical = Match.BestCritical;
        result.AchievementCounts = Match.AchievCounts;
        result.QuestCounts = Match.QuestCounts;
    });

    /// <summary>Requests a rematch. This does nothing by default, because only duels have rematches.</summary>
    public virtual void SendGameRetryQ()
    {
    }

    public virtual void SendGameOutQ()
    {
    }

    public void SendReconnect()
    {
        isReconnecting = true;
        Send<IReconnectRequest>(Identify);
    }

    /// <summary>Identifies the match in a request to reconnect.</summary>
    protected virtual void Identify(IReconnectRequest login)
    {
        login.BattleId = BattleId;
        login.BattleKey = BattleKey;
    }

    protected override void OnConnect(int error)
    {
        if (error == 0)
            Match.TcpClient = this;
        base.OnConnect(error);
    }
}
