/// <summary>Many games, some at the same time, and what was found in all of them.</summary>
sealed class Troop
{
    /// <summary>
    /// Keyed by what was found, and sorted so that the report lists the kinds in a steady order.
    /// Its lock also guards the two fields below.
    /// </summary>
    readonly SortedDictionary<string, List<Finding>> findings = [];
    readonly HashSet<string> seen = new(StringComparer.OrdinalIgnoreCase);
    int played;

    /// <param name="games">How many at once; each has a thread to itself.</param>
    public void Play(IEnumerable<int> seeds, int games)
    {
        using var next = seeds.GetEnumerator();
        // All threads draw from one enumerator, so a free thread takes the next seed. Joining them
        // here keeps it from being disposed while one still reads it.
        var threads = Enumerable.Range(0, games).Select(_ => new Thread(() => PlayAll(next))).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
    }

    /// <returns>Whether nothing was found.</returns>
    public bool Report()
    {
        using (var catalogue = new ScreenGame())
            Console.WriteLine($"Never seen: {string.Join(' ', catalogue.Screens.Where(screen => !seen.Contains(screen)))}");
        Console.WriteLine(
            $"{played} games of {Game.Length / 60:0} minutes, {played * Game.Length / 3600:0.0} hours; "
                + $"{findings.Count} different findings");
        foreach (var (what, where) in findings)
        {
            // One game can yield the same finding repeatedly, so seeds 7, 7, 9 are shown as 7, 9.
            var seeds = where.Select(static finding => finding.Seed).Distinct().Take(5);
            Console.WriteLine($"{where.Count} x {what} (seeds {string.Join(", ", seeds)})");
        }
        return findings.Count == 0;
    }

    void PlayAll(IEnumerator<int> seeds)
    {
        while (Take(seeds) is { } seed)
        {
            var game = new Game(seed);
            Remember(game, game.Play());
        }
    }

    static int? Take(IEnumerator<int> seeds)
    {
        // Moving on and reading must be one step: if another thread moved on in between, one seed
        // would be skipped and another played twice.
        lock (seeds)
            return seeds.MoveNext() ? seeds.Current : null;
    }

    void Remember(Game game, IReadOnlyList<Finding> found)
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
                // Only the first finding of a kind is printed at once; later ones just raise its
                // count in the report.
                findings[finding.What] = [finding];
                Console.WriteLine(finding);
            }
        }
    }
}
