/*
 * Handles the rewards for watching videos in three places: the home page, the shop and the
 * countdown of a reward box. For each place, one request asks how many rewards are left and
 * another claims one. Only the claim is marked as changing the account, so only there can a lost
 * response hide a change. Both responses contain the remaining count and the waiting time, so no
 * new check is needed after a claim.
 */
using MessagePack;

namespace SwingvaleGame;

[MessagePackObject]
public class HomeAdAbleCheckReq() : Protocol(ProtocolId.HomeAdAbleCheck), IRequest<HomeAdAbleCheckRes>;

[MessagePackObject]
public class HomeAdAbleCheckRes() : ProtocolRes(ProtocolId.HomeAdAbleCheck)
{
    /// <summary>
    /// Number of rewarded videos left today. When it is 0, HomeAdRemainTime tells how long the
    /// player has to wait for more.
    /// </summary>
    [Key(2)] public int HomeAdRewardAbleCount { get; set; }
    [Key(3)] public TimeSpan HomeAdRemainTime { get; set; }
}

[MessagePackObject]
public class ShopAdAbleCheckReq() : Protocol(ProtocolId.ShopAdAbleCheck), IRequest<ShopAdAbleCheckRes>;

[MessagePackObject]
public class ShopAdAbleCheckRes() : ProtocolRes(ProtocolId.ShopAdAbleCheck)
{
    [Key(2)] public int ShopAdRewardAbleCount { get; set; }
    [Key(3)] public TimeSpan ShopAdRemainTime { get; set; }
}

[MessagePackObject]
public class HomeAdRewardGetReq() : Protocol(ProtocolId.HomeAdRewardGet), IAccountChangeRequest<HomeAdRewardGetRes>;

/// <summary>
/// Reports only the free balances, so the values for TotalGold and TotalCash that the game already
/// holds must stay as they are.
/// </summary>
[MessagePackObject]
public class HomeAdRewardGetRes() : ProtocolRes(ProtocolId.HomeAdRewardGet)
{
    [Key(2)] public int HomeAdRewardAbleCount { get; set; }
    [Key(3)] public TimeSpan HomeAdRemainTime { get; set; }
    [Key(4)] public long TotalFreeGold { get; set; }
    [Key(5)] public long TotalFreeCash { get; set; }
    [Key(6)] public int StadiumId { get; set; }
    [Key(7)] public int RewardedGold { get; set; } // gold from videos on the home page today, up to MaxGold
    [Key(8)] public int MaxGold { get; set; }
}

[MessagePackObject]
public class ShopAdRewardGetReq() : Protocol(ProtocolId.ShopAdRewardGet), IAccountChangeRequest<ShopAdRewardGetRes>;

[MessagePackObject]
public class ShopAdRewardGetRes() : ProtocolRes(ProtocolId.ShopAdRewardGet)
{
    [Key(2)] public int ShopAdRewardAbleCount { get; set; }
    [Key(3)] public TimeSpan ShopAdRemainTime { get; set; }
    [Key(4)] public long TotalFreeGold { get; set; }
    [Key(5)] public long TotalFreeCash { get; set; }
}

[MessagePackObject]
public class BoxAdAbleCheckReq() : Protocol(ProtocolId.BoxAdAbleCheck), IRequest<BoxAdAbleCheckRes>;

[MessagePackObject]
public class BoxAdAbleCheckRes() : ProtocolRes(ProtocolId.BoxAdAbleCheck)
{
    [Key(2)] public int BoxAdRewardAbleCount { get; set; }
    [Key(3)] public TimeSpan BoxAdRemainTime { get; set; }
}

[MessagePackObject]
public class BoxAdRewardGetReq() : Protocol(ProtocolId.BoxAdRewardGet), IAccountChangeRequest<BoxAdRewardGetRes>
{
    [Key(1)] public long BoxSeq { get; set; } // identifies the reward box whose countdown is shortened
}

[MessagePackObject]
public class BoxAdRewardGetRes() : ProtocolRes(ProtocolId.BoxAdRewardGet)
{
    [Key(2)] public int BoxAdRewardAbleCount { get; set; }
    [Key(3)] public TimeSpan BoxAdRemainTime { get; set; }
    /// <summary>
    /// Countdown of the reward box itself, whereas BoxAdRemainTime is about the next videos.
    /// UserDataLoadRes gives the minutes that a video takes off.
    /// </summary>
    [Key(4)] public TimeSpan BoxRemainTime { get; set; }
}
