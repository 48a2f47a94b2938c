/// <summary>
/// Collects counts and faults from test matches, so that the totals of several runs can be merged
/// with Add and printed as one line with ToString.
/// </summary>
public sealed class TestMatchStatistics
{
    public Dictionary<GameMode, int> Matches { get; } = [];

    public int Pitches { get; set; }

    /// <summary>Number of pitches during which an opponent's skill was active.</summary>
    public int OpponentSkills { get; set; }

    public int PitchesWithoutSwing { get; set; }

    public int LostConnections { get; set; }

    public int EarlyEnds { get; set; }

    /// <summary>The longest time without a pitch for a player who was still in the match, in seconds.</summary>
    public float LongestWait { get; set; }

    public List<string> Faults { get; } = [];

    /// <summary>
    /// Changes only this object. A mode that is missing here counts as 0 before the addition.
    /// </summary>
    public void Add(TestMatchStatistics other)
    {
        foreach (var (mode, count) in other.Matches)
            Matches[mode] = Matches.GetValueOrDefault(mode) + count;
        Pitches += other.Pitches;
        OpponentSkills += other.OpponentSkills;
        PitchesWithoutSwing += other.PitchesWithoutSwing;
        LostConnections += other.LostConnections;
        EarlyEnds += other.EarlyEnds;
        // A maximum, not a sum: waits of 3.2 and 5.1 seconds give 5.1.
        LongestWait = MathF.Max(LongestWait, other.LongestWait);
        Faults.AddRange(other.Faults);
    }

    /// <summary>
    /// Starts with the matches per mode, such as "3 x PVP, 2 x Tournament". Faults appear only as a
    /// number, so their texts have to be read from the list.
    /// </summary>
    public override string ToString()
    {
        var modes = string.Join(", ", Matches.Select(static mode => $"{mode.Value} x {mode.Key}"));
        return $"{modes}: {Pitches} pitches, {OpponentSkills} with opponent skills, {PitchesWithoutSwing} without a swing, "
            + $"{LostConnections} lost connections, {EarlyEnds} decided early, "
            + $"longest wait {LongestWait:0.0} s, {Faults.Count} faults";
    }
}
