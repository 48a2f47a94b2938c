/// <summary>Defines what an achievement or quest has to count in a match.</summary>
/// <param name="Count">Returns how often the player has done what the description asks for, or the player's best value.</param>
/// <param name="IsPossible">Returns whether the achievement or quest can be advanced in a match.</param>
sealed record ExpectedProgress(Func<MatchStatistics, int> Count, Func<MatchStatistics, bool> IsPossible)
{
    public static ExpectedProgress OfHomeruns(Func<PitchOutcome, bool> kind, Func<MatchStatistics, bool>? where = null) =>
        OfBatting(match => match.Homeruns.Count(kind), where);

    public static ExpectedProgress OfBatting(Func<MatchStatistics, int> count, Func<MatchStatistics, bool>? where = null) =>
        new(count, match => match.Mode != GameMode.None && where?.Invoke(match) != false);

    public static ExpectedProgress OfMatch(GameMode mode, Func<MatchStatistics, bool> isCounted) =>
        OfMatch(mode, match => isCounted(match) ? 1 : 0);

    public static ExpectedProgress OfMatch(GameMode mode, Func<MatchStatistics, int> count) =>
        new(count, match => match.Mode == mode);

    public int GetCount(MatchStatistics match) => IsPossible(match) ? Count(match) : 0;
}
