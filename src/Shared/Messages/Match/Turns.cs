namespace Swingvale;

// The messages about the turns of a match. Each game reports what its player does, and the server informs the other players.

public interface ITurnStartRequest : IMessage
{
    int ConsumableBallBasicId { get; set; }
}

public interface ITurnStartNotification : IPlayerMessage
{
    /// <summary>An opponent's skill that affects this player in this turn, or 0.</summary>
    int SkillId { get; set; }

    int ConsumableBallBasicId { get; set; }
}

public interface ITurnEndRequest : IMessage;

public interface ITurnEndNotification : IPlayerMessage
{
    bool IsContinue { get; set; }

    TimeSpan RemainTime { get; set; }
}

public interface IPitchMessage : IMessage
{
    int BallType { get; set; }
    int BallSpeed { get; set; }
    int SpotId { get; set; }
    int SpotX { get; set; }
    int SpotY { get; set; }
    float ArrivePosX { get; set; }
    float ArrivePosY { get; set; }
    float ArrivePosZ { get; set; }
    int MaterialType { get; set; }
    int PredictedHomerunArea { get; set; }
    int StrikeZoneId { get; set; }
    List<int>? EffectEnumIds { get; set; }
    int ConsumableBallBasicId { get; set; }
}

public interface IPitchingStartReport : IPitchMessage;

public interface IPitchingStartNotification : IPitchMessage, IPlayerMessage;

public interface IHittingStartReport : IMessage
{
    int State { get; set; }
}

public interface IHittingStartNotification : IPlayerMessage
{
    int State { get; set; }
}

public interface IHitMessage : IMessage
{
    int X { get; set; }
    int Y { get; set; }
    float V { get; set; }
    float BallPosX { get; set; }
    float BallPosY { get; set; }
    float BallPosZ { get; set; }
    int EffectCacheId { get; set; }
    int HitSpot { get; set; }
    bool Liner { get; set; }
    int ConsumableBallBasicId { get; set; }
}

public interface IBattedBallReport : IHitMessage;

public interface IBattedBallNotification : IHitMessage, IPlayerMessage;

public interface IHitRatingReport : IMessage
{
    int HitJudge { get; set; }
}

public interface IHitRatingNotification : IPlayerMessage
{
    int HitJudge { get; set; }
}

/// <summary>
/// Reports the score for a hit. This interface doesn't extend <see cref="IMessage"/>, because both have a property named Id.
/// </summary>
public interface IScoreReport
{
    int AddScore { get; set; }
    int AddCoin { get; set; }
    int ResultType { get; set; }
    List<bool>? CyclingDirections { get; set; }

    /// <summary>The number of the report, so that the server doesn't count it twice.</summary>
    int Id { get; set; }

    int SecureScore { get; set; }
}

public interface IScoreNotification : IPlayerMessage
{
    List<UserScore>? UserScores { get; set; }
    int ResultType { get; set; }
    List<bool>? CyclingDirections { get; set; }
}

public interface ISkillObjectSpawnNotification : IMessage
{
    SkillObject? SkillObject { get; set; }
}

public interface ISkillObjectHitReport : IMessage
{
    int ObjectId { get; set; }
}

/// <summary>Announces that a player has hit an object and uses its skill on another player.</summary>
public interface ISkillObjectHitNotification : IPlayerMessage
{
    int ObjectId { get; set; }

    /// <summary>The ID of the player whom the skill affects, or 0 if there is only one opponent.</summary>
    long VictimId { get; set; }

    /// <summary>The ID of the skill that protected the affected player, or 0.</summary>
    int PassiveId { get; set; }
}
