using MessagePack;

namespace Swingvale;

public enum GradeType { None, Normal, Minor, Major, AllStar, Legend, End }
public enum CardType { None = 0, Batter = 3, Equipment = 4, Skill = 5, Ball = 21, End = 22 }

/// <summary>One of the player's batter cards, with the equipment and skills of the batter.</summary>
[MessagePackObject]
public class BatterData
{
    [Key(0)] public int BesBasicId { get; set; }
    [Key(1)] public int Level { get; set; }
    [Key(2)] public int Count { get; set; } // owned copies to spend on level-ups. At level 1, they include the card itself
    [Key(3)] public int[]? Equipments { get; set; } // card IDs, 0 for an empty slot. The order has no meaning
    [Key(4)] public int[]? Skills { get; set; } // card IDs by slot, 0 for an empty slot
}

/// <summary>One of the player's equipment or skill cards.</summary>
[MessagePackObject]
public class CardData
{
    [Key(0)] public int BesBasicId { get; set; }
    [Key(1)] public int Level { get; set; }
    [Key(2)] public int Count { get; set; } // owned copies to spend on level-ups. At level 1, they include the card itself
}

[MessagePackObject]
public class BallItemData
{
    [Key(0)] public int BasicId { get; set; }
    [Key(1)] public int Count { get; set; }
}

/// <summary>A batter card as displayed to other players.</summary>
[MessagePackObject]
public class BatterData2
{
    [Key(0)] public int BesBasicId { get; set; }
    [Key(1)] public int Level { get; set; }
    [Key(2)] public int Count { get; set; }
    [Key(3)] public CardData2?[]? Equipments { get; set; } // null for an empty slot. The order has no meaning
    [Key(4)] public CardData2?[]? Skills { get; set; } // one entry per slot, null for an empty slot
}

/// <summary>An equipment or skill card that a batter uses.</summary>
[MessagePackObject]
public class CardData2
{
    [Key(0)] public int BesBasicId { get; set; }
    [Key(1)] public int Level { get; set; }
}
