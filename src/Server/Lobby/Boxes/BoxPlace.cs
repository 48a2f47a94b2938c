namespace Server;

/// <summary>Where a box comes from, as the table of boxes numbers it.</summary>
static class BoxPlace
{
    public const int Shelf = 1, Wins = 2, Quests = 3, League = 4, Royale = 5, World = 6, Shop = 7;
}
