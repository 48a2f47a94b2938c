using MessagePack;

namespace Swingvale;

public enum GradeType { None, Normal, Minor, Major, AllStar, Legend, End }
public enum CardType { None = 0, Batter = 3, Equipment = 4, Skill = 5, Ball = 21, End = 22 }

[MessagePackObject]
public class BatterData
{
    [Key(0)] public int BesBasicId { get; set; }
    [Key(1)] public int Level { get; set; }
    [Key(2)] public int Count { get; set; }
    [Key(3)] public int[]? Equipments { get; set; }
    [Key(4)] public int[]? Skills { get; set; }
}

[MessagePackObject]
public class CardData
{
    [Key(0)] public int BesBasicId { get; set; }
    [Key(1)] public int Level { get; set; }
    [Key(2)] public int Count { get; set; }
}

[MessagePackObject]
public class BallItemData
{
    [Key(0)] public int BasicId { get; set; }
    [Key(1)] public int Count { get; set; }
}

[MessagePackObject]
public class BatterData2
{
    [Key(0)] public int BesBasicId { get; set; }
    [Key(1)] public int Level { get; set; }
    [Key(2)] public int Count { get; set; }
    [Key(3)] public CardData2[]? Equipments { get; set; }
    [Key(4)] public CardData2[]? Skills { get; set; }
}

[MessagePackObject]
public class CardData2
{
    [Key(0)] public int BesBasicId { get; set; }
    [Key(1)] public int Level { get; set; }
}
