using System.Collections.Concurrent;

/// <summary>Finds the numbers that turn tests red: all are turned together, and only parted when one does.</summary>
/// <param name="isUp">Where they go at first. Another search begins the other way.</param>
/// <param name="told">What is known to be wrong, by either: it would hide the rest.</param>
sealed class Search(Ground ground, IReadOnlyList<Column> columns, bool isUp, ConcurrentDictionary<Turn, bool> told)
{
    /// <summary>More together are no cause that helps anybody.</summary>
    const int MostTogether = 4;

    public void Run()
    {
        foreach (var turn in columns.Select(column => new Turn(column, isUp)))
        {
            if (ground.Build(turn) is [var problem, ..])
                Tell([turn], problem);
        }
        // Prices and purses that rise together hide each other. So in each further round half of the columns go the other way, by
        // a digit of their number: any two of them part at least once.
        for (var parting = 0; parting == 0 || columns.Count > 1 << (parting - 1); parting++)
        {
            var turns = columns.Select((column, i) => new Turn(column, isUp ^ (parting > 0 && (i >> (parting - 1)) % 2 == 1)));
            Try(AddWhatBuilds([], [.. turns.Where(turn => !told.ContainsKey(turn))]));
        }
    }

    void Try(List<Turn> turns)
    {
        ground.Build(turns);
        var reds = ground.Test();
        while (reds.Count > 0)
        {
            var causes = Reduce(turns, some => ground.Build(some).Length == 0 && ground.Test(reds[0]).Count > 0);
            if (causes.Count is 0 or > MostTogether)
            {
                Console.WriteLine($"{(causes.Count == 0 ? "Nothing" : "Much")} turned: {reds[0].Method} says {reds[0].Words}");
                reds.RemoveAll(red => red.Method == reds[0].Method);
                continue;
            }
            ground.Build(causes);
            foreach (var red in ground.Test(reds))
                Tell(causes, $"{red.Method} says {red.Words}");
            turns = [.. turns.Except(causes)];
            ground.Build(turns);
            reds = ground.Test(reds);
        }
    }

    void Tell(List<Turn> causes, string words)
    {
        Console.WriteLine($"{string.Join(", ", causes)}: {words}");
        causes.ForEach(cause => told[cause] = true);
    }

    /// <summary>Some numbers are right alone, and wrong beside others.</summary>
    List<Turn> AddWhatBuilds(List<Turn> sound, List<Turn> more)
    {
        if (more.Count == 0 || ground.Build([.. sound, .. more]).Length == 0)
            return [.. sound, .. more];
        var half = more.Count / 2;
        return half == 0 ? sound : AddWhatBuilds(AddWhatBuilds(sound, more[..half]), more[half..]);
    }

    /// <returns>Those without which it isn't red any more, or many, if it takes more of them than help anybody.</returns>
    static List<Turn> Reduce(List<Turn> turns, Predicate<List<Turn>> isRed)
    {
        for (var size = (turns.Count + 1) / 2; size > 0; size = size == 1 ? 0 : (size + 1) / 2)
        {
            for (var first = 0; first < turns.Count;)
            {
                List<Turn> rest = [.. turns[..first], .. turns.Skip(first + size)];
                if (isRed(rest))
                    turns = rest;
                else
                    first += size;
            }
            if (turns.Count > MostTogether * size)
                break; // each part that is left has a cause
        }
        return turns;
    }
}
