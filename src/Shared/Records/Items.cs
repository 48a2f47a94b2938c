using MessagePack;

namespace Swingvale;

/// <summary>The types of items that players can get. Cash stands for gems.</summary>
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

/// <summary>The types of rewards. Jewel stands for gems, and Time for additional time in the challenge.</summary>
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

/// <summary>The items from a purchase, with the player's balances afterwards.</summary>
[MessagePackObject]
public class PurchasedData : IGrantedItems
{
    [Key(0)] public List<ItemData>? Items { get; set; }
    [Key(1)] public long TotalGold { get; set; }
    [Key(2)] public long TotalCash { get; set; }
    [Key(3)] public long TotalFreeGold { get; set; }
    [Key(4)] public long TotalFreeCash { get; set; }

    public static PurchasedData? Deserialize(byte[] bytes) => MessageSerializer.Deserialize<PurchasedData?>(bytes);
}

/// <summary>
/// An item that the player has received. Items for gold and gems are for display only. The game updates the player's balance from
/// other fields of the same message.
/// </summary>
[MessagePackObject]
public class ItemData
{
    [Key(0)] public ItemType ItemType { get; set; }
    [Key(1)] public int BesBasicId { get; set; } // ID of the card, ball, box or product, or 0 for gold and gems
    [Key(2)] public int Count { get; set; }
    [Key(3)] public bool IsBonus { get; set; } // whether it is a bonus from the player's league
}

/// <summary>An item that the player can win.</summary>
[MessagePackObject]
public class ItemData2
{
    [Key(1)] public ItemType ItemType { get; set; }
    [Key(2)] public int ItemId { get; set; } // ID of the card, ball, box or product, or 0 for gold and gems
    [Key(3)] public int ItemCount { get; set; }
}

/// <summary>A reward for the player. Gold and Cash are the received amounts of gold and gems, not the new balances.</summary>
[MessagePackObject]
public class GoldCashItems
{
    [Key(0)] public long Gold { get; set; }
    [Key(1)] public long Cash { get; set; }
    [Key(2)] public List<ItemData>? Items { get; set; }
}
