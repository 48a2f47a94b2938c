using MessagePack;
using Swingvale;

namespace SwingvaleChallenge;

[MessagePackObject]
public class AliveQ() : Protocol(ProtocolId.AliveQ), IKeepAliveMessage;

[MessagePackObject]
public class AliveA() : Protocol(ProtocolId.AliveA);

[MessagePackObject]
public class AuthQ() : Protocol(ProtocolId.AuthQ), ILoginMessage
{
    [Key(1)] public string? AccountPass { get; set; }
    [Key(2)] public long Suid { get; set; }
    [Key(3)] public PriceType EntryType { get; set; } // how the player pays for this attempt
}

[MessagePackObject]
public class AuthA() : Protocol(ProtocolId.AuthA), IMatchStart
{
    [Key(1)] public string? RemoteKey { get; set; } // session key, which encrypts most of the following messages
    [Key(2)] public int BallPower { get; set; }

    int IMatchStart.PitcherId => 0;
    int IMatchStart.PitcherDifficulty => 0;
    List<PitchingBallData>? IMatchStart.PitchingBalls => null;
    TimeSpan IMatchStart.GameTime => default; // not part of this message, because the challenge has its own countdown
}

[MessagePackObject]
public class Error() : Protocol(ProtocolId.Error), IError
{
    [Key(1)] public Result Result { get; set; }
}

[MessagePackObject]
public class EchoQ() : Protocol(ProtocolId.EchoQ)
{
    [Key(1)] public string? Message { get; set; }
}

[MessagePackObject]
public class EchoA() : Protocol(ProtocolId.EchoA)
{
    [Key(1)] public string? Message { get; set; }
}

[MessagePackObject]
public class GameStartQ() : Protocol(ProtocolId.GameStartQ), IGameStartRequest;

[MessagePackObject]
public class GameStartA() : Protocol(ProtocolId.GameStartA)
{
    [Key(1)] public List<ChallengeObject>? ChallengeObjects { get; set; }
}

/// <summary>Reports the score for a hit.</summary>
[MessagePackObject]
public class ScoreResultQ() : Protocol(ProtocolId.ScoreResultQ)
{
    [Key(1)] public int AddScore { get; set; }
    [Key(2)] public int Id { get; set; } // number of the report, so that the server doesn't count it twice
    [Key(3)] public bool IsScuffleTime { get; set; }
    [Key(4)] public int HitSpot { get; set; }
    [Key(5)] public int Round { get; set; } // number of the current series of pitches, from 1 to 10
    [Key(6)] public int SecureScore { get; set; }
}

[MessagePackObject]
public class ScoreResultA() : Protocol(ProtocolId.ScoreResultA)
{
    [Key(1)] public int TotalScore { get; set; }
    [Key(2)] public int Gold { get; set; } // gold earned with this hit
}

[MessagePackObject]
public class GameResultQ() : Protocol(ProtocolId.GameResultQ), IGameResultRequest
{
    [Key(1)] public Dictionary<QuestType, int>? QuestCounts { get; set; }
    [Key(2)] public int Combo { get; set; }
    [Key(3)] public Dictionary<AchievementType, int>? AchievementCounts { get; set; } // ignored by servers of earlier versions
    [Key(4)] public float HitDistance { get; set; } // distance of the longest home run, in feet

    int IGameResultRequest.Critical { get => 0; set { } } // a challenge doesn't report the longest series of critical hits
}

[MessagePackObject]
public class GameResultA() : Protocol(ProtocolId.GameResultA), ICurrencyBalances
{
    [Key(1)] public int TotalScore { get; set; }
    [Key(2)] public long PlayGold { get; set; }
    [Key(3)] public long PlayCash { get; set; }
    [Key(4)] public long TotalGold { get; set; }
    [Key(5)] public long TotalCash { get; set; }
    [Key(6)] public long TotalFreeGold { get; set; }
    [Key(7)] public long TotalFreeCash { get; set; }
}

/// <summary>Announces a new object in the ballpark.</summary>
[MessagePackObject]
public class ObjectMake() : Protocol(ProtocolId.ObjectMake)
{
    [Key(1)] public ChallengeObject? NewObject { get; set; }
}

/// <summary>Reports that the ball has hit an object.</summary>
[MessagePackObject]
public class ObjectCrashQ() : Protocol(ProtocolId.ObjectCrashQ)
{
    [Key(1)] public ChallengeObjectType ObjectType { get; set; }
}

[MessagePackObject]
public class ObjectCrashA() : Protocol(ProtocolId.ObjectCrashA)
{
    [Key(1)] public ChallengeObjectType ObjectType { get; set; }
    [Key(2)] public RewardType RewardType { get; set; }
    [Key(3)] public int RewardCount { get; set; } // amount of gold, gems or seconds
    [Key(4)] public int TotalScore { get; set; }
}
