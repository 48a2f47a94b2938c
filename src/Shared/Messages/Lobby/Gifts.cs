using MessagePack;
using Swingvale;

namespace SwingvaleGame;

/// <summary>Asks the server to put new gifts and today's items from packages into the player's mailbox.</summary>
[MessagePackObject]
public class AccessRewardReq() : Protocol(ProtocolId.AccessReward), IAccountChangeRequest<AccessRewardRes>
{
    [Key(1)] public Language Language { get; set; }
}

[MessagePackObject]
public class AccessRewardRes() : ProtocolRes(ProtocolId.AccessReward);

[MessagePackObject]
public class CouponReq() : Protocol(ProtocolId.Coupon), IAccountChangeRequest<CouponRes>
{
    [Key(1)] public string? Coupon { get; set; }
}

[MessagePackObject]
public class CouponRes() : ProtocolRes(ProtocolId.Coupon)
{
    [Key(2)] public byte[]? Data { get; set; }
}
