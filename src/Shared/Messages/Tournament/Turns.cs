using MessagePack;
using Swingvale;

namespace SwingvaleTournament;

[MessagePackObject]
public class PitchingStartQ() : Protocol(ProtocolId.PitchingStartQ), IPitchingStartReport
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

    int IPitchMessage.ConsumableBallBasicId { get => 0; set { } }
}

[MessagePackObject]
public class PitchingStartA() : Protocol(ProtocolId.PitchingStartA), IPitchingStartNotification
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

    long IPlayerMessage.PlayerId { get => 0; set { } }
    int IPitchMessage.ConsumableBallBasicId { get => 0; set { } }
}

[MessagePackObject]
public class HittingStartQ() : Protocol(ProtocolId.HittingStartQ), IHittingStartReport
{
    [Key(1)] public int State { get; set; }
}

[MessagePackObject]
public class HittingStartA() : Protocol(ProtocolId.HittingStartA), IHittingStartNotification
{
    [Key(1)] public int State { get; set; }

    long IPlayerMessage.PlayerId { get => 0; set { } }
}

[MessagePackObject]
public class HittingBallDataQ() : Protocol(ProtocolId.HittingBallDataQ), IBattedBallReport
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

    int IHitMessage.ConsumableBallBasicId { get => 0; set { } }
}

[MessagePackObject]
public class HittingBallDataA() : Protocol(ProtocolId.HittingBallDataA), IBattedBallNotification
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

    long IPlayerMessage.PlayerId { get => 0; set { } }
    int IHitMessage.ConsumableBallBasicId { get => 0; set { } }
}

[MessagePackObject]
public class ScoreResultQ() : Protocol(ProtocolId.ScoreResultQ), IScoreReport
{
    [Key(1)] public int AddScore { get; set; }
    [Key(2)] public int AddCoin { get; set; }
    [Key(3)] public int ResultType { get; set; }
    [Key(4)] public List<bool>? CyclingDirections { get; set; }
    [Key(5)] public int Id { get; set; }

    int IScoreReport.SecureScore { get => 0; set { } }
}

[MessagePackObject]
public class ScoreResultA() : Protocol(ProtocolId.ScoreResultA), IScoreNotification
{
    [Key(1)] public int RemoteId { get; set; }
    [Key(2)] public List<UserScore>? UserScores { get; set; }
    [Key(3)] public int ResultType { get; set; }
    [Key(4)] public List<bool>? CyclingDirections { get; set; }

    long IPlayerMessage.PlayerId { get => RemoteId; set => RemoteId = (int)value; }
}

[MessagePackObject]
public class SkillObjectMake() : Protocol(ProtocolId.SkillObjectMake), ISkillObjectSpawnNotification
{
    [Key(1)] public SkillObject? SkillObject { get; set; }
}

[MessagePackObject]
public class SkillObjectCrashQ() : Protocol(ProtocolId.SkillObjectCrashQ), ISkillObjectHitReport
{
    [Key(1)] public int ObjectId { get; set; }
}

[MessagePackObject]
public class SkillObjectCrashA() : Protocol(ProtocolId.SkillObjectCrashA), ISkillObjectHitNotification
{
    [Key(1)] public int RemoteId { get; set; }
    [Key(2)] public int ObjectId { get; set; }
    [Key(3)] public int PassiveId { get; set; }

    long IPlayerMessage.PlayerId { get => RemoteId; set => RemoteId = (int)value; }
    long ISkillObjectHitNotification.VictimId { get => 0; set { } }
}
