/// <summary>Plays many duels, battle royales, cups and daily challenges, divided among several players.</summary>
sealed class RandomMatchSeries(int duels, int royales, int cups, int runs)
{
    /// <summary>
    /// Shared by players that may run in parallel, so PlayOne takes a lock on it before adding.
    /// </summary>
    readonly TestMatchStatistics tally = new();

    /// <summary>Number of players. Each starts up to four duels, one battle royale, one cup and one daily challenge.</summary>
    int Players => Math.Max(Math.Max(runs, (duels + 3) / 4), Math.Max(royales, cups));

    public bool Play(int firstSeed, int players)
    {
        ParallelGameRunner.Play(Enumerable.Range(0, Players), players, player => PlayOne(player, firstSeed + player));
        foreach (var fault in tally.Faults)
            Console.WriteLine(fault);
        Console.WriteLine(tally);
        return tally.Faults.Count == 0;
    }

    void PlayOne(int player, int seed)
    {
        var trial = new RandomMatchRunner(seed);
        try
        {
            foreach (var mode in MatchesOf(player))
                trial.PlayMatch(mode);
            trial.Dispose();
        }
        catch (InvalidOperationException error)
        {
            Console.WriteLine(error.Message + " " + error.InnerException?.Message);
        }
        // This also runs after a caught failure, so whatever the trial has counted until then
        // still enters the tally.
        lock (tally)
        {
            tally.Add(trial.Statistics);
            Console.WriteLine($"Seed {seed}: {trial.Statistics}");
        }
    }

    IEnumerable<GameMode> MatchesOf(int player)
    {
        foreach (var (mode, all) in new[]
        {
            (GameMode.PVP, duels), (GameMode.BattleRoyale, royales), (GameMode.Tournament, cups), (GameMode.Challenge, runs),
        })
        {
            // A player's share is the difference between two neighbouring rounded-down fractions
            // of the total. The shares therefore add up to exactly the total and differ by at most
            // one. For example, 10 duels among 3 players give 3 - 0 = 3, 6 - 3 = 3 and 10 - 6 = 4.
            for (var left = (all * (player + 1) / Players) - (all * player / Players); left > 0; left--)
                yield return mode;
        }
    }
}
