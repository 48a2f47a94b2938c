using MessagePack;

namespace Swingvale;

public enum GradeType { None, Normal, Minor, Major, AllStar, Legend, End }
public enum CardType { None = 0, Batter = 3, Equipment = 4, Skill = 5, Ball = 21, End = 22 }

/// <summary>A batter card of the player with what it wears.</summary>
[MessagePackObject]
public class BatterData
{
    [Key(0)] public int BesBasicId { get; set; }
    [Key(1)] public int Level { get; set; }
    [Key(2)] public int Count { get; set; } // spare cards, for the next level
    [Key(3)] public int[]? Equipments { get; set; } // card ids in any order; 0 for none
    [Key(4)] public int[]? Skills { get; set; } // card ids by slot; 0 for an empty one
}

/// <summary>An equipment or skill card of the player.</summary>
[MessagePackObject]
public class CardData
{
    [Key(0)] public int BesBasicId { get; set; }
    [Key(1)] public int Level { get; set; }
    [Key(2)] public int Count { get; set; } // spare cards, for the next level
}

[MessagePackObject]
public class BallItemData
{
    [Key(0)] public int BasicId { get; set; }
    [Key(1)] public int Count { get; set; }
}

/// <summary>A batter card as others see it.</summary>
[MessagePackObject]
public class BatterData2
{
    [Key(0)] public int BesBasicId { get; set; }
    [Key(1)] public int Level { get; set; }
    [Key(2)] public int Count { get; set; }
    [Key(3)] public CardData2?[]? Equipments { get; set; } // in any order
    [Key(4)] public CardData2?[]? Skills { get; set; } // by slot
}

/// <summary>A card that a batter wears; null stands for an empty slot.</summary>
[MessagePackObject]
public class CardData2
{
    [Key(0)] public int BesBasicId { get; set; }
    [Key(1)] public int Level { get; set; }
}
