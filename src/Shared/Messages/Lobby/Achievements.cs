using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class AchievementsGetReq() : Protocol(ProtocolId.AchievementsGet), IRequest<AchievementsGetRes>;

[MessagePackObject]
public class AchievementsGetRes() : ProtocolRes(ProtocolId.AchievementsGet)
{
    [Key(2)] public List<AchievementData>? Achievements { get; set; }
}

[MessagePackObject]
public class AchievementRewardReq() : Protocol(ProtocolId.AchievementReward), IAccountChangeRequest<AchievementRewardRes>
{
    [Key(1)] public int AchievementId { get; set; }
}

[MessagePackObject]
public class AchievementRewardRes() : ProtocolRes(ProtocolId.AchievementReward), ICurrencyBalances
{
    [Key(2)] public long TotalGold { get; set; }
    [Key(3)] public long TotalCash { get; set; }
    [Key(4)] public long TotalFreeGold { get; set; }
    [Key(5)] public long TotalFreeCash { get; set; }
}
