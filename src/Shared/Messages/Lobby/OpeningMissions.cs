using MessagePack;
using Swingvale;

namespace SwingvaleGame;

/// <summary>Claims the reward for a mission.</summary>
[MessagePackObject]
public class OpeningMissionRewardReq() : Protocol(ProtocolId.OpeningMissionReward), IAccountChangeRequest<OpeningMissionRewardRes>
{
    [Key(1)] public int Id { get; set; } // number of the mission (its OpmissionType), or 0 for the final reward box
}

[MessagePackObject]
public class OpeningMissionRewardRes() : ProtocolRes(ProtocolId.OpeningMissionReward)
{
    [Key(2)] public GoldCashItems? Rewards { get; set; }
}

[MessagePackObject]
public class OpeningMissionGameStartReq() : Protocol(ProtocolId.OpeningMissionGameStart), IRequest<OpeningMissionGameStartRes>
{
    [Key(1)] public int OpMissionType { get; set; }
}

[MessagePackObject]
public class OpeningMissionGameStartRes() : ProtocolRes(ProtocolId.OpeningMissionGameStart), IMatchStart
{
    [Key(2)] public int PitcherId { get; set; }
    [Key(3)] public int PitcherDifficulty { get; set; } // the lowest difficulty is 1
    [Key(4)] public List<PitchingBallData>? PitchingBalls { get; set; }

    int IMatchStart.BallPower => 0;
    TimeSpan IMatchStart.GameTime => default;
}

[MessagePackObject]
public class OpeningMissionClearReq() : Protocol(ProtocolId.OpeningMissionClear), IAccountChangeRequest<OpeningMissionClearRes>
{
    [Key(1)] public int Id { get; set; } // number of the mission (its OpmissionType)
}

[MessagePackObject]
public class OpeningMissionClearRes() : ProtocolRes(ProtocolId.OpeningMissionClear);
