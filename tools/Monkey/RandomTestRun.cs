/// <summary>Plays many random games, some of them in parallel, and collects the findings.</summary>
sealed class RandomTestRun
{
    /// <summary>
    /// Grouped by the text of the problem and sorted by it for the report. It also serves as the
    /// lock for the other two fields.
    /// </summary>
    readonly SortedDictionary<string, List<FoundProblem>> findings = [];
    readonly HashSet<string> seen = new(StringComparer.OrdinalIgnoreCase);
    int played;

    public void Play(IEnumerable<int> seeds, int games) => ParallelGameRunner.Play(seeds, games, seed =>
    {
        var game = new RandomPlaythrough(seed);
        // The game is played before Remember takes the lock, so games hold each other up only
        // while they store their results.
        Remember(game, game.Play());
    });

    public bool Report()
    {
        using (var catalogue = new LocalizedTestGame())
            Console.WriteLine($"Never opened: {string.Join(' ', catalogue.Screens.Where(screen => !seen.Contains(screen)))}");
        // The hours are game time, computed from the nominal length: 30 games of 1200 seconds make
        // 10.0 hours.
        Console.WriteLine(
            $"{played} games of {RandomPlaythrough.Length / 60:0} minutes, {played * RandomPlaythrough.Length / 3600:0.0} hours; "
                + $"{findings.Count} different findings");
        foreach (var (what, where) in findings)
        {
            var seeds = where.Select(static finding => finding.Seed).Distinct().Take(5);
            // Counts each occurrence, even several in one game, but names at most five different
            // seeds, with which the problem can be replayed.
            Console.WriteLine($"{where.Count} x {what} (seeds {string.Join(", ", seeds)})");
        }
        return findings.Count == 0;
    }

    void Remember(RandomPlaythrough game, IReadOnlyList<FoundProblem> found)
    {
        lock (findings)
        {
            played++;
            seen.UnionWith(game.Seen);
            foreach (var finding in found)
            {
                if (findings.TryGetValue(finding.What, out var known))
                {
                    known.Add(finding);
                    continue;
                }
                findings[finding.What] = [finding];
                // Reached only for the first finding with this text, so a frequent problem is
                // printed in full once and afterwards only counted.
                Console.WriteLine(finding);
            }
        }
    }
}
