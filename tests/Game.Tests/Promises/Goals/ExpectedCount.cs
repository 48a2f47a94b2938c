/// <summary>The expected count of a goal or quest.</summary>
/// <param name="Count">Returns the number of times, or the best value, in a match.</param>
/// <param name="IsPossible">Selects the matches in which the goal or quest is possible.</param>
sealed record ExpectedCount(Func<MatchRecord, int> Count, Func<MatchRecord, bool> IsPossible)
{
    /// <summary>Counts certain home runs.</summary>
    public static ExpectedCount OfHomeruns(Func<PitchRecord, bool> kind, Func<MatchRecord, bool>? where = null) =>
        OfBatting(deeds => deeds.Homeruns.Count(kind), where);

    public static ExpectedCount OfBatting(Func<MatchRecord, int> count, Func<MatchRecord, bool>? where = null) =>
        new(count, deeds => deeds.Mode != GameMode.None && where?.Invoke(deeds) != false);

    /// <summary>Counts matches with a certain property.</summary>
    public static ExpectedCount OfMatch(GameMode mode, Func<MatchRecord, bool> isKept) =>
        OfMatch(mode, deeds => isKept(deeds) ? 1 : 0);

    public static ExpectedCount OfMatch(GameMode mode, Func<MatchRecord, int> count) => new(count, deeds => deeds.Mode == mode);

    /// <summary>Returns the expected count for a match.</summary>
    public int GetCount(MatchRecord deeds) => IsPossible(deeds) ? Count(deeds) : 0;
}
