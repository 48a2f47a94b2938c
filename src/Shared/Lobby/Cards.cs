using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class CardLevelUpReq() : Protocol(ProtocolId.CardLevelUp)
{
    [Key(1)] public CardType CardType { get; set; }
    [Key(2)] public int BasicId { get; set; }
}

[MessagePackObject]
public class CardLevelUpRes() : ProtocolRes(ProtocolId.CardLevelUp)
{
    [Key(2)] public long TotalGold { get; set; }
    [Key(3)] public long TotalCash { get; set; }
    [Key(4)] public long TotalFreeGold { get; set; }
    [Key(5)] public long TotalFreeCash { get; set; }
    [Key(6)] public int CardLevel { get; set; }
    [Key(7)] public int CardCount { get; set; }
}

[MessagePackObject]
public class CardEquipReq() : Protocol(ProtocolId.CardEquip)
{
    [Key(1)] public CardType CardType { get; set; }
    [Key(2)] public int BatterBasicId { get; set; }
    [Key(3)] public int Position { get; set; }
    [Key(4)] public int BesBasicId { get; set; }
    [Key(5)] public int CurrentTutorialStep { get; set; }
}

[MessagePackObject]
public class CardEquipRes() : ProtocolRes(ProtocolId.CardEquip)
{
    [Key(2)] public int TutorialStep { get; set; }
}

[MessagePackObject]
public class ConsumableEquipReq() : Protocol(ProtocolId.ConsumableEquip)
{
    [Key(1)] public int BasicId { get; set; }
    [Key(2)] public Swingvale.ItemType ItemType { get; set; }
}

[MessagePackObject]
public class ConsumableEquipRes() : ProtocolRes(ProtocolId.ConsumableEquip);
