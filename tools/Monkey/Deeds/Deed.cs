/// <summary>A kind of thing that a player does, or that happens to them.</summary>
abstract class Deed(Sitting sitting)
{
    protected Sitting Sitting => sitting;

    protected OnlinePlayer Player => sitting.Player;

    protected Hands Hands => sitting.Hands;

    protected Random Chance => sitting.Chance;

    /// <summary>How often it is done, beside all others; 0 while it can't be.</summary>
    public abstract int Weight { get; }

    /// <returns>What was done.</returns>
    public abstract string Do();
}
