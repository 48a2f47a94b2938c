/*
 * Defines the battle royale messages about turns, pitches, hits, scores, skill objects and
 * emoticons, in the form in which MessagePack serializes them. A player's game fills in a Q class,
 * and the server informs players with the matching A class, which adds the PlayerId. The classes
 * implement the interfaces of the shared match messages, so code for several protocols can read
 * and fill them without knowing the class. MessagePack finds a field by its key number and not by
 * its name, so the game and the server must agree on the numbers and types.
 */
using MessagePack;
using Swingvale;

namespace SwingvaleBattleRoyale;

[MessagePackObject]
public class TurnStartQ() : Protocol(ProtocolId.TurnStartQ), ITurnStartRequest
{
    [Key(1)] public int ConsumableBallBasicId { get; set; }
}

[MessagePackObject]
public class TurnStartA() : Protocol(ProtocolId.TurnStartA), ITurnStartNotification
{
    /// <summary>
    /// PlayerId takes key 1, so the numbers differ from those in the request: ConsumableBallBasicId
    /// has key 1 in TurnStartQ, but key 3 here.
    /// </summary>
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int SkillId { get; set; }
    [Key(3)] public int ConsumableBallBasicId { get; set; }
}

/// <summary>
/// The request has no fields of its own. Whether the turn continues and how much time remains come
/// from the server, in TurnEndA.
/// </summary>
[MessagePackObject]
public class TurnEndQ() : Protocol(ProtocolId.TurnEndQ), ITurnEndRequest;

[MessagePackObject]
public class TurnEndA() : Protocol(ProtocolId.TurnEndA), ITurnEndNotification
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public bool IsContinue { get; set; }
    [Key(3)] public TimeSpan RemainTime { get; set; }
}

/// <summary>
/// The fields are those of IPitchMessage, with the keys 1 to 13. PitchingStartA has the same fields
/// with each key one higher, so BallType is 1 here and 2 there. A field that is to reach the other
/// players has to be added to both classes.
/// </summary>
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
    /// <summary>
    /// Null and an empty list are different values in MessagePack, so a reader has to expect both.
    /// </summary>
    [Key(12)] public List<int>? EffectEnumIds { get; set; }
    [Key(13)] public int ConsumableBallBasicId { get; set; }
}

/// <summary>
/// Implements IPitchMessage as well as IPlayerMessage, so the same code can copy a pitch from a
/// report to a notification field by field, and then only PlayerId is left to set.
/// </summary>
[MessagePackObject]
public class PitchingStartA() : Protocol(ProtocolId.PitchingStartA), IPitchingStartNotification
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
public class HittingStartQ() : Protocol(ProtocolId.HittingStartQ), IHittingStartReport
{
    [Key(1)] public int State { get; set; }
}

[MessagePackObject]
public class HittingStartA() : Protocol(ProtocolId.HittingStartA), IHittingStartNotification
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int State { get; set; }
}

/// <summary>
/// Shares IHitMessage with HittingBallDataA, whose keys are one higher because PlayerId comes
/// first: X has key 1 here and key 2 there.
/// </summary>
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
    [Key(10)] public int ConsumableBallBasicId { get; set; }
}

[MessagePackObject]
public class HittingBallDataA() : Protocol(ProtocolId.HittingBallDataA), IBattedBallNotification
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

/// <summary>
/// IScoreReport doesn't extend IMessage, so code that holds this object as an IScoreReport has to
/// cast it before it can use it as a message.
/// </summary>
[MessagePackObject]
public class ScoreResultQ() : Protocol(ProtocolId.ScoreResultQ), IScoreReport
{
    [Key(1)] public int AddScore { get; set; }
    [Key(2)] public int AddCoin { get; set; }
    [Key(3)] public int ResultType { get; set; }
    [Key(4)] public List<bool>? CyclingDirections { get; set; }
    /// <summary>
    /// The number of this report, which is separate from the Id that IMessage declares. Code that
    /// needs the number should read it through this class or IScoreReport.
    /// </summary>
    [Key(5)] public int Id { get; set; }
    [Key(6)] public int SecureScore { get; set; }
}

[MessagePackObject]
public class ScoreResultA() : Protocol(ProtocolId.ScoreResultA), IScoreNotification
{
    [Key(1)] public long PlayerId { get; set; }
    /// <summary>
    /// Scores arrive as a list of UserScore objects. AddScore, AddCoin, Id and SecureScore from the
    /// report have no counterpart in this message.
    /// </summary>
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

/// <summary>
/// PlayerId is the player who hit the object, and Passives lists the affected players. The
/// interface knows only one affected player, so VictimId and PassiveId are views of the first entry
/// in Passives. They have no keys, and their values are sent only as part of the list.
/// </summary>
[MessagePackObject]
public class SkillObjectCrashA() : Protocol(ProtocolId.SkillObjectCrashA), ISkillObjectHitNotification
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int ObjectId { get; set; }
    [Key(3)] public List<UsePassive>? Passives { get; set; }

    long ISkillObjectHitNotification.VictimId
    {
        // The pattern doesn't match if the list is null or empty or its first entry is null. The
        // result is then 0.
        get => Passives is [{ } victim, ..] ? victim.PlayerId : 0;
        // Replaces the whole list with one entry. The old PassiveId is read before the assignment,
        // so the two properties can be set in either order: on a new message, VictimId = 7 gives
        // the entry (7, 0), and PassiveId = 3 then gives (7, 3).
        set => Passives = [new() { PlayerId = value, PassiveId = ((ISkillObjectHitNotification)this).PassiveId }];
    }

    int ISkillObjectHitNotification.PassiveId
    {
        get => Passives is [{ } victim, ..] ? victim.PassiveId : 0;
        // Keeps the current VictimId in the new entry. If none was set, the entry has PlayerId 0.
        set => Passives = [new() { PlayerId = ((ISkillObjectHitNotification)this).VictimId, PassiveId = value }];
    }
}

[MessagePackObject]
public class HitJudgeQ() : Protocol(ProtocolId.HitJudgeQ), IHitRatingReport
{
    [Key(1)] public int HitJudge { get; set; }
}

[MessagePackObject]
public class HitJudgeA() : Protocol(ProtocolId.HitJudgeA), IHitRatingNotification
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int HitJudge { get; set; }
}

[MessagePackObject]
public class EmoticonQ() : Protocol(ProtocolId.EmoticonQ), IEmoticonRequest
{
    [Key(1)] public int EmoticonId { get; set; }
}

[MessagePackObject]
public class EmoticonA() : Protocol(ProtocolId.EmoticonA), IEmoticonNotification
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int EmoticonId { get; set; }
}

/// <summary>A player against whom a skill was used. PassiveId is the player's own skill that protected them, or 0.</summary>
[MessagePackObject]
public class UsePassive
{
    /// <summary>
    /// The keys start at 0 because this is a plain part of a message and doesn't derive from
    /// Protocol.
    /// </summary>
    [Key(0)] public long PlayerId { get; set; }
    [Key(1)] public int PassiveId { get; set; }
}

[MessagePackObject]
public class MissionFence
{
    /// <summary>
    /// The keys start at 1 although there is no base class. MessagePack writes an empty element at
    /// index 0, so renumbering the fields would change the format.
    /// </summary>
    [Key(1)] public int Id { get; set; }
    [Key(2)] public int Type { get; set; }
}
