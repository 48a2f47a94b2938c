using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class FriendInviteReq() : Protocol(ProtocolId.FriendInvite), IRequest<FriendInviteRes>
{
    [Key(1)] public string? Language { get; set; } // English name of the language, such as "Korean"
}

[MessagePackObject]
public class FriendInviteRes() : ProtocolRes(ProtocolId.FriendInvite)
{
    [Key(2)] public string? Url { get; set; } // link to send to friends
}

[MessagePackObject]
public class FriendAcceptReq() : Protocol(ProtocolId.FriendAccept), IAccountChangeRequest<FriendAcceptRes>
{
    [Key(1)] public string? InvitationToken { get; set; }
}

[MessagePackObject]
public class FriendAcceptRes() : ProtocolRes(ProtocolId.FriendAccept)
{
    [Key(2)] public Result ErrorCode { get; set; } // OK, or the reason why the friend couldn't be added
}

[MessagePackObject]
public class FriendInviteRewardInfoReq() : Protocol(ProtocolId.FriendInviteRewardInfo), IRequest<FriendInviteRewardInfoRes>;

[MessagePackObject]
public class FriendInviteRewardInfoRes() : ProtocolRes(ProtocolId.FriendInviteRewardInfo)
{
    [Key(2)] public List<FriendInviteReward>? Rewards { get; set; }
    [Key(3)] public int InviteCount { get; set; }
}

[MessagePackObject]
public class FriendInviteRewardGetReq()
    : Protocol(ProtocolId.FriendInviteRewardGet), IAccountChangeRequest<FriendInviteRewardGetRes>
{
    [Key(1)] public int Id { get; set; }
}

[MessagePackObject]
public class FriendInviteRewardGetRes() : ProtocolRes(ProtocolId.FriendInviteRewardGet), IGrantedItems
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
}

[MessagePackObject]
public class FriendInviteReward
{
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int FriendCount { get; set; } // number of friends needed for this reward
    [Key(2)] public Swingvale.ItemType ItemType { get; set; }
    [Key(3)] public int BasicId { get; set; } // ID of the box or ball, or 0 for gems
    [Key(4)] public int RewardCount { get; set; }
    [Key(5)] public bool IsRewarded { get; set; }
}
