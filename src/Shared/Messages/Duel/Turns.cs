using MessagePack;
using Swingvale;

namespace SwingvaleBattle;

[MessagePackObject]
public class TurnStartQ() : Protocol(ProtocolId.TurnStartQ), ITurnStartRequest
{
    [Key(1)] public int ConsumableBallBasicId { get; set; } // ID of the selected ball
}

[MessagePackObject]
public class TurnStartA() : Protocol(ProtocolId.TurnStartA), ITurnStartNotification
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int SkillId { get; set; } // an opponent's skill that affects this player in this turn, or 0
    [Key(3)] public int ConsumableBallBasicId { get; set; } // the selected ball, or the plain ball if the player has none left
}

[MessagePackObject]
public class TurnEndQ() : Protocol(ProtocolId.TurnEndQ), ITurnEndRequest;

[MessagePackObject]
public class TurnEndA() : Protocol(ProtocolId.TurnEndA), ITurnEndNotification
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public bool IsContinue { get; set; } // false if the match is over for this player
    [Key(3)] public TimeSpan RemainTime { get; set; } // remaining time of the match
}

/// <summary>Reports the pitch that is thrown to the player, so that the other players see it.</summary>
[MessagePackObject]
public class PitchingStartQ() : Protocol(ProtocolId.PitchingStartQ), IPitchingStartReport
{
    [Key(1)] public int BallType { get; set; } // ID of the type of pitch, from the table PitchingBall
    [Key(2)] public int BallSpeed { get; set; } // speed in miles per hour
    [Key(3)] public int SpotId { get; set; } // target in the strike zone, calculated as SpotX + 10 * SpotY
    [Key(4)] public int SpotX { get; set; } // column in the strike zone, from 1 to 9
    [Key(5)] public int SpotY { get; set; } // row in the strike zone, from -1 at the top to 7
    [Key(6)] public float ArrivePosX { get; set; } // x coordinate, in metres, where the ball crosses the strike zone
    [Key(7)] public float ArrivePosY { get; set; }
    [Key(8)] public float ArrivePosZ { get; set; }
    [Key(9)] public int MaterialType { get; set; }
    [Key(10)] public int PredictedHomerunArea { get; set; }
    [Key(11)] public int StrikeZoneId { get; set; }
    [Key(12)] public List<int>? EffectEnumIds { get; set; } // effects of skills to show on the batter
    [Key(13)] public int ConsumableBallBasicId { get; set; }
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
    [Key(11)] public int StrikeZoneId { get; set; } // cell of the strike zone from 1 to 9. Only set for pitches to bots
    [Key(12)] public List<int>? EffectEnumIds { get; set; }
    [Key(13)] public int ConsumableBallBasicId { get; set; }

    long IPlayerMessage.PlayerId { get => 0; set { } }
}

/// <summary>Reports the player's swing, so that the other players see it.</summary>
[MessagePackObject]
public class HittingStartQ() : Protocol(ProtocolId.HittingStartQ), IHittingStartReport
{
    [Key(1)] public int State { get; set; } // hash of the swing animation's name
}

[MessagePackObject]
public class HittingStartA() : Protocol(ProtocolId.HittingStartA), IHittingStartNotification
{
    [Key(1)] public int State { get; set; }

    long IPlayerMessage.PlayerId { get => 0; set { } }
}

/// <summary>Reports the player's hit, so that the other players see the flight of the ball.</summary>
[MessagePackObject]
public class HittingBallDataQ() : Protocol(ProtocolId.HittingBallDataQ), IBattedBallReport
{
    [Key(1)] public int X { get; set; } // direction in whole degrees: 90 is centre field, less is to the right
    [Key(2)] public int Y { get; set; } // elevation in whole degrees
    [Key(3)] public float V { get; set; } // speed of the hit ball, in metres per second
    [Key(4)] public float BallPosX { get; set; } // x coordinate, in metres, where the bat hit the ball
    [Key(5)] public float BallPosY { get; set; }
    [Key(6)] public float BallPosZ { get; set; }
    [Key(7)] public int EffectCacheId { get; set; }
    [Key(8)] public int HitSpot { get; set; }
    [Key(9)] public bool Liner { get; set; }
    [Key(10)] public int ConsumableBallBasicId { get; set; }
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
    [Key(10)] public int ConsumableBallBasicId { get; set; }

    long IPlayerMessage.PlayerId { get => 0; set { } }
}

/// <summary>Reports the score for a hit.</summary>
[MessagePackObject]
public class ScoreResultQ() : Protocol(ProtocolId.ScoreResultQ), IScoreReport
{
    [Key(1)] public int AddScore { get; set; }
    [Key(2)] public int AddCoin { get; set; }
    [Key(3)] public int ResultType { get; set; } // a value of EnemyScreenType
    // Three values: whether the player has hit a home run to left, centre and right field. They start again after all three.
    [Key(4)] public List<bool>? CyclingDirections { get; set; }
    [Key(5)] public int Id { get; set; } // number of the report, so that the server doesn't count it twice
    [Key(6)] public int SecureScore { get; set; }
}

[MessagePackObject]
public class ScoreResultA() : Protocol(ProtocolId.ScoreResultA), IScoreNotification
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public List<UserScore>? UserScores { get; set; }
    [Key(3)] public int ResultType { get; set; }
    [Key(4)] public List<bool>? CyclingDirections { get; set; }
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
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int ObjectId { get; set; }
    [Key(3)] public int PassiveId { get; set; } // ID of the skill that protected the opponent, or 0

    long ISkillObjectHitNotification.VictimId { get => 0; set { } }
}

/// <summary>Reports that the player missed the ball or didn't swing, so that the other players see it.</summary>
[MessagePackObject]
public class HitJudgeQ() : Protocol(ProtocolId.HitJudgeQ), IHitRatingReport
{
    [Key(1)] public int HitJudge { get; set; } // a value of HitSpot
}

[MessagePackObject]
public class HitJudgeA() : Protocol(ProtocolId.HitJudgeA), IHitRatingNotification
{
    [Key(1)] public int HitJudge { get; set; }

    long IPlayerMessage.PlayerId { get => 0; set { } }
}

[MessagePackObject]
public class EmoticonQ() : Protocol(ProtocolId.EmoticonQ), IEmoticonRequest
{
    [Key(1)] public int EmoticonId { get; set; } // from 0 to 3
}

[MessagePackObject]
public class EmoticonA() : Protocol(ProtocolId.EmoticonA), IEmoticonNotification
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int EmoticonId { get; set; }
}

[MessagePackObject]
public class MissionFence
{
    [Key(1)] public int Id { get; set; }
    [Key(2)] public int Type { get; set; }
}
