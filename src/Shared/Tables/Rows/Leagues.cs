using MessagePack;

namespace SwingvaleTable;

[MessagePackObject]
public class LeagueGrade
{
    [Key(0)] public int LeagueGradeId { get; set; }
    [Key(1)] public int LeagueGradeType { get; set; } // a value of Swingvale.LeagueGrade
    [Key(2)] public int LeagueNameId { get; set; }
    [Key(3)] public string LeagueGradeEmblemResource { get; set; } = null!;
    [Key(4)] public float PromotionRatio { get; set; } // share of the group that is promoted
    [Key(5)] public float DemotedRatio { get; set; } // share of the group that isn't demoted, 0 for no demotions
    // In groups without promotions, the ranks from 4 to this value get the box RewardBoxTypeHalf.
    [Key(6)] public int RewardBoxFinOrUnderLeagueRank { get; set; }
    [Key(7)] public int RewardBoxType1 { get; set; } // a value of RewardBoxType, or 0 for no box
    [Key(8)] public int RewardBoxType2 { get; set; }
    [Key(9)] public int RewardBoxType3 { get; set; }
    [Key(10)] public int RewardBoxTypeHalf { get; set; }
    [Key(11)] public int RewardBoxTypeRest { get; set; }
    [Key(12)] public float BonusCard { get; set; } // 0.05 for 5 % more cards in boxes
    [Key(13)] public float BonusGold { get; set; }
    [Key(14)] public int BonusLv { get; set; }
    [Key(15)] public bool Enable { get; set; }
}

[MessagePackObject]
public class LeagueBonusGoldStd
{
    [Key(0)] public int LeagueBonusGoldStdId { get; set; }
    [Key(1)] public int StadiumType { get; set; }
    [Key(2)] public int StadiumId { get; set; }
    [Key(3)] public int Rank { get; set; }
    [Key(4)] public int StdGold { get; set; }
}

[MessagePackObject]
public class LeagueBonusCardSelect
{
    [Key(0)] public int GradeType { get; set; }
    [Key(1)] public float SelectRatio { get; set; }
}
