/// <summary>Tries all events at all stations, or only those with certain words in their names. "+" combines events.</summary>
sealed class InterruptionTestRun(string station, string happening)
{
    readonly Lock gate = new();
    int tried, found;

    public bool Play(int players)
    {
        var pairs =
            from place in InterruptionTest.Stations
            where Has(place, station)
            from happenings in happening.Split('+').Aggregate((IEnumerable<TestStep[]>)[[]], Continue)
            select (Place: place, Deeds: happenings);
        if (!pairs.Any())
        {
            Console.WriteLine($"No event named \"{happening}\" can occur at a station named \"{station}\". Use \"\" for all.");
            return false;
        }
        ManyGames.Play(pairs, players, pair => Note(pair.Place, pair.Deeds, InterruptionTest.Try(pair.Place, pair.Deeds)));
        Console.WriteLine($"{tried} combinations tried, {found} with faults");
        return found == 0;
    }

    static IEnumerable<TestStep[]> Continue(IEnumerable<TestStep[]> before, string words) =>
        from happenings in before
        from next in InterruptionTest.Interruptions
        where Has(next, words)
        select (TestStep[])[.. happenings, next];

    void Note(TestStep place, TestStep[] happenings, IReadOnlyList<string>? faults)
    {
        lock (gate)
        {
            tried += faults is null ? 0 : 1;
            found += faults is { Count: > 0 } ? 1 : 0;
            Console.WriteLine($"{place.Name}, {string.Join(", ", happenings.Select(static step => step.Name))}: "
                + (faults is null ? "impossible" : faults.Count == 0 ? "well" : string.Join('\n', faults)));
        }
    }

    static bool Has(TestStep moment, string words) => moment.Name.Contains(words, StringComparison.OrdinalIgnoreCase);
}
