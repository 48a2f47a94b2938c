/// <summary>Detects one kind of problem that players must never encounter.</summary>
abstract class ProblemDetector(MonkeySession session)
{
    protected MonkeySession Session => session;

    protected OnlinePlayer Player => session.Player;

    /// <summary>Whether the check lets game time pass without actions of the player. Such checks run after all others.</summary>
    public virtual bool TakesTime => false;

    public virtual void AfterFrame()
    {
    }

    public virtual void AfterAction()
    {
    }
}
