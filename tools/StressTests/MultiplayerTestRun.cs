/// <summary>Tests each <see cref="MatchDisruption"/> in different phases of a match, in all online modes.</summary>
static class MultiplayerTestRun
{
    /// <param name="word">A word such as "Royale" or "IsKilled". Only matches with it in their description are played.</param>
    public static int PlayAll(int seed, int atOnce, string word)
    {
        // Matches run at the same time and share these counters, so they are changed only through
        // Interlocked.
        var (trials, faults, struck, played) = (0, 0, 0, 0);
        // Searches the whole description, which has the mode, the seed and the events with their
        // phases. An empty word selects every match.
        var table = Table().Where(trial => NameOf(trial).Contains(word, StringComparison.OrdinalIgnoreCase));
        ParallelGameRunner.Play(table, atOnce, trial =>
        {
            using var play = new MultiplayerTest(trial.Mode, seed, trial.Events);
            play.Play();
            Interlocked.Increment(ref trials);
            Interlocked.Add(ref faults, play.Faults.Count);
            Interlocked.Add(ref struck, play.AppliedEvents);
            // Counts the matches that had at least one hit, not the hits, which shows whether the
            // matches were really played.
            Interlocked.Add(ref played, play.HasHits ? 1 : 0);
            // One call writes the match and its indented faults together, so that the output of
            // parallel matches doesn't mix within them.
            Console.WriteLine(string.Join("\n    ", play.Faults.Prepend($"{NameOf(trial)}: {play.AppliedEvents} events")));
        });
        Console.WriteLine($"{trials} matches, {played} with hits, {struck} events, {faults} faults");
        return faults;

        string NameOf((GameMode Mode, (MatchDisruption Event, MatchPhase When)[] Events) trial) =>
            $"{trial.Mode} {seed} {string.Join(' ', trial.Events.Select(static each => $"{each.Event} {each.When}"))}";
    }

    /// <summary>Repeats a single match and prints its log.</summary>
    /// <param name="events">For each player, a <see cref="MatchDisruption"/> and the <see cref="MatchPhase"/> for it.</param>
    public static int Play(GameMode mode, int seed, IReadOnlyList<string> events)
    {
        using var trial = new MultiplayerTest(
            mode, seed,
            [.. events.Chunk(2).Select(static pair => (Enum.Parse<MatchDisruption>(pair[0]), Enum.Parse<MatchPhase>(pair[1])))]);
        trial.Play();
        Console.WriteLine(string.Join('\n', trial.Log.Concat(trial.Faults)));
        return trial.Faults.Count;
    }

    static IEnumerable<(GameMode Mode, (MatchDisruption Event, MatchPhase When)[] Events)> Table()
    {
        const int repetitions = 5;
        var unharmed = (MatchDisruption.None, MatchPhase.InLobby);
        foreach (var mode in Enum.GetValues<GameMode>().Where(static mode => GameModeRules.Of(mode).IsOnline))
        {
            // Combines each real disruption with each phase after the lobby. Rematch is left out
            // except in PVP.
            var pairs =
                from playerEvent in Enum.GetValues<MatchDisruption>()
                where playerEvent != MatchDisruption.None
                from moment in Enum.GetValues<MatchPhase>()
                where moment != MatchPhase.InLobby && (moment != MatchPhase.Rematch || mode == GameMode.PVP)
                select (Event: playerEvent, When: moment);
            // Grouping first means that a match never mixes kinds of disruption. A tournament
            // takes up to five phases at once, one for each affected player: seven phases would
            // give matches with five and two. Closing the servers affects everyone, so it is tried
            // one phase at a time.
            foreach (var some in pairs.GroupBy(static pair => pair.Event).SelectMany(group => group.Chunk(
                mode == GameMode.Tournament && group.Key != MatchDisruption.ClosesTheServers ? repetitions : 1)))
            {
                // Adds players without a disruption, two in a battle royale and one elsewhere, so
                // that each match also shows what happens to those who stay.
                yield return (mode, mode == GameMode.BattleRoyale ? [.. some, unharmed, unharmed] : [.. some, unharmed]);
            }
        }
    }
}
