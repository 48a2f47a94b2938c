public static partial class Common
{
    /// <summary>Returns true with a probability in percent, which can have two decimal places.</summary>
    public static bool RandRatio(Random random, float ratio) => random.Next(10000) < ratio * 100;

    /// <summary>Returns a random index according to the weights in the list, or -1 if they are all 0.</summary>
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
