using MessagePack;
using Swingvale;

namespace SwingvaleBattleRoyale;

[MessagePackObject]
public class TurnStartQ() : Protocol(ProtocolId.TurnStartQ), ITurnStartQ
{
    [Key(1)] public int ConsumableBallBasicId { get; set; }
}

[MessagePackObject]
public class TurnStartA() : Protocol(ProtocolId.TurnStartA), ITurnStartA
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int SkillId { get; set; }
    [Key(3)] public int ConsumableBallBasicId { get; set; }
}

[MessagePackObject]
public class TurnEndQ() : Protocol(ProtocolId.TurnEndQ), ITurnEndQ;

[MessagePackObject]
public class TurnEndA() : Protocol(ProtocolId.TurnEndA), ITurnEndA
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public bool IsContinue { get; set; }
    [Key(3)] public TimeSpan RemainTime { get; set; }
}

[MessagePackObject]
public class PitchingStartQ() : Protocol(ProtocolId.PitchingStartQ), IPitchingStartQ
{
    [Key(1)] public int BallType { get; set; }
    [Key(2)] public int BallSpeed { get; set; }
    [Key(3)] public int SpotId { get; set; }
    [Key(4)] public int SpotX { get; set; }
    [Key(5)] public int SpotY { get; set; }
    [Key(6)] public float ArrivePosX { get; set; }
    [Key(7)] public float ArrivePosY { get; set; }
    [Key(8)] public float ArrivePosZ { get; set; }
    [Key(9)] public int MaterialType { get; set; }
    [Key(10)] public int PredictedHomerunArea { get; set; }
    [Key(11)] public int StrikeZoneId { get; set; }
    [Key(12)] public List<int>? EffectEnumIds { get; set; }
    [Key(13)] public int ConsumableBallBasicId { get; set; }
}

[MessagePackObject]
public class PitchingStartA() : Protocol(ProtocolId.PitchingStartA), IPitchingStartA
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int BallType { get; set; }
    [Key(3)] public int BallSpeed { get; set; }
    [Key(4)] public int SpotId { get; set; }
    [Key(5)] public int SpotX { get; set; }
    [Key(6)] public int SpotY { get; set; }
    [Key(7)] public float ArrivePosX { get; set; }
    [Key(8)] public float ArrivePosY { get; set; }
    [Key(9)] public float ArrivePosZ { get; set; }
    [Key(10)] public int MaterialType { get; set; }
    [Key(11)] public int PredictedHomerunArea { get; set; }
    [Key(12)] public int StrikeZoneId { get; set; }
    [Key(13)] public List<int>? EffectEnumIds { get; set; }
    [Key(14)] public int ConsumableBallBasicId { get; set; }
}

[MessagePackObject]
public class HittingStartQ() : Protocol(ProtocolId.HittingStartQ), IHittingStartQ
{
    [Key(1)] public int State { get; set; }
}

[MessagePackObject]
public class HittingStartA() : Protocol(ProtocolId.HittingStartA), IHittingStartA
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int State { get; set; }
}

[MessagePackObject]
public class HittingBallDataQ() : Protocol(ProtocolId.HittingBallDataQ), IHittingBallDataQ
{
    [Key(1)] public int X { get; set; }
    [Key(2)] public int Y { get; set; }
    [Key(3)] public float V { get; set; }
    [Key(4)] public float BallPosX { get; set; }
    [Key(5)] public float BallPosY { get; set; }
    [Key(6)] public float BallPosZ { get; set; }
    [Key(7)] public int EffectCacheId { get; set; }
    [Key(8)] public int HitSpot { get; set; }
    [Key(9)] public bool Liner { get; set; }
    [Key(10)] public int ConsumableBallBasicId { get; set; }
}

[MessagePackObject]
public class HittingBallDataA() : Protocol(ProtocolId.HittingBallDataA), IHittingBallDataA
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int X { get; set; }
    [Key(3)] public int Y { get; set; }
    [Key(4)] public float V { get; set; }
    [Key(5)] public float BallPosX { get; set; }
    [Key(6)] public float BallPosY { get; set; }
    [Key(7)] public float BallPosZ { get; set; }
    [Key(8)] public int EffectCacheId { get; set; }
    [Key(9)] public int HitSpot { get; set; }
    [Key(10)] public bool Liner { get; set; }
    [Key(11)] public int ConsumableBallBasicId { get; set; }
}

[MessagePackObject]
public class ScoreResultQ() : Protocol(ProtocolId.ScoreResultQ), IScoreResultQ
{
    [Key(1)] public int AddScore { get; set; }
    [Key(2)] public int AddCoin { get; set; }
    [Key(3)] public int ResultType { get; set; }
    [Key(4)] public List<bool>? CyclingDirections { get; set; }
    [Key(5)] public int Id { get; set; }
    [Key(6)] public int SecureScore { get; set; }
}

[MessagePackObject]
public class ScoreResultA() : Protocol(ProtocolId.ScoreResultA), IScoreResultA
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public List<UserScore>? UserScores { get; set; }
    [Key(3)] public int ResultType { get; set; }
    [Key(4)] public List<bool>? CyclingDirections { get; set; }
}

[MessagePackObject]
public class SkillObjectMake() : Protocol(ProtocolId.SkillObjectMake), ISkillObjectMake
{
    [Key(1)] public SkillObject? SkillObject { get; set; }
}

[MessagePackObject]
public class SkillObjectCrashQ() : Protocol(ProtocolId.SkillObjectCrashQ), ISkillObjectCrashQ
{
    [Key(1)] public int ObjectId { get; set; }
}

[MessagePackObject]
public class SkillObjectCrashA() : Protocol(ProtocolId.SkillObjectCrashA), ISkillObjectCrashA
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int ObjectId { get; set; }
    [Key(3)] public List<UsePassive>? Passives { get; set; }

    long ISkillObjectCrashA.VictimId
    {
        get => Passives is [{ } victim, ..] ? victim.PlayerId : 0;
        set => Passives = [new() { PlayerId = value, PassiveId = ((ISkillObjectCrashA)this).PassiveId }];
    }

    int ISkillObjectCrashA.PassiveId
    {
        get => Passives is [{ } victim, ..] ? victim.PassiveId : 0;
        set => Passives = [new() { PlayerId = ((ISkillObjectCrashA)this).VictimId, PassiveId = value }];
    }
}

[MessagePackObject]
public class HitJudgeQ() : Protocol(ProtocolId.HitJudgeQ), IHitJudgeQ
{
    [Key(1)] public int HitJudge { get; set; }
}

[MessagePackObject]
public class HitJudgeA() : Protocol(ProtocolId.HitJudgeA), IHitJudgeA
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int HitJudge { get; set; }
}

[MessagePackObject]
public class EmoticonQ() : Protocol(ProtocolId.EmoticonQ), IEmoticonQ
{
    [Key(1)] public int EmoticonId { get; set; }
}

[MessagePackObject]
public class EmoticonA() : Protocol(ProtocolId.EmoticonA), IEmoticonA
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int EmoticonId { get; set; }
}

/// <summary>The target of an opponent's skill. PassiveId is the target's own skill that gave protection, or 0.</summary>
[MessagePackObject]
public class UsePassive
{
    [Key(0)] public long PlayerId { get; set; }
    [Key(1)] public int PassiveId { get; set; }
}

[MessagePackObject]
public class MissionFence
{
    [Key(1)] public int Id { get; set; }
    [Key(2)] public int Type { get; set; }
}
