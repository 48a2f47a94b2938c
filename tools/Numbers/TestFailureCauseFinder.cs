using System.Collections.Concurrent;

/// <summary>Finds numbers whose change breaks tests, by changing many at once and then narrowing down the cause.</summary>
/// <param name="isUp">Whether the first round of tests increases all numbers instead of decreasing them.</param>
/// <param name="reported">Changes that were already reported. They are left out because they would hide other problems.</param>
sealed class TestFailureCauseFinder(
    DataTableSandbox sandbox, IReadOnlyList<TableColumn> columns, bool isUp,
    ConcurrentDictionary<ColumnValueScaling, bool> reported)
{
    /// <summary>Maximum number of table columns to name as the cause of a failing test. A longer list wouldn't help.</summary>
    const int MaxCauses = 4;

    public void Run()
    {
        foreach (var change in columns.Select(column => new ColumnValueScaling(column, isUp)))
        {
            if (sandbox.Build(change) is [var problem, ..])
                Tell([change], problem);
        }
        // Change all columns at once and run the tests. Two changes can hide each other, for example if prices and income both
        // rise. So the later rounds increase some columns and decrease the others. One binary digit of the column's index decides
        // which, so that any two columns change in opposite directions at least once.
        for (var round = 0; round == 0 || columns.Count > 1 << (round - 1); round++)
        {
            var changes = columns.Select((column, i) =>
                new ColumnValueScaling(column, isUp ^ (round > 0 && (i >> (round - 1)) % 2 == 1)));
            Try(AddValid([], [.. changes.Where(change => !reported.ContainsKey(change))]));
        }
    }

    void Try(List<ColumnValueScaling> changes)
    {
        sandbox.Build(changes);
        var failures = sandbox.Test();
        while (failures.Count > 0)
        {
            var causes = Reduce(changes, some => sandbox.Build(some).Length == 0 && sandbox.Test(failures[0]).Count > 0);
            if (causes.Count is 0 or > MaxCauses)
            {
                Console.WriteLine(
                    $"{(causes.Count == 0 ? "No change" : "Changes")} broke {failures[0].Method}: {failures[0].Message}");
                failures.RemoveAll(failure => failure.Method == failures[0].Method);
                continue;
            }
            sandbox.Build(causes);
            foreach (var failure in sandbox.Test(failures))
                Tell(causes, $"{failure.Method} fails: {failure.Message}");
            changes = [.. changes.Except(causes)];
            sandbox.Build(changes);
            failures = sandbox.Test(failures);
        }
    }

    void Tell(List<ColumnValueScaling> causes, string words)
    {
        Console.WriteLine($"{string.Join(", ", causes)}: {words}");
        causes.ForEach(cause => reported[cause] = true);
    }

    /// <summary>Returns the first list of changes, plus those changes of the second list that don't cause build errors.</summary>
    List<ColumnValueScaling> AddValid(List<ColumnValueScaling> sound, List<ColumnValueScaling> more)
    {
        if (more.Count == 0 || sandbox.Build([.. sound, .. more]).Length == 0)
            return [.. sound, .. more];
        var half = more.Count / 2;
        return half == 0 ? sound : AddValid(AddValid(sound, more[..half]), more[half..]);
    }

    /// <summary>
    /// Finds the table changes that make a test fail. Changes are removed from the list if the test still fails without them. If
    /// there are more than <see cref="MaxCauses"/> causes, the search ends early, and the result can contain harmless changes.
    /// </summary>
    static List<ColumnValueScaling> Reduce(List<ColumnValueScaling> changes, Predicate<List<ColumnValueScaling>> isFailing)
    {
        for (var size = (changes.Count + 1) / 2; size > 0; size = size == 1 ? 0 : (size + 1) / 2)
        {
            for (var first = 0; first < changes.Count;)
            {
                List<ColumnValueScaling> rest = [.. changes[..first], .. changes.Skip(first + size)];
                if (isFailing(rest))
                    changes = rest;
                else
                    first += size;
            }
            if (changes.Count > MaxCauses * size)
                break; // more than MaxCauses groups remain, and each contains a cause
        }
        return changes;
    }
}
