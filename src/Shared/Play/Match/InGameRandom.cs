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
}
