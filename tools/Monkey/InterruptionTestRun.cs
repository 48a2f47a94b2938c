/// <summary>Interrupts a player in many situations by events such as a lost connection, and prints the faults.</summary>
/// <param name="situation">Only situations with this text in their names are tested.</param>
/// <param name="eventName">Only events with this text in their names are tested. "Day+Disk" tests two events in a row.</param>
sealed class InterruptionTestRun(string situation, string eventName)
{
    readonly Lock gate = new();
    int tried, found;

    public bool Play(int players)
    {
        var pairs =
            from place in InterruptionTest.Situations
            where Has(place, situation)
            from steps in eventName.Split('+').Aggregate((IEnumerable<TestStep[]>)[[]], Continue)
            select (Place: place, Events: steps);
        if (!pairs.Any())
        {
            Console.WriteLine($"No event named \"{eventName}\" fits a situation named \"{situation}\". Use \"\" for all.");
            return false;
        }
        ParallelGameRunner.Play(
            pairs, players, pair => Note(pair.Place, pair.Events, InterruptionTest.Try(pair.Place, pair.Events)));
        Console.WriteLine($"{tried} combinations tried, {found} with faults");
        return found == 0;
    }

    static IEnumerable<TestStep[]> Continue(IEnumerable<TestStep[]> before, string words) =>
        from steps in before
        from next in InterruptionTest.Events
        where Has(next, words)
        select (TestStep[])[.. steps, next];

    void Note(TestStep place, TestStep[] steps, IReadOnlyList<string>? faults)
    {
        lock (gate)
        {
            tried += faults is null ? 0 : 1;
            found += faults is { Count: > 0 } ? 1 : 0;
            Console.WriteLine($"{place.Name}, {string.Join(", ", steps.Select(static step => step.Name))}: "
                + (faults is null ? "not possible" : faults.Count == 0 ? "passed" : string.Join('\n', faults)));
        }
    }

    static bool Has(TestStep moment, string words) => moment.Name.Contains(words, StringComparison.OrdinalIgnoreCase);
}
