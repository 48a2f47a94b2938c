using MessagePack;

namespace SwingvaleTable;

[MessagePackObject]
public class Tournament
{
    [Key(0)] public int TournamentId { get; set; }
    [Key(1)] public int ChannelType { get; set; }
    [Key(2)] public int Round { get; set; }
    [Key(3)] public int ChannelNameId { get; set; }
    [Key(4)] public int StadiumId { get; set; }
    [Key(5)] public int Game1StReward { get; set; }
    [Key(6)] public int Game1StRewardAd { get; set; }
    [Key(7)] public int Game2NdReward { get; set; }
    [Key(8)] public int Game2NdRewardAd { get; set; }
    [Key(9)] public int GameDrawReward { get; set; }
    [Key(10)] public int GameDrawRewardAd { get; set; }
}

[MessagePackObject]
public class TournamentRankReward
{
    [Key(0)] public int TrankId { get; set; }
    [Key(1)] public int TrankMin { get; set; }
    [Key(2)] public int TrankMax { get; set; }
    [Key(3)] public int TrankRewardType { get; set; }
    [Key(4)] public int TrankReward { get; set; }
}

[MessagePackObject]
public class TournamentWincountReward
{
    [Key(0)] public int WincountId { get; set; }
    [Key(1)] public int ChannelType { get; set; }
    [Key(2)] public int Wincount { get; set; }
    [Key(3)] public int WincountRewardType { get; set; }
    [Key(4)] public int WincountReward { get; set; }
}

[MessagePackObject]
public class BattleRoyale
{
    [Key(0)] public int BattleRoyaleId { get; set; }
    [Key(1)] public int ChannelType { get; set; }
    [Key(2)] public int ChannelNameId { get; set; }
    [Key(3)] public int StadiumId { get; set; }
    [Key(4)] public int BaseScore { get; set; }
    [Key(5)] public int TargetScore { get; set; }
    [Key(6)] public int Game1StReward { get; set; }
}

[MessagePackObject]
public class BattleRoyaleWincountReward
{
    [Key(0)] public int WincountId { get; set; }
    [Key(1)] public int ChannelType { get; set; }
    [Key(2)] public int Wincount { get; set; }
    [Key(3)] public int WincountRewardType { get; set; }
    [Key(4)] public int WincountReward { get; set; }
}

[MessagePackObject]
public class ChallengeMode
{
    [Key(0)] public int StadiumId { get; set; }
    [Key(1)] public int EntryCount { get; set; }
    [Key(2)] public int EntryType { get; set; }
    [Key(3)] public int EntryValue { get; set; }
}

[MessagePackObject]
public class ChallengeObj
{
    [Key(0)] public int StadiumId { get; set; }
}

[MessagePackObject]
public class ChallengeGoldBuff
{
    [Key(0)] public int GoldBuffId { get; set; }
    [Key(1)] public int UesrTrophy { get; set; }
    [Key(2)] public float BuffGold { get; set; }
}
