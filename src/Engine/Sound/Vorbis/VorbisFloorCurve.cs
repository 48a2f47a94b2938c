namespace Engine;

/// <summary>A Vorbis floor curve: a line through several points that gives the volume of each frequency in a block.</summary>
sealed class VorbisFloorCurve
{
    const int LineKind = 1, Levels = 256;

    /// <summary>Difference between neighbouring volume levels in decibels.</summary>
    const float Step = 140f / Levels;

    static readonly float[] loudness =
        [.. Enumerable.Range(1, Levels).Select(static level => MathF.Pow(10, (level - Levels) * Step / 20))];

    /// <summary>A group of points in the curve. There can be several codebooks for the heights of the points.</summary>
    /// <param name="Corners">Number of points in the group.</param>
    /// <param name="ChoiceBits">Number of bits per point that select its codebook.</param>
    /// <param name="Choice">Decodes these bits for all points at once. Null if there is only one codebook.</param>
    /// <param name="Heights">The codebooks for the heights. Null for points that are on a line with their neighbours.</param>
    readonly record struct Group(int Corners, int ChoiceBits, VorbisCodebook? Choice, VorbisCodebook?[] Heights);

    readonly Group[] groups;
    readonly int scale;

    /// <summary>Frequencies of the points. The first two are the ends of the curve, and the others add more detail.</summary>
    readonly int[] frequencies;

    /// <summary>For each point, its nearest neighbours to the left and right among the points before it in the list.</summary>
    readonly (int Left, int Right)[] neighbours;

    /// <summary>Indices of the points, sorted by frequency.</summary>
    readonly int[] order;

    public VorbisFloorCurve(OggPacket setup, VorbisCodebook[] books)
    {
        if (setup.Read(16) != LineKind)
            throw new InvalidDataException("only floors of type 1 are supported");
        var kindOf = new int[setup.Read(5)];
        for (var i = 0; i < kindOf.Length; i++)
            kindOf[i] = setup.Read(4);
        var kinds = new Group[kindOf.Length == 0 ? 0 : kindOf.Max() + 1];
        for (var i = 0; i < kinds.Length; i++)
            kinds[i] = ReadGroup(setup, books, [null, .. books]);
        groups = Array.ConvertAll(kindOf, kind => kinds[kind]);

        scale = setup.Read(2) + 1;
        var bits = setup.Read(4);
        frequencies = new int[2 + groups.Sum(static group => group.Corners)];
        frequencies[1] = 1 << bits;
        for (var i = 2; i < frequencies.Length; i++)
            frequencies[i] = setup.Read(bits);
        order = [.. Enumerable.Range(0, frequencies.Length).OrderBy(point => frequencies[point])];
        if (frequencies.Distinct().Count() < frequencies.Length)
            throw new InvalidDataException("a floor curve has two points at the same frequency");
        neighbours = [.. frequencies.Select((_, point) => point < 2 ? default : NeighboursOf(point))];
    }

    public int PointCount => frequencies.Length;

    /// <summary>Reads the curve of a block. Returns false if the block is silent or incomplete.</summary>
    /// <param name="heights">
    /// The volume level of each point. If a point can be skipped, because it is on the straight line between its neighbours, the
    /// level is stored as its bitwise complement, which is negative.
    /// </param>
    public bool Read(OggPacket packet, Span<int> heights)
    {
        if (!packet.ReadFlag())
            return false;
        var highest = (Levels + scale - 1) / scale - 1;
        heights[0] = packet.ReadUpTo(highest);
        heights[1] = packet.ReadUpTo(highest);
        var point = 2;
        foreach (var group in groups)
        {
            var choice = group.Choice?.Read(packet) ?? 0;
            for (var i = 0; i < group.Corners; i++, choice >>= group.ChoiceBits)
                heights[point++] = group.Heights[choice & (1 << group.ChoiceBits) - 1]?.Read(packet) ?? 0;
        }
        if (packet.IsOver)
            return false;
        for (point = 2; point < frequencies.Length; point++)
            Raise(heights, point, highest + 1);
        return true;
    }

    /// <summary>Multiplies each frequency by its volume in the curve.</summary>
    public void ApplyTo(ReadOnlySpan<int> heights, Span<float> coefficients)
    {
        var (from, left) = (0, heights[0]);
        foreach (var point in order.AsSpan(1))
        {
            if (heights[point] < 0)
                continue;
            var (to, right) = (frequencies[point], heights[point]);
            for (var i = from; i < Math.Min(to, coefficients.Length); i++)
                coefficients[i] *= LoudnessAt(Between(from, scale * left, to, scale * right, i));
            (from, left) = (to, right);
        }
        for (var i = from; i < coefficients.Length; i++)
            coefficients[i] *= LoudnessAt(scale * left);
    }

    static Group ReadGroup(OggPacket setup, VorbisCodebook[] books, VorbisCodebook?[] booksAndNone)
    {
        var (corners, choiceBits) = (setup.Read(3) + 1, setup.Read(2));
        var choice = choiceBits > 0 ? setup.Pick(books, bits: 8) : null;
        var heights = new VorbisCodebook?[1 << choiceBits];
        for (var i = 0; i < heights.Length; i++)
            heights[i] = setup.Pick(booksAndNone, bits: 8);
        return new(corners, choiceBits, choice, heights);
    }

    (int Left, int Right) NeighboursOf(int point)
    {
        var earlier = Enumerable.Range(0, point).ToLookup(other => frequencies[other] < frequencies[point]);
        return (earlier[true].MaxBy(other => frequencies[other]), earlier[false].MinBy(other => frequencies[other]));
    }

    /// <summary>
    /// Converts the stored value of a point to its volume level. The value is the distance from the straight line between the
    /// neighbouring points. Odd values are below the line and even values above it. When one side has no more room, all higher
    /// values are on the other side.
    /// </summary>
    void Raise(Span<int> heights, int point, int levels)
    {
        var (left, right) = neighbours[point];
        var line = Between(
            frequencies[left], HeightOf(heights[left]), frequencies[right], HeightOf(heights[right]), frequencies[point]);
        var distance = heights[point];
        if (distance == 0)
        {
            heights[point] = ~line;
            return;
        }
        heights[left] = HeightOf(heights[left]);
        heights[right] = HeightOf(heights[right]);
        var (below, above) = (line, levels - line);
        heights[point] = Math.Clamp(
            distance >= 2 * Math.Min(below, above) ? (above > below ? distance : levels - 1 - distance)
            : distance % 2 == 0 ? line + distance / 2
            : line - (distance + 1) / 2, 0, levels - 1);
    }

    static int HeightOf(int height) => height < 0 ? ~height : height;

    static int Between(int from, int left, int to, int right, int place) =>
        left + (right - left) * (place - from) / (to - from);

    static float LoudnessAt(int level) => loudness[Math.Min(level, Levels - 1)];
}
