using Server;

public sealed class ThreadSafeRandomTests
{
    [Fact]
    public void ThreadSafeRandom_ReturnsSameNumbersAsSystemRandom() =>
        Assert.Equal(Draw(new Random(7)), Draw(new ThreadSafeRandom(7)));

    /// <summary>Without a lock, simultaneous calls can return the same numbers and damage the generator permanently.</summary>
    [Fact]
    public void CallsFromSeveralThreads_ReturnDifferentNumbers()
    {
        const int threads = 4, count = 500_000;
        var (random, expected) = (new ThreadSafeRandom(7), new Random(7));
        var drawn = new int[threads * count];
        using var start = new Barrier(threads);
        var all = Enumerable.Range(0, threads).Select(number => new Thread(() =>
        {
            start.SignalAndWait();
            for (var i = 0; i < count; i++)
                drawn[(number * count) + i] = random.Next();
        })).ToList();
        all.ForEach(static thread => thread.Start());
        all.ForEach(static thread => thread.Join());
        Assert.True(Enumerable.Range(0, drawn.Length).Select(_ => expected.Next()).Order().SequenceEqual(drawn.Order()));
    }

    static object[] Draw(Random random)
    {
        var (bytes, span, shuffled) = (new byte[9], new byte[9], Enumerable.Range(0, 20).ToArray());
        random.NextBytes(bytes);
        random.NextBytes(span.AsSpan());
        random.Shuffle(shuffled);
        return
        [
            random.Next(), random.Next(100), random.Next(-5, 5), random.Next(int.MinValue, int.MaxValue), random.NextInt64(),
            random.NextInt64(1L << 40), random.NextInt64(-5, 1L << 40), random.NextSingle(), random.NextDouble(), bytes, span,
            shuffled, random.GetItems(shuffled, 9), random.GetItems(shuffled[..16], 9), random.Next(),
        ];
    }
}
