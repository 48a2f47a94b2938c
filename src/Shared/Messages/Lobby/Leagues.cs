using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class LeagueGradeGetReq() : Protocol(ProtocolId.LeagueGradeGet), IRequest<LeagueGradeGetRes>;

[MessagePackObject]
public class LeagueGradeGetRes() : ProtocolRes(ProtocolId.LeagueGradeGet)
{
    [Key(2)] public LeagueGrade Grade { get; set; }
}

[MessagePackObject]
public class LeagueRankGetReq() : Protocol(ProtocolId.LeagueRankGet), IAccountChangeRequest<LeagueRankGetRes>;

[MessagePackObject]
public class LeagueRankGetRes() : ProtocolRes(ProtocolId.LeagueRankGet)
{
    [Key(2)] public LeagueInfo? CurrentLeagueInfo { get; set; }
    [Key(3)] public LeagueInfo? BeforeLeagueInfo { get; set; } // the player's last finished season, or null
    [Key(4)] public TimeSpan CurrentLeagueRemainTime { get; set; }
    [Key(5)] public Swingvale.RewardBoxType RewardBoxType { get; set; } // reward for the last finished season
    [Key(6)] public GoldCashItems? Rewards { get; set; } // contents of this reward box, or null
}

[MessagePackObject]
public class LeagueGradeTableGetReq() : Protocol(ProtocolId.LeagueGradeTableGet), IRequest<LeagueGradeTableGetRes>;

[MessagePackObject]
public class LeagueGradeTableGetRes() : ProtocolRes(ProtocolId.LeagueGradeTableGet)
{
    [Key(2)] public List<LeagueGradeInfo>? LeagueGradeInfos { get; set; }
}
