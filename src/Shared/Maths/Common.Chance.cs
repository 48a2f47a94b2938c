public static partial class Common
{
    /// <summary>Returns a random number from <paramref name="min"/> to <paramref name="max"/>, both inclusive.</summary>
    public static float Rand(Random random, float min, float max) =>
        min + (max - min) * (random.Next(0x1000000) / (float)0xFFFFFF);

    /// <summary>Returns a random number from <paramref name="min"/> to <paramref name="max"/> - 1, but at least min.</summary>
    public static int Rand(Random random, int min, int max) => max <= min ? min : random.Next(min, max);

    /// <summary>Returns a random number from min (inclusive) to max (exclusive) that isn't in the list.</summary>
    public static int GetRandomNotRepetition(Random random, int min, int max, IReadOnlyList<int> checkerRepetition)
    {
        var free = Enumerable.Range(min, max - min).Except(checkerRepetition).ToArray();
        return free.Length > 0 ? free[random.Next(free.Length)]
            : throw new ArgumentException($"Every value from {min} to below {max} is taken.", nameof(checkerRepetition));
    }

    /// <summary>Returns true with the given probability, in percent with up to two decimal places.</summary>
    public static bool RandRatio(Random random, float ratio) => random.Next(10000) < ratio * 100;

    /// <summary>Returns a random index, weighted by the values in the list, or -1 if none of them is positive.</summary>
    public static int GetRandList(Random random, ReadOnlySpan<int> list)
    {
        var sum = 0;
        foreach (var weight in list)
            sum += Math.Max(0, weight);
        if (sum == 0)
            return -1;
        var draw = random.Next(sum);
        var index = 0;
        while ((draw -= Math.Max(0, list[index])) >= 0)
            index++;
        return index;
    }

    public static int GetRandList(Random random, ReadOnlySpan<float> list)
    {
        var sum = 0.0;
        foreach (var weight in list)
            sum += weight;
        var draw = random.NextDouble() * sum;
        for (var index = 0; index < list.Length; index++)
        {
            draw -= list[index];
            if (draw < 0)
                return index;
        }
        return -1;
    }
}
