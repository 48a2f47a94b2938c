/// <summary>The objects in a ballpark that a batted ball can hit.</summary>
public enum HittableObjectType
{
    Scoreboard = 0,
    Pole = 1,
    Symbol = 2,
    Mission = 3,
    ScoreObj500 = 4,
    ScoreObj800 = 5,
    ScoreObj1000 = 6,
    FixedItem = 7,
    Object = 8,
    RandomBox = 9,
    Clock = 10,
    None = 11,
}
