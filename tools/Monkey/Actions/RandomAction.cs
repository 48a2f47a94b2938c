/// <summary>An action of the simulated player, or an event that happens to them.</summary>
abstract class RandomAction(MonkeySession session)
{
    protected MonkeySession Session => session;

    protected OnlinePlayer Player => session.Player;

    protected InputSimulator InputSimulator => session.InputSimulator;

    protected Random Random => session.Random;

    /// <summary>The relative frequency of this action, or 0 if it is impossible now.</summary>
    public abstract int Weight { get; }

    public abstract string Do();
}
