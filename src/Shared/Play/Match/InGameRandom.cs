/// <summary>
/// The generator that every chance of a match is drawn from, so that a match can be played again from its seed.
/// It is WELL512 with words of 64 bits; players of one match each have a sequence of their own.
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

    /// <returns>From 0 to just below 1, in steps of 2^-23.</returns>
    public float GetRandomF()
    {
        const uint One = 0x3F800000; // the bits of 1.0f
        var mantissa = ((uint)GetRandom() * 16807) & 0x7FFFFF;
        return mantissa == 0 ? 0 : BitConverter.UInt32BitsToSingle((mantissa - 1) | One) - 1;
    }

    public float RandomRange(float min, float max) => ((max - min) * GetRandomF()) + min;

    /// <returns>From <paramref name="min"/> to one below <paramref name="max"/>; 0 when both are equal.</returns>
    public int RandomRange(int min, int max)
    {
        var draw = GetRandom();
        return min == max ? 0 : min + (int)(draw % (ulong)((long)max - min));
    }

    /// <summary>Draws whether something happens that has a chance of rate in maxRate.</summary>
    public bool CheckRate(float rate, float maxRate) => CheckRate(rate, maxRate, out _);

    /// <param name="dice">What was drawn.</param>
    public bool CheckRate(float rate, float maxRate, out float dice)
    {
        dice = RandomRange(0, maxRate);
        return dice < rate;
    }

    /// <summary>As <see cref="CheckRate(float, float)"/>, but a draw that equals the rate counts too.</summary>
    public bool CheckRateMoreThan(float rate, float maxRate) => CheckRateMoreThan(rate, maxRate, out _);

    /// <param name="dice">What was drawn.</param>
    public bool CheckRateMoreThan(float rate, float maxRate, out float dice)
    {
        dice = RandomRange(0, maxRate);
        return rate >= dice;
    }

    /// <summary>Whether one draw falls to this outcome, when the outcomes are asked one after the other.</summary>
    /// <param name="dice">The draw, the same for all.</param>
    /// <param name="groupProb">The chances so far: 0 at the first.</param>
    public static bool CheckRateGroup(float rate, float dice, ref float groupProb)
    {
        groupProb += rate;
        return dice < groupProb;
    }
}
