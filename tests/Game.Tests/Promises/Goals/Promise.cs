/// <summary>The expected count of a goal or quest.</summary>
/// <param name="Count">Returns the number of times, or the best value, in a match.</param>
/// <param name="Where">Selects the matches in which the goal or quest is possible.</param>
sealed record Promise(Func<Deeds, int> Count, Func<Deeds, bool> Where)
{
    /// <summary>Counts certain home runs.</summary>
    public static Promise OfHomeruns(Func<SeenBall, bool> kind, Func<Deeds, bool>? where = null) =>
        OfBatting(deeds => deeds.Homeruns.Count(kind), where);

    public static Promise OfBatting(Func<Deeds, int> count, Func<Deeds, bool>? where = null) =>
        new(count, deeds => deeds.Mode != GameMode.None && where?.Invoke(deeds) != false);

    /// <summary>Counts matches with a certain property.</summary>
    public static Promise OfMatch(GameMode mode, Func<Deeds, bool> isKept) => OfMatch(mode, deeds => isKept(deeds) ? 1 : 0);

    public static Promise OfMatch(GameMode mode, Func<Deeds, int> count) => new(count, deeds => deeds.Mode == mode);

    /// <summary>Returns the expected count for a match.</summary>
    public int In(Deeds deeds) => Where(deeds) ? Count(deeds) : 0;
}
