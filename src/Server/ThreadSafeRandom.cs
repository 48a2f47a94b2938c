namespace Server;

/// <summary>Thread-safe random numbers with a seed. They are the same as those of <see cref="Random"/> with this seed.</summary>
sealed class ThreadSafeRandom(int seed) : Random
{
    readonly Lock gate = new();
    readonly Random source = new(seed);

    public override int Next()
    {
        lock (gate)
            return source.Next();
    }

    public override int Next(int maxValue)
    {
        lock (gate)
            return source.Next(maxValue);
    }

    public override int Next(int minValue, int maxValue)
    {
        lock (gate)
            return source.Next(minValue, maxValue);
    }

    public override long NextInt64()
    {
        lock (gate)
            return source.NextInt64();
    }

    public override long NextInt64(long maxValue)
    {
        lock (gate)
            return source.NextInt64(maxValue);
    }

    public override long NextInt64(long minValue, long maxValue)
    {
        lock (gate)
            return source.NextInt64(minValue, maxValue);
    }

    public override float NextSingle()
    {
        lock (gate)
            return source.NextSingle();
    }

    public override double NextDouble()
    {
        lock (gate)
            return source.NextDouble();
    }

    public override void NextBytes(byte[] buffer)
    {
        lock (gate)
            source.NextBytes(buffer);
    }

    public override void NextBytes(Span<byte> buffer)
    {
        lock (gate)
            source.NextBytes(buffer);
    }
}
