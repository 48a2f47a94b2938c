/// <summary>Statistics about test matches, and the faults found in them.</summary>
public sealed class MatchTally
{
    public Dictionary<GameMode, int> Matches { get; } = [];

    public int Pitches { get; set; }

    /// <summary>Number of pitches during which an opponent's skill was active.</summary>
    public int Pranks { get; set; }

    public int Passed { get; set; }

    public int LostLines { get; set; }

    public int EarlyEnds { get; set; }

    /// <summary>The longest time without a pitch for a player who was still in the match, in seconds.</summary>
    public float LongestWait { get; set; }

    public List<string> Faults { get; } = [];

    public void Add(MatchTally other)
    {
        foreach (var (mode, count) in other.Matches)
            Matches[mode] = Matches.GetValueOrDefault(mode) + count;
        Pitches += other.Pitches;
        Pranks += other.Pranks;
        Passed += other.Passed;
        LostLines += other.LostLines;
        EarlyEnds += other.EarlyEnds;
        LongestWait = MathF.Max(LongestWait, other.LongestWait);
        Faults.AddRange(other.Faults);
    }

    public override string ToString()
    {
        var modes = string.Join(", ", Matches.Select(static mode => $"{mode.Value} x {mode.Key}"));
        return $"{modes}: {Pitches} pitches, {Pranks} with opponent skills, {Passed} without a swing, "
            + $"{LostLines} lost connections, {EarlyEnds} decided early, longest wait {LongestWait:0.0} s, {Faults.Count} faults";
    }
}
