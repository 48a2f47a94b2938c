namespace Swingvale;

// A turn: what the player does goes to the server, and from there to all others.

public interface ITurnStartQ : IMessage
{
    int ConsumableBallBasicId { get; set; }
}

public interface ITurnStartA : IOfPlayer
{
    /// <summary>Works at once on this player's batter; 0 for none.</summary>
    int SkillId { get; set; }

    int ConsumableBallBasicId { get; set; }
}

public interface ITurnEndQ : IMessage;

public interface ITurnEndA : IOfPlayer
{
    bool IsContinue { get; set; }

    TimeSpan RemainTime { get; set; }
}

public interface IPitch : IMessage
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

public interface IPitchingStartQ : IPitch;

public interface IPitchingStartA : IPitch, IOfPlayer;

public interface IHittingStartQ : IMessage
{
    int State { get; set; }
}

public interface IHittingStartA : IOfPlayer
{
    int State { get; set; }
}

public interface IHit : IMessage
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

public interface IHittingBallDataQ : IHit;

public interface IHittingBallDataA : IHit, IOfPlayer;

public interface IHitJudgeQ : IMessage
{
    int HitJudge { get; set; }
}

public interface IHitJudgeA : IOfPlayer
{
    int HitJudge { get; set; }
}

/// <summary>No <see cref="IMessage"/>: its own number would take the place of the message's.</summary>
public interface IScoreResultQ
{
    int AddScore { get; set; }
    int AddCoin { get; set; }
    int ResultType { get; set; }
    List<bool>? CyclingDirections { get; set; }

    /// <summary>Running number of the ball.</summary>
    int Id { get; set; }

    int SecureScore { get; set; }
}

public interface IScoreResultA : IOfPlayer
{
    List<UserScore>? UserScores { get; set; }
    int ResultType { get; set; }
    List<bool>? CyclingDirections { get; set; }
}

public interface ISkillObjectMake : IMessage
{
    SkillObject? SkillObject { get; set; }
}

public interface ISkillObjectCrashQ : IMessage
{
    int ObjectId { get; set; }
}

/// <summary>A player has struck an object and sends its skill to another one.</summary>
public interface ISkillObjectCrashA : IOfPlayer
{
    int ObjectId { get; set; }

    /// <summary>0 where there is only one other player.</summary>
    long VictimId { get; set; }

    /// <summary>The skill with which the victim defended; 0 for none.</summary>
    int PassiveId { get; set; }
}
