/// <summary>Notices one kind of thing that a player must never meet. Each has a file of its own.</summary>
abstract class Sense(Sitting sitting)
{
    protected Sitting Sitting => sitting;

    protected OnlinePlayer Player => sitting.Player;

    /// <summary>It needs time to look, in which the player does nothing: the others come first.</summary>
    public virtual bool TakesTime => false;

    public virtual void AfterFrame()
    {
    }

    public virtual void AfterDeed()
    {
    }
}
