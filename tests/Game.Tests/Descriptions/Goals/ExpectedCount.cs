/// <summary>The expected count of a goal or quest.</summary>
/// <param name="Count">Returns the number of times, or the best value, in a match.</param>
/// <param name="IsPossible">Selects the matches in which the goal or quest is possible.</param>
sealed record ExpectedCount(Func<MatchRecord, int> Count, Func<MatchRecord, bool> IsPossible)
{
    public static ExpectedCount OfHomeruns(Func<PitchRecord, bool> kind, Func<MatchRecord, bool>? where = null) =>
        OfBatting(match => match.Homeruns.Count(kind), where);

    public static ExpectedCount OfBatting(Func<MatchRecord, int> count, Func<MatchRecord, bool>? where = null) =>
        new(count, match => match.Mode != GameMode.None && where?.Invoke(match) != false);

    public static ExpectedCount OfMatch(GameMode mode, Func<MatchRecord, bool> isCounted) =>
        OfMatch(mode, match => isCounted(match) ? 1 : 0);

    public static ExpectedCount OfMatch(GameMode mode, Func<MatchRecord, int> count) => new(count, match => match.Mode == mode);

    public int GetCount(MatchRecord match) => IsPossible(match) ? Count(match) : 0;
}
