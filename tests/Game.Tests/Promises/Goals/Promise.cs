/// <summary>What the words of a goal or a quest promise to count.</summary>
/// <param name="Count">How often it was done in a match. Where the words ask for a best, that.</param>
/// <param name="Where">The matches in which it can be done at all.</param>
sealed record Promise(Func<Deeds, int> Count, Func<Deeds, bool> Where)
{
    /// <summary>Home runs of a kind.</summary>
    public static Promise OfHomeruns(Func<SeenBall, bool> kind, Func<Deeds, bool>? where = null) =>
        OfBatting(deeds => deeds.Homeruns.Count(kind), where);

    public static Promise OfBatting(Func<Deeds, int> count, Func<Deeds, bool>? where = null) =>
        new(count, deeds => deeds.Mode != GameMode.None && where?.Invoke(deeds) != false);

    /// <summary>Something that a match is or isn't.</summary>
    public static Promise OfMatch(GameMode mode, Func<Deeds, bool> isKept) => OfMatch(mode, deeds => isKept(deeds) ? 1 : 0);

    public static Promise OfMatch(GameMode mode, Func<Deeds, int> count) => new(count, deeds => deeds.Mode == mode);

    /// <summary>What the player has done counts, and nothing else does.</summary>
    public int In(Deeds deeds) => Where(deeds) ? Count(deeds) : 0;
}
