using System.Collections.Concurrent;

/// <summary>Finds numbers whose change makes tests fail. They are changed together and separated on failure.</summary>
/// <param name="isUp">Whether numbers are first increased or decreased. A second search does the opposite.</param>
/// <param name="told">
/// Changes that one of the searches has reported. They are left out because they would hide other problems.
/// </param>
sealed class Search(TestSandbox ground, IReadOnlyList<Column> columns, bool isUp, ConcurrentDictionary<NumberChange, bool> told)
{
    /// <summary>Maximum number of changes to report as one cause. More of them wouldn't help to find the problem.</summary>
    const int MostTogether = 4;

    public void Run()
    {
        foreach (var turn in columns.Select(column => new NumberChange(column, isUp)))
        {
            if (ground.Build(turn) is [var problem, ..])
                Tell([turn], problem);
        }
        // Prices and income that rise together hide each other's effect. So each further round changes half of the columns the
        // other way, chosen by a binary digit of their index. This separates any two columns at least once.
        for (var parting = 0; parting == 0 || columns.Count > 1 << (parting - 1); parting++)
        {
            var turns = columns.Select((column, i) =>
                new NumberChange(column, isUp ^ (parting > 0 && (i >> (parting - 1)) % 2 == 1)));
            Try(AddWhatBuilds([], [.. turns.Where(turn => !told.ContainsKey(turn))]));
        }
    }

    void Try(List<NumberChange> turns)
    {
        ground.Build(turns);
        var reds = ground.Test();
        while (reds.Count > 0)
        {
            var causes = Reduce(turns, some => ground.Build(some).Length == 0 && ground.Test(reds[0]).Count > 0);
            if (causes.Count is 0 or > MostTogether)
            {
                Console.WriteLine($"{(causes.Count == 0 ? "No change" : "Changes")} broke {reds[0].Method}: {reds[0].Words}");
                reds.RemoveAll(red => red.Method == reds[0].Method);
                continue;
            }
            ground.Build(causes);
            foreach (var red in ground.Test(reds))
                Tell(causes, $"{red.Method} fails: {red.Words}");
            turns = [.. turns.Except(causes)];
            ground.Build(turns);
            reds = ground.Test(reds);
        }
    }

    void Tell(List<NumberChange> causes, string words)
    {
        Console.WriteLine($"{string.Join(", ", causes)}: {words}");
        causes.ForEach(cause => told[cause] = true);
    }

    /// <summary>Adds the changes that build without errors together with the others.</summary>
    List<NumberChange> AddWhatBuilds(List<NumberChange> sound, List<NumberChange> more)
    {
        if (more.Count == 0 || ground.Build([.. sound, .. more]).Length == 0)
            return [.. sound, .. more];
        var half = more.Count / 2;
        return half == 0 ? sound : AddWhatBuilds(AddWhatBuilds(sound, more[..half]), more[half..]);
    }

    /// <returns>
    /// The changes without which the test wouldn't fail. If there are too many, the result contains other changes, too.
    /// </returns>
    static List<NumberChange> Reduce(List<NumberChange> turns, Predicate<List<NumberChange>> isRed)
    {
        for (var size = (turns.Count + 1) / 2; size > 0; size = size == 1 ? 0 : (size + 1) / 2)
        {
            for (var first = 0; first < turns.Count;)
            {
                List<NumberChange> rest = [.. turns[..first], .. turns.Skip(first + size)];
                if (isRed(rest))
                    turns = rest;
                else
                    first += size;
            }
            if (turns.Count > MostTogether * size)
                break; // each remaining part contains a cause
        }
        return turns;
    }
}
