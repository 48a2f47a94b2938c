using System.Collections.Concurrent;

/// <summary>Plays many games, some at the same time.</summary>
public static class ManyGames
{
    /// <param name="atOnce">Each of these has a thread to itself: a game belongs to one.</param>
    /// <exception cref="AggregateException">Some of them broke off. The others were played all the same.</exception>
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
                    faults.Enqueue(fault); // on a thread of its own it would end the program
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
