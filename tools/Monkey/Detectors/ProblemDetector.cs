/// <summary>Detects one kind of problem that players must never encounter.</summary>
abstract class ProblemDetector(MonkeySession session)
{
    protected MonkeySession Session => session;

    protected OnlinePlayer Player => session.Player;

    /// <summary>Whether the check needs game time, in which the player does nothing. Such checks come last.</summary>
    public virtual bool TakesTime => false;

    public virtual void AfterFrame()
    {
    }

    public virtual void AfterAction()
    {
    }
}
