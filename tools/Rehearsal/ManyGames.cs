/// <summary>Plays many games, some at the same time.</summary>
public static class ManyGames
{
    /// <param name="atOnce">Each of these has a thread to itself: a game belongs to one.</param>
    public static void Play<T>(IEnumerable<T> all, int atOnce, Action<T> play)
    {
        using var next = all.GetEnumerator();
        var threads = Enumerable.Range(0, atOnce).Select(_ => new Thread(PlayOn)).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());

        void PlayOn()
        {
            while (Take() is [var one])
                play(one);
        }

        T[] Take()
        {
            lock (next)
                return next.MoveNext() ? [next.Current] : [];
        }
    }
}
