/*
 * Carries a player's profile, with match statistics, records and current standing, as one
 * MessagePack object. It has no logic: nothing here checks that the counters agree with each
 * other.
 */
using MessagePack;

namespace Swingvale;

/// <summary>
/// The integer keys are positions in a serialized array. Sender and receiver need the same numbers,
/// so add new members with a new key at the end; renumbering would put values into the wrong
/// members.
/// </summary>
[MessagePackObject]
public class ProfileInfo
{
    [Key(0)] public string? Nickname { get; set; }
    [Key(1)] public string? PhotoUrl { get; set; }
    [Key(2)] public LeagueGrade LeagueGrade { get; set; }
    [Key(3)] public long Gold { get; set; }
    [Key(4)] public int Trophy { get; set; }
    [Key(5)] public long EarnedGold { get; set; }
    [Key(6)] public LeagueGrade LeagueBestGrade { get; set; }
    [Key(7)] public int LeagueBestRank { get; set; }
    [Key(8)] public int TournamentVictoryCount { get; set; }
    [Key(9)] public int BattleRoyaleVictoryCount { get; set; }
    [Key(10)] public int BattleGameCount { get; set; }
    [Key(11)] public int BattleWinCount { get; set; }
    [Key(12)] public int BattleLoseCount { get; set; }
    [Key(13)] public int BattleContinueWinCount { get; set; } // the longest winning streak
    /// <summary>
    /// Stored separately from the longest streak, so that a streak can end without losing the
    /// record.
    /// </summary>
    [Key(14)] public int CurrentBattleContinueWinCount { get; set; }
    [Key(15)] public float BestHitDistance { get; set; } // distance of the longest home run, in feet
    [Key(16)] public int BestCombo { get; set; }
    [Key(17)] public int BestContinueCritical { get; set; } // longest series of critical hits
    [Key(18)] public string? Country { get; set; }
    [Key(19)] public BatterData2? Batter { get; set; }
    [Key(20)] public int PreviousGlobalRank { get; set; }
    [Key(21)] public bool IsNationalTeam { get; set; }
    [Key(22)] public int StadiumId { get; set; } // the ballpark displayed behind the batter
}
