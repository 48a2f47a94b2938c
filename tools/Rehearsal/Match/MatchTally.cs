/// <summary>What the matches played for a look at them were like.</summary>
public sealed class MatchTally
{
    public Dictionary<GameMode, int> Matches { get; } = [];

    public int Pitches { get; set; }

    /// <summary>Pitches under something that a rival had sent.</summary>
    public int Pranks { get; set; }

    public int Passed { get; set; }

    public int LostLines { get; set; }

    /// <summary>Matches of two that were over before their time.</summary>
    public int EarlyEnds { get; set; }

    /// <summary>Seconds for which somebody who was still in saw no pitch.</summary>
    public float LongestWait { get; set; }

    /// <summary>What a player must never meet.</summary>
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
        return $"{modes}: {Pitches} pitches, {Pranks} pranks, {Passed} let pass, {LostLines} lost lines, "
            + $"{EarlyEnds} decided early, longest wait {LongestWait:0.0} s, {Faults.Count} faults";
    }
}
