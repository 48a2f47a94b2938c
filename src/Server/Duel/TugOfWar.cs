namespace Server;

/// <summary>The scores of a duel: they begin in the middle, and what one player wins the other loses.</summary>
public static class TugOfWar
{
    /// <returns>Both scores after a ball; their sum never changes.</returns>
    public static (int Own, int Other) Pull(int own, int other, int points)
    {
        var pulled = Math.Clamp(points, 0, other);
        return (own + pulled, other - pulled);
    }
}
