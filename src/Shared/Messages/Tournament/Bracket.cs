using MessagePack;
using Swingvale;

namespace SwingvaleTournament;

/// <summary>Reports that the player is on the bracket's screen and ready for the next match.</summary>
[MessagePackObject]
public class BattleReady() : Protocol(ProtocolId.BattleReady);

/// <summary>Announces the next match, with the opponent and the pitches.</summary>
[MessagePackObject]
public class BattleStart() : Protocol(ProtocolId.BattleStart), IMatchStart, IGoldBalances
{
    [Key(1)] public string? Key { get; set; } // key that is needed to reconnect
    [Key(2)] public UserSlimInfo? UserInfo1 { get; set; }
    [Key(3)] public UserSlimInfo? UserInfo2 { get; set; }
    [Key(4)] public int PitcherId { get; set; }
    [Key(5)] public int PitcherDifficulty { get; set; }
    [Key(6)] public List<PitchingBallData>? PitchingBalls { get; set; }
    [Key(7)] public long TotalGold { get; set; }
    [Key(8)] public long TotalFreeGold { get; set; }
    [Key(9)] public TimeSpan GameTime { get; set; }

    int IMatchStart.BallPower => 0;
}

/// <summary>The current state of the bracket.</summary>
[MessagePackObject]
public class TournamentInfo() : Protocol(ProtocolId.TournamentInfo)
{
    [Key(1)] public TournamentUser?[]? TournamentUsers { get; set; } // the eight places in the bracket. A free place is null
}

/// <summary>Announces that the tournament is over for this player.</summary>
[MessagePackObject]
public class TournamentResult() : Protocol(ProtocolId.TournamentResult), IGoldBalances
{
    [Key(1)] public long WinningPrize { get; set; }
    [Key(2)] public long WinningBonusPrize { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalFreeGold { get; set; }
}

/// <summary>Reports that the player has watched a video to double the prize.</summary>
[MessagePackObject]
public class DoubleRewardQ() : Protocol(ProtocolId.DoubleRewardQ);

[MessagePackObject]
public class DoubleRewardA() : Protocol(ProtocolId.DoubleRewardA), IGoldBalances
{
    [Key(1)] public long Gold { get; set; }
    [Key(2)] public long TotalGold { get; set; }
    [Key(3)] public long TotalFreeGold { get; set; }
}

[MessagePackObject]
public class TournamentUser
{
    [Key(0)] public int RemoteId { get; set; }
    [Key(1)] public string? Nickname { get; set; }
    [Key(2)] public string? PhotoUrl { get; set; }
    [Key(3)] public TournamentStep TournamentStep { get; set; }
    [Key(4)] public WinLoseType WinLose { get; set; }
    [Key(5)] public TournamentUserState State { get; set; }
    [Key(6)] public string? Country { get; set; }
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
