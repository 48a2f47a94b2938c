namespace Engine;

/// <summary>A Vorbis codebook, which decodes Huffman codes to numbers and, usually, to vectors.</summary>
sealed class VorbisCodebook
{
    const int Signature = 0x564342, MaxCodeLength = 32, MaxSamples = 1 << 22;

    /// <summary>
    /// The Huffman tree. Each node has two elements, for the bits 0 and 1. An element is the index of the next node or, if it is
    /// negative, the bitwise complement of the decoded number.
    /// </summary>
    readonly int[] nodes;

    /// <summary>The vectors for all numbers, one after another. Empty if the codebook has no vectors.</summary>
    readonly float[] samples = [];

    public VorbisCodebook(OggPacket setup)
    {
        if (setup.Read(24) != Signature)
            throw new InvalidDataException("a codebook is missing");
        Dimensions = setup.Read(16);
        var count = setup.Read(24);
        if ((long)count * Dimensions > MaxSamples)
            throw new InvalidDataException("a codebook is too large");
        nodes = BuildTree(ReadLengths(setup, count));
        var kind = setup.Read(4);
        if (kind > 0 && Dimensions > 0)
            samples = ReadVector(setup, count, isGrid: kind == 1);
    }

    public int Dimensions { get; }

    /// <summary>Decodes the next number. Returns -1 at the end of the packet.</summary>
    public int Read(OggPacket packet)
    {
        var node = 0;
        do
            node = nodes[2 * node + packet.ReadBit()];
        while (node > 0);
        return packet.IsOver ? -1 : ~node;
    }

    /// <summary>Decodes the next vector. Returns an empty span if the packet has ended or the codebook has no vectors.</summary>
    public ReadOnlySpan<float> ReadVector(OggPacket packet)
    {
        var value = Read(packet);
        return value < 0 || samples.Length == 0 ? [] : samples.AsSpan(value * Dimensions, Dimensions);
    }

    /// <summary>Reads the length of each number's code in bits. It is 0 for numbers that don't occur.</summary>
    static byte[] ReadLengths(OggPacket setup, int count)
    {
        var lengths = new byte[count];
        if (setup.ReadFlag())
        {
            var length = setup.Read(5) + 1;
            for (var value = 0; value < count && length <= MaxCodeLength; length++)
            {
                var equal = Math.Min(setup.ReadUpTo(count - value), count - value);
                lengths.AsSpan(value, equal).Fill((byte)length);
                value += equal;
            }
            return lengths;
        }
        var hasGaps = setup.ReadFlag();
        for (var value = 0; value < count; value++)
        {
            if (!hasGaps || setup.ReadFlag())
                lengths[value] = (byte)(setup.Read(5) + 1);
        }
        return lengths;
    }

    /// <summary>Builds the Huffman tree. Each number gets the first free place at the depth of its code length.</summary>
    static int[] BuildTree(byte[] lengths)
    {
        List<int> nodes = [0, 0];
        // At most one branch is free at each depth of the tree. This is the code that leads to it. At first, the root is free.
        Span<uint> free = stackalloc uint[MaxCodeLength + 1];
        Span<bool> isFree = stackalloc bool[MaxCodeLength + 1];
        isFree[0] = true;
        for (var value = 0; value < lengths.Length; value++)
        {
            int length = lengths[value];
            if (length == 0)
                continue;
            var depth = isFree[..(length + 1)].LastIndexOf(true);
            if (depth < 0)
                throw new InvalidDataException("a codebook has invalid code lengths");
            var code = free[depth];
            isFree[depth] = false;
            while (depth < length)
            {
                depth++;
                free[depth] = code | 1u << (MaxCodeLength - depth);
                isFree[depth] = true;
            }
            Add(nodes, value, code, length);
        }
        return [.. nodes];
    }

    static void Add(List<int> nodes, int value, uint code, int length)
    {
        var node = 0;
        for (; length > 1; length--, code <<= 1)
        {
            var branch = 2 * node + (int)(code >> 31);
            if (nodes[branch] == 0)
            {
                nodes[branch] = nodes.Count / 2;
                nodes.AddRange(0, 0);
            }
            node = nodes[branch];
        }
        nodes[2 * node + (int)(code >> 31)] = ~value;
    }

    /// <param name="isGrid">Whether the vectors are all combinations of a few values. If not, the file lists each vector.</param>
    float[] ReadVector(OggPacket setup, int count, bool isGrid)
    {
        var (lowest, step) = (ReadFloat(setup), ReadFloat(setup));
        var bits = setup.Read(4) + 1;
        var isSum = setup.ReadFlag();
        var steps = new int[isGrid ? StepsOfGrid(count) : count * Dimensions];
        for (var i = 0; i < steps.Length; i++)
            steps[i] = setup.Read(bits);

        var all = new float[count * Dimensions];
        for (var value = 0; value < count; value++)
        {
            var (last, rest) = (0f, value);
            for (var i = value * Dimensions; i < (value + 1) * Dimensions; i++)
            {
                all[i] = last + lowest + step * steps[isGrid ? rest % steps.Length : i];
                rest /= steps.Length;
                if (isSum)
                    last = all[i];
            }
        }
        return all;
    }

    /// <summary>
    /// Returns the number of values whose combinations are the vectors. For example, 9 vectors with 2 elements each are all
    /// combinations of 3 values.
    /// </summary>
    int StepsOfGrid(int count)
    {
        var steps = 1;
        while (Math.Pow(steps + 1, Dimensions) < count + 0.5)
            steps++;
        return steps;
    }

    static float ReadFloat(OggPacket setup)
    {
        var (digits, exponent, isNegative) = (setup.Read(21), setup.Read(10), setup.ReadFlag());
        return MathF.ScaleB(isNegative ? -digits : digits, exponent - 788);
    }
}
