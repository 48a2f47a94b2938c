namespace Engine;

/// <summary>
/// Decodes a sound bit by bit, from any place, and leaves no garbage: the package for it left 440 KB a second while music played,
/// and opened the file anew for each round of a tune. It reads Ogg Vorbis files of one or two sides, as encoders write them; all
/// others count as damaged.
/// </summary>
public sealed class VorbisReader
{
    /// <summary>What one side of the sound needs while it is decoded.</summary>
    sealed class Side(int corners, int tones)
    {
        public readonly int[] Heights = new int[corners];
        public float[] Wave = new float[tones], LastWave = new float[tones];
        public bool IsSilent;
    }

    readonly OggFile file;
    readonly Packet packet = new();
    readonly VorbisSetup setup;
    readonly (int, ReadOnlyMemory<byte>) begin;
    readonly Side[] sides;
    readonly float[] tones;
    readonly short[] samples;

    /// <summary>None before the first one.</summary>
    Block? last;

    /// <summary>Samples of one side: where the next block begins to be heard, and what will be read next.</summary>
    int at, next;

    public VorbisReader(byte[] file)
    {
        Length = OggFile.LengthOf(file);
        this.file = new(file);
        setup = new(this.file, packet);
        begin = this.file.Place;
        var longest = setup.LongBlock.Tones;
        sides = [.. Enumerable.Range(0, Sides).Select(_ => new Side(setup.MostCorners, longest))];
        tones = new float[Sides * longest];
        samples = new short[Sides * longest];
    }

    public int Sides => setup.Sides;

    /// <summary>Samples a second.</summary>
    public int Rate => setup.Rate;

    /// <summary>Samples of one side.</summary>
    public int Length { get; }

    /// <summary>The next piece will begin with this sample.</summary>
    public void GoTo(int sample)
    {
        (file.Place, last, at, next) = (begin, null, 0, sample);
        // The block before this sample is decoded, too: it fades into the next one.
        while (at + 2 * setup.LongBlock.Tones <= sample && file.Read(packet))
            Pass(setup.ReadKind(packet).Block);
    }

    /// <summary>The next few milliseconds, the samples of two sides in turn; nothing at the end.</summary>
    public ReadOnlySpan<short> Read()
    {
        while (next < Length && file.Read(packet))
        {
            var begin = at;
            var (block, mode) = setup.ReadKind(packet);
            Decode(block, mode);
            Pass(block);
            if (at <= next)
                continue;
            var piece = samples.AsSpan((next - begin) * Sides, (Math.Min(at, Length) - next) * Sides);
            next = at;
            return piece;
        }
        return [];
    }

    void Pass(Block block)
    {
        at += last?.Until(block) ?? 0;
        last = block;
    }

    void Decode(Block block, VorbisMode mode)
    {
        ReadTones(mode, block.Tones);
        for (var i = 0; i < Sides; i++)
        {
            var side = sides[i];
            if (side.IsSilent)
                side.Wave.AsSpan().Clear();
            else
                mode.Outline.Shape(side.Heights, side.Wave.AsSpan(0, block.Tones));
            block.Sound(side.Wave);
            last?.FadeInto(block, side.LastWave, side.Wave, samples.AsSpan(i), Sides);
            (side.Wave, side.LastWave) = (side.LastWave, side.Wave);
        }
    }

    void ReadTones(VorbisMode mode, int count)
    {
        foreach (var side in sides)
            side.IsSilent = !mode.Outline.Read(packet, side.Heights);
        if (Array.TrueForAll(sides, static side => side.IsSilent))
            return;
        mode.Tones.Read(packet, tones.AsSpan(0, Sides * count));
        for (var i = 0; i < count; i++)
        {
            for (var side = 0; side < Sides; side++)
                sides[side].Wave[i] = tones[i * Sides + side];
            if (mode.IsJoined)
                Part(ref sides[0].Wave[i], ref sides[1].Wave[i]);
        }
    }

    /// <summary>The stronger side was written, and how far the other one is below it: that tells which one it is.</summary>
    static void Part(ref float one, ref float other)
    {
        var (strong, difference) = (one, one > 0 ? other : -other);
        (one, other) = other > 0 ? (strong, strong - difference) : (strong + difference, strong);
    }
}
