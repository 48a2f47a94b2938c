/// <summary>
/// A random number generator for matches. The same seed always produces the same numbers. The algorithm is WELL512 with 64-bit
/// words.
/// </summary>
public sealed class InGameRandom
{
    const int Words = 16;
    const ulong SeedStep = 100;
    const ulong Temper = 0xDA442D24;

    readonly ulong[] state = new ulong[Words];
    int index;

    public InGameRandom(ulong seed = 1) => InitRandom(seed);

    public void InitRandom(ulong seed)
    {
        index = 0;
        for (var i = 0; i < Words; i++)
        {
            state[i] = seed;
            seed = (seed * 2) + SeedStep;
        }
    }

    public ulong GetRandom()
    {
        var a = state[index];
        var c = state[(index + 13) % Words];
        var b = a ^ c ^ (a << 16) ^ (c << 15);
        c = state[(index + 9) % Words];
        c ^= c >> 11;
        a = b ^ c;
        state[index] = a;
        var d = a ^ ((a << 5) & Temper);
        index = (index + Words - 1) % Words;
        a = state[index];
        return state[index] = a ^ b ^ d ^ (a << 2) ^ (b << 18) ^ (c << 28);
    }

    /// <summary>Returns a random number from 0 to just below 1, in steps of 2^-23.</summary>
    public float GetRandomF()
    {
        const uint One = 0x3F800000; // the binary representation of 1.0f
        var mantissa = ((uint)GetRandom() * 16807) & 0x7FFFFF;
        return mantissa == 0 ? 0 : BitConverter.UInt32BitsToSingle((mantissa - 1) | One) - 1;
    }

    public float RandomRange(float min, float max) => ((max - min) * GetRandomF()) + min;

    /// <summary>Returns a random number from min to max - 1, or 0 if both are equal.</summary>
    public int RandomRange(int min, int max)
    {
        var draw = GetRandom();
        return min == max ? 0 : min + (int)(draw % (ulong)((long)max - min));
    }

    /// <summary>Returns true with a probability of <paramref name="rate"/> / <paramref name="maxRate"/>.</summary>
    public bool CheckRate(float rate, float maxRate) => CheckRate(rate, maxRate, out _);

    public bool CheckRate(float rate, float maxRate, out float dice)
    {
        dice = RandomRange(0, maxRate);
        return dice < rate;
    }

    /// <summary>
    /// Returns true with a probability of <paramref name="rate"/> / <paramref name="maxRate"/>. Unlike
    /// <see cref="CheckRate(float, float)"/>, this method also returns true if the random number equals the rate.
    /// </summary>
    public bool CheckRateMoreThan(float rate, float maxRate) => CheckRateMoreThan(rate, maxRate, out _);

    public bool CheckRateMoreThan(float rate, float maxRate, out float dice)
    {
        dice = RandomRange(0, maxRate);
        return rate >= dice;
    }

    /// <summary>Selects one of several outcomes at random. Call this for each outcome in turn, until it returns true.</summary>
    /// <param name="dice">A random number. Pass the same number in all calls.</param>
    /// <param name="groupProb">A variable for the sum of the probabilities. Set it to 0 before the first call.</param>
    public static bool CheckRateGroup(float rate, float dice, ref float groupProb)
    {
        groupProb += rate;
        return dice < groupProb;
    }
}
