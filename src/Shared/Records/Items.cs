using MessagePack;

namespace Swingvale;

public enum ItemType
{
    None = 0,
    Gold = 1,
    Cash = 2,
    Batter = 3,
    Equipment = 4,
    Skill = 5,
    Box = 11,
    ShopBox = 12,
    Ball = 21,
    End = 22,
}

public enum RewardType
{
    None = 0,
    Gold = 1,
    Jewel = 2,
    Character = 3,
    Equipment = 4,
    Skill = 5,
    Time = 6,
    Box = 11,
    ShopBox = 12,
    NormalCard = 13,
    MinorCard = 14,
    MajorCard = 15,
    AllStarCard = 16,
    Ball = 21,
    End = 22,
}

[MessagePackObject]
public class PurchasedData
{
    [Key(0)] public List<ItemData>? Items { get; set; }
    [Key(1)] public long TotalGold { get; set; }
    [Key(2)] public long TotalCash { get; set; }
    [Key(3)] public long TotalFreeGold { get; set; }
    [Key(4)] public long TotalFreeCash { get; set; }
}

[MessagePackObject]
public class ItemData
{
    [Key(0)] public ItemType ItemType { get; set; }
    [Key(1)] public int BesBasicId { get; set; }
    [Key(2)] public int Count { get; set; }
    [Key(3)] public bool IsBonus { get; set; }
}

[MessagePackObject]
public class ItemData2
{
    [Key(1)] public ItemType ItemType { get; set; }
    [Key(2)] public int ItemId { get; set; }
    [Key(3)] public int ItemCount { get; set; }
}

[MessagePackObject]
public class GoldCashItems
{
    [Key(0)] public long Gold { get; set; }
    [Key(1)] public long Cash { get; set; }
    [Key(2)] public List<ItemData>? Items { get; set; }
}
