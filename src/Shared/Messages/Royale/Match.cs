using MessagePack;
using Swingvale;

namespace SwingvaleBattleRoyale;

[MessagePackObject]
public class AliveQ() : Protocol(ProtocolId.AliveQ), IKeepAliveMessage;

[MessagePackObject]
public class AliveA() : Protocol(ProtocolId.AliveA), IConnectionStatusNotification
{
    [Key(1)] public List<AliveInfo>? AliveInfos { get; set; }

    IEnumerable<AliveInfo> IConnectionStatusNotification.Players { get => AliveInfos ?? []; set => AliveInfos = [.. value]; }
}

[MessagePackObject]
public class AuthQ() : Protocol(ProtocolId.AuthQ), ILoginMessage
{
    [Key(1)] public string? AccountPass { get; set; }
    [Key(2)] public long Suid { get; set; }
    [Key(3)] public BattleRoyaleType Type { get; set; }
}

[MessagePackObject]
public class AuthA() : Protocol(ProtocolId.AuthA)
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public string? RemoteKey { get; set; } // session key, which encrypts most of the following messages
}

[MessagePackObject]
public class Error() : Protocol(ProtocolId.Error), IError
{
    [Key(1)] public Result Result { get; set; }
}

/// <summary>The data that a player needs to reconnect to the match.</summary>
[MessagePackObject]
public class BattleKey() : Protocol(ProtocolId.BattleKey)
{
    [Key(1)] public int Id { get; set; }
    [Key(2)] public string? Key { get; set; } // key that all players of the match share. It is needed to reconnect
}

[MessagePackObject]
public class ReconnectQ() : Protocol(ProtocolId.ReconnectQ), IReconnectRequest
{
    [Key(1)] public string? AccountPass { get; set; }
    [Key(2)] public long Suid { get; set; }
    [Key(3)] public BattleRoyaleType Type { get; set; }
    [Key(4)] public int BattleId { get; set; } // the match ID that the server has sent in the message BattleKey
    [Key(5)] public string? BattleKey { get; set; } // the key that the server has sent in the message BattleKey
}

[MessagePackObject]
public class ReconnectA() : Protocol(ProtocolId.ReconnectA), IReconnectResponse
{
    [Key(1)] public Result Result { get; set; }
    [Key(2)] public long PlayerId { get; set; }
    [Key(3)] public string? RemoteKey { get; set; }
}

/// <summary>Announces that a player has reconnected.</summary>
[MessagePackObject]
public class ReconnectB() : Protocol(ProtocolId.ReconnectB), IPlayerReconnectedNotification
{
    [Key(1)] public long PlayerId { get; set; }
}

[MessagePackObject]
public class LoadingEndQ() : Protocol(ProtocolId.LoadingEndQ), ILoadingEndReport;

[MessagePackObject]
public class LoadingEndA() : Protocol(ProtocolId.LoadingEndA), IPlayerLoadedNotification
{
    [Key(1)] public long PlayerId { get; set; }
}

/// <summary>Announces that all players have finished loading.</summary>
[MessagePackObject]
public class LoadingEndAll() : Protocol(ProtocolId.LoadingEndAll), IAllPlayersLoadedNotification;

[MessagePackObject]
public class GameStartQ() : Protocol(ProtocolId.GameStartQ), IGameStartRequest;

[MessagePackObject]
public class GameStartA() : Protocol(ProtocolId.GameStartA), IPlayerReadyNotification
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public bool BotCheck { get; set; } // whether the server plays for this player
}

/// <summary>Announces that all players are ready and the match starts.</summary>
[MessagePackObject]
public class GameStartAll() : Protocol(ProtocolId.GameStartAll), IGameStartNotification
{
    [Key(1)] public List<SkillObject>? SkillObjects { get; set; }
}

[MessagePackObject]
public class GameEndQ() : Protocol(ProtocolId.GameEndQ), IGameEndRequest;

[MessagePackObject]
public class GameEndA() : Protocol(ProtocolId.GameEndA)
{
    [Key(1)] public long PlayerId { get; set; }
}

[MessagePackObject]
public class GameEndAll() : Protocol(ProtocolId.GameEndAll), IGameEndNotification
{
    long IGameEndNotification.WinnerId { get => 0; set { } }
}

[MessagePackObject]
public class GameResultQ() : Protocol(ProtocolId.GameResultQ), IGameResultRequest
{
    [Key(1)] public float HitDistance { get; set; } // distance of the longest home run, in feet
    [Key(2)] public int Combo { get; set; }
    [Key(3)] public int Critical { get; set; }
    [Key(4)] public Dictionary<AchievementType, int>? AchievementCounts { get; set; }
    [Key(5)] public Dictionary<QuestType, int>? QuestCounts { get; set; }
}

[MessagePackObject]
public class GameResultA() : Protocol(ProtocolId.GameResultA), ICurrencyBalances
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public long TotalGold { get; set; }
    [Key(3)] public long TotalCash { get; set; }
    [Key(4)] public long TotalFreeGold { get; set; }
    [Key(5)] public long TotalFreeCash { get; set; }
    [Key(6)] public List<AchievementData>? Achievements { get; set; }
    [Key(7)] public ProfileInfo? ProfileInfo { get; set; }
    [Key(8)] public RankInfo[]? RankInfos { get; set; }
    [Key(9)] public int WinningPrize { get; set; }
    [Key(10)] public int WinningBonusPrize { get; set; }
    [Key(11)] public bool NotPlayDraw { get; set; }
    [Key(12)] public int StarCount { get; set; } // number of stars in the player's reward box after the match
    [Key(13)] public int StarMaxCount { get; set; }
    [Key(14)] public int BoxRemainCount { get; set; }
    [Key(15)] public TimeSpan BoxRemainTime { get; set; }
}

[MessagePackObject]
public class GameOutQ() : Protocol(ProtocolId.GameOutQ);

[MessagePackObject]
public class GameOutA() : Protocol(ProtocolId.GameOutA)
{
    [Key(1)] public long PlayerId { get; set; }
}

/// <summary>Lists the players in the waiting room.</summary>
[MessagePackObject]
public class BattleRoyaleInfo() : Protocol(ProtocolId.BattleRoyaleInfo)
{
    [Key(1)] public UserSlimInfo?[]? BattleRoyaleUsers { get; set; } // the four places in the room. A free place is null
}

/// <summary>Announces that the room is full and the match is about to start.</summary>
[MessagePackObject]
public class BattleRoyaleStart() : Protocol(ProtocolId.BattleRoyaleStart), IMatchStart, IGoldBalances
{
    [Key(1)] public int PitcherId { get; set; }
    [Key(2)] public int BallPower { get; set; }
    [Key(3)] public int PitcherDifficulty { get; set; }
    [Key(4)] public List<PitchingBallData>? PitchingBalls { get; set; }
    [Key(5)] public long TotalGold { get; set; }
    [Key(6)] public long TotalFreeGold { get; set; }
    [Key(7)] public TimeSpan GameTime { get; set; }
}

/// <summary>Announces that a player has left the match and won't return.</summary>
[MessagePackObject]
public class Disconnected() : Protocol(ProtocolId.Disconnected), IPlayerDisconnectedNotification
{
    [Key(1)] public long PlayerId { get; set; }
}

[MessagePackObject]
public class RankInfo
{
    [Key(0)] public long PlayerId { get; set; }
    [Key(1)] public int Rank { get; set; }
}

[MessagePackObject]
public class UserInfo
{
    [Key(1)] public int Suid { get; set; }
    [Key(2)] public int Score { get; set; }
    [Key(3)] public List<int>? BonusFenceIds { get; set; }
    [Key(4)] public List<int>? Items { get; set; }
}

[MessagePackObject]
public class UserResult
{
    [Key(0)] public int RemoteId { get; set; }
    [Key(1)] public int Score { get; set; }
    [Key(2)] public int Gold { get; set; }
}
