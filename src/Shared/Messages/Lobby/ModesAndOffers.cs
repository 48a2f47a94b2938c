using MessagePack;
using Swingvale;

namespace SwingvaleGame;

/// <summary>Requests information about today's challenge.</summary>
[MessagePackObject]
public class GameModeSelectInfoReq() : Protocol(ProtocolId.GameModeSelectInfo), IRequest<GameModeSelectInfoRes>;

[MessagePackObject]
public class GameModeSelectInfoRes() : ProtocolRes(ProtocolId.GameModeSelectInfo)
{
    [Key(2)] public List<int>? BatterIds { get; set; } // batters who can play in today's challenge
    [Key(3)] public DateTime ChallengeDate { get; set; }
    [Key(4)] public DateTime RankCalcStart { get; set; } // from this time to RankCalcEnd, the challenge is closed
    [Key(5)] public DateTime RankCalcEnd { get; set; }
}

/// <summary>Asks whether there is a gold offer for a player who can't pay the entrance fee.</summary>
[MessagePackObject]
public class InducePurchaseCheckReq() : Protocol(ProtocolId.InducePurchaseCheck), IRequest<InducePurchaseCheckRes>
{
    [Key(1)] public int StadiumId { get; set; }
}

[MessagePackObject]
public class InducePurchaseCheckRes() : ProtocolRes(ProtocolId.InducePurchaseCheck)
{
    [Key(2)] public bool IsOpen { get; set; }
    [Key(3)] public int StadiumId { get; set; }
    [Key(4)] public int OriginPrice { get; set; }
    [Key(5)] public int Price { get; set; }
    [Key(6)] public int ProductValue { get; set; } // amount of gold
    [Key(7)] public int ProductBonusRate { get; set; } // in percent
}

[MessagePackObject]
public class InducePurchaseBuyReq() : Protocol(ProtocolId.InducePurchaseBuy), IAccountChangeRequest<InducePurchaseBuyRes>
{
    [Key(1)] public int StadiumId { get; set; }
}

[MessagePackObject]
public class InducePurchaseBuyRes() : ProtocolRes(ProtocolId.InducePurchaseBuy), ICurrencyBalances
{
    [Key(2)] public long TotalGold { get; set; }
    [Key(3)] public long TotalCash { get; set; }
    [Key(4)] public long TotalFreeGold { get; set; }
    [Key(5)] public long TotalFreeCash { get; set; }
}
