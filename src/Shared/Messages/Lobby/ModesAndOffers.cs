using MessagePack;
using Swingvale;

namespace SwingvaleGame;

/// <summary>What do today's modes offer?</summary>
[MessagePackObject]
public class GameModeSelectInfoReq() : Protocol(ProtocolId.GameModeSelectInfo), IAsk<GameModeSelectInfoRes>;

[MessagePackObject]
public class GameModeSelectInfoRes() : ProtocolRes(ProtocolId.GameModeSelectInfo)
{
    [Key(2)] public List<int>? BatterIds { get; set; } // who plays in the challenge today
    [Key(3)] public DateTime ChallengeDate { get; set; }
    [Key(4)] public DateTime RankCalcStart { get; set; } // no challenge runs while its ranks are counted
    [Key(5)] public DateTime RankCalcEnd { get; set; }
}

/// <summary>Is there a gold offer for a player who has run short?</summary>
[MessagePackObject]
public class InducePurchaseCheckReq() : Protocol(ProtocolId.InducePurchaseCheck), IAsk<InducePurchaseCheckRes>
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
    [Key(6)] public int ProductValue { get; set; } // gold
    [Key(7)] public int ProductBonusRate { get; set; } // percent
}

[MessagePackObject]
public class InducePurchaseBuyReq() : Protocol(ProtocolId.InducePurchaseBuy), IChange<InducePurchaseBuyRes>
{
    [Key(1)] public int StadiumId { get; set; }
}

[MessagePackObject]
public class InducePurchaseBuyRes() : ProtocolRes(ProtocolId.InducePurchaseBuy), IBalances
{
    [Key(2)] public long TotalGold { get; set; }
    [Key(3)] public long TotalCash { get; set; }
    [Key(4)] public long TotalFreeGold { get; set; }
    [Key(5)] public long TotalFreeCash { get; set; }
}
