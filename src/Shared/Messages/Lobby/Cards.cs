using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class CardLevelUpReq() : Protocol(ProtocolId.CardLevelUp), IAccountChangeRequest<CardLevelUpRes>
{
    [Key(1)] public CardType CardType { get; set; }
    [Key(2)] public int BasicId { get; set; } // ID of the card
}

[MessagePackObject]
public class CardLevelUpRes() : ProtocolRes(ProtocolId.CardLevelUp), ICurrencyBalances
{
    [Key(2)] public long TotalGold { get; set; }
    [Key(3)] public long TotalCash { get; set; }
    [Key(4)] public long TotalFreeGold { get; set; }
    [Key(5)] public long TotalFreeCash { get; set; }
    [Key(6)] public int CardLevel { get; set; }
    [Key(7)] public int CardCount { get; set; } // copies that are left to spend on further level-ups
}

/// <summary>Equips a card or selects a batter.</summary>
[MessagePackObject]
public class CardEquipReq() : Protocol(ProtocolId.CardEquip), IAccountChangeRequest<CardEquipRes>
{
    [Key(1)] public CardType CardType { get; set; }
    [Key(2)] public int BatterBasicId { get; set; } // card ID of the batter who gets the card
    [Key(3)] public int Position { get; set; } // slot of the card: 1 to 4 for equipment, 0 to 3 for a skill. Not used for batters
    [Key(4)] public int BesBasicId { get; set; } // ID of the card
    [Key(5)] public int CurrentTutorialStep { get; set; } // last completed step if the tutorial needs this request, otherwise 0
}

[MessagePackObject]
public class CardEquipRes() : ProtocolRes(ProtocolId.CardEquip)
{
    [Key(2)] public int TutorialStep { get; set; }
}

/// <summary>Selects the ball to play with.</summary>
[MessagePackObject]
public class ConsumableEquipReq() : Protocol(ProtocolId.ConsumableEquip), IAccountChangeRequest<ConsumableEquipRes>
{
    [Key(1)] public int BasicId { get; set; }
    [Key(2)] public Swingvale.ItemType ItemType { get; set; }
}

[MessagePackObject]
public class ConsumableEquipRes() : ProtocolRes(ProtocolId.ConsumableEquip);
