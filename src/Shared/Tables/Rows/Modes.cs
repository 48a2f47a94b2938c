using MessagePack;

namespace SwingvaleTable;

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
public class ChallengeGoldBuff
{
    [Key(0)] public int GoldBuffId { get; set; }
    [Key(1)] public int UesrTrophy { get; set; }
    [Key(2)] public float BuffGold { get; set; }
}
