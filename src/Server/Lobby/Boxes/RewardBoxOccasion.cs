namespace Server;

/// <summary>The occasions on which players get boxes, as numbered in the table of boxes.</summary>
static class RewardBoxOccasion
{
    public const int General = 1, Wins = 2, Quests = 3, League = 4, Royale = 5, World = 6, Shop = 7;
}
