/// <summary>An action of the simulated player, or an event that happens to them.</summary>
abstract class RandomAction(GameSession sitting)
{
    protected GameSession Sitting => sitting;

    protected OnlinePlayer Player => sitting.Player;

    protected InputSimulator Hands => sitting.Hands;

    protected Random Chance => sitting.Chance;

    /// <summary>How often this is chosen compared to all others, or 0 if it is impossible now.</summary>
    public abstract int Weight { get; }

    /// <returns>A description of what was done.</returns>
    public abstract string Do();
}
