/// <summary>For how many rows of a table its screen has places, where it doesn't make room for more.</summary>
public static class ScreenPlaces
{
    public const int GoldBuffs = 5, BallPacks = 3;
}
