using System.Collections.Concurrent;

public static class ParallelGameRunner
{
    /// <param name="atOnce">Number of games in parallel. Each has its own thread, because a game can't change threads.</param>
    /// <exception cref="AggregateException">Thrown if any of the games has failed, after all games were played.</exception>
    public static void Play<T>(IEnumerable<T> all, int atOnce, Action<T> play)
    {
        using var next = all.GetEnumerator();
        var faults = new ConcurrentQueue<Exception>();
        var threads = Enumerable.Range(0, atOnce).Select(_ => new Thread(PlayOn)).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
        if (!faults.IsEmpty)
            throw new AggregateException(faults);

        void PlayOn()
        {
            while (Take() is [var one])
            {
                try
                {
                    play(one);
                }
                catch (Exception fault)
                {
                    faults.Enqueue(fault); // an unhandled exception would end the program
                }
            }
        }

        T[] Take()
        {
            lock (next)
                return next.MoveNext() ? [next.Current] : [];
        }
    }
}
