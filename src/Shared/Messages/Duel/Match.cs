using MessagePack;
using Swingvale;

namespace SwingvaleBattle;

[MessagePackObject]
public class AliveQ() : Protocol(ProtocolId.AliveQ), IKeepAliveMessage;

[MessagePackObject]
public class AliveA() : Protocol(ProtocolId.AliveA), IConnectionStatusNotification
{
    [Key(1)] public AliveInfo? AliveInfo { get; set; }

    IEnumerable<AliveInfo> IConnectionStatusNotification.Players
    {
        get => AliveInfo is null ? [] : [AliveInfo];
        set => AliveInfo = value.FirstOrDefault();
    }
}

/// <summary>Logs in and starts the search for an opponent.</summary>
[MessagePackObject]
public class AuthQ() : Protocol(ProtocolId.AuthQ), ILoginMessage
{
    [Key(1)] public string? AccountPass { get; set; }
    [Key(2)] public long Suid { get; set; }
    [Key(3)] public int StadiumId { get; set; }
}

[MessagePackObject]
public class AuthA() : Protocol(ProtocolId.AuthA)
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public string? RemoteKey { get; set; } // session key, which encrypts most of the following messages
    [Key(3)] public List<string>? PhotoUrls { get; set; } // photos to display during the search for an opponent
}

[MessagePackObject]
public class Error() : Protocol(ProtocolId.Error), IError
{
    [Key(1)] public Result Result { get; set; }
}

[MessagePackObject]
public class ReconnectQ() : Protocol(ProtocolId.ReconnectQ), IReconnectRequest
{
    [Key(1)] public string? AccountPass { get; set; }
    [Key(2)] public long Suid { get; set; }
    [Key(3)] public int BattleId { get; set; }
    [Key(4)] public string? BattleKey { get; set; }
}

[MessagePackObject]
public class ReconnectA() : Protocol(ProtocolId.ReconnectA), IReconnectResponse
{
    [Key(1)] public Result Result { get; set; }
    [Key(2)] public long PlayerId { get; set; }
    [Key(3)] public string? RemoteKey { get; set; } // new session key, which encrypts most of the following messages
}

/// <summary>Announces that the other player has reconnected.</summary>
[MessagePackObject]
public class ReconnectB() : Protocol(ProtocolId.ReconnectB), IPlayerReconnectedNotification
{
    [Key(1)] public long PlayerId { get; set; }
}

/// <summary>Requests to leave the queue. The server refuses if an opponent has already been found.</summary>
[MessagePackObject]
public class TryLeaveQ() : Protocol(ProtocolId.TryLeaveQ);

[MessagePackObject]
public class TryLeaveA() : Protocol(ProtocolId.TryLeaveA)
{
    [Key(1)] public bool IsOk { get; set; }
}

/// <summary>Announces that an opponent has been found.</summary>
[MessagePackObject]
public class BattleMatch() : Protocol(ProtocolId.BattleMatch), IMatchStart, IGoldBalances
{
    [Key(1)] public int BattleId { get; set; }
    [Key(2)] public string? BattleKey { get; set; } // key that all players of the match share. It is needed to reconnect
    [Key(3)] public UserSlimInfo? UserInfo1 { get; set; }
    [Key(4)] public UserSlimInfo? UserInfo2 { get; set; }
    [Key(5)] public int PitcherId { get; set; }
    [Key(6)] public int BallPower { get; set; }
    [Key(7)] public int PitcherDifficulty { get; set; } // the lowest difficulty is 1
    [Key(8)] public List<PitchingBallData>? PitchingBalls { get; set; }
    [Key(9)] public long TotalGold { get; set; }
    [Key(10)] public long TotalFreeGold { get; set; }
    [Key(11)] public TimeSpan GameTime { get; set; }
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
public class GameEndAll() : Protocol(ProtocolId.GameEndAll), IGameEndNotification
{
    [Key(1)] public long WinnerId { get; set; } // the winner's ID, or -1 for a draw
}

[MessagePackObject]
public class GameResultQ() : Protocol(ProtocolId.GameResultQ), IGameResultRequest
{
    [Key(1)] public float HitDistance { get; set; } // distance of the longest home run, in feet
    [Key(2)] public int Combo { get; set; } // longest series of home runs
    [Key(3)] public int Critical { get; set; } // longest series of critical hits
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
    [Key(6)] public int WinningPrize { get; set; }
    [Key(7)] public int WinningBonusPrize { get; set; }
    [Key(8)] public List<StadiumData>? Stadiums { get; set; }
    [Key(9)] public List<int>? OpenedStadiums { get; set; }
    [Key(10)] public int WinBoxStarCount { get; set; } // number of stars won in this match
    [Key(11)] public int WinBoxStarTotal { get; set; }
    [Key(12)] public RewardBoxData? RewardBox { get; set; }
    [Key(13)] public List<AchievementData>? Achievements { get; set; }
    [Key(14)] public ProfileInfo? ProfileInfo { get; set; }
    [Key(15)] public int OpponentTotalTrophy { get; set; }
    [Key(16)] public int EarnedTrophy { get; set; } // negative if the player lost trophies
    [Key(17)] public int OpponentEarnedTrophy { get; set; }
}

/// <summary>Requests a rematch.</summary>
[MessagePackObject]
public class GameRetryQ() : Protocol(ProtocolId.GameRetryQ);

[MessagePackObject]
public class GameRetryA() : Protocol(ProtocolId.GameRetryA)
{
    [Key(1)] public long PlayerId { get; set; }
}

[MessagePackObject]
public class GameRetryAll() : Protocol(ProtocolId.GameRetryAll);

/// <summary>Reports that the player leaves and won't return.</summary>
[MessagePackObject]
public class GameOutQ() : Protocol(ProtocolId.GameOutQ);

[MessagePackObject]
public class GameOutA() : Protocol(ProtocolId.GameOutA)
{
    [Key(1)] public long PlayerId { get; set; }
}

/// <summary>Announces that the player has too many or too few trophies for the ballpark. Currently never sent.</summary>
[MessagePackObject]
public class BattleMatchFail() : Protocol(ProtocolId.BattleMatchFail)
{
    [Key(1)] public int StadiumId { get; set; } // a ballpark that suits the player's number of trophies, or 0
}

/// <summary>Announces that a player has left the match and won't return.</summary>
[MessagePackObject]
public class Disconnected() : Protocol(ProtocolId.Disconnected), IPlayerDisconnectedNotification
{
    [Key(1)] public long PlayerId { get; set; }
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
