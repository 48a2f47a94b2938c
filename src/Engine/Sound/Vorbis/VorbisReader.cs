namespace Engine;

/// <summary>
/// Decodes Ogg Vorbis files with one or two channels, from any position. It allocates no memory while it plays. The NuGet package
/// that was used before allocated 440 KB per second of music, and opened the file again for each repetition. Files that don't
/// have the structure that encoders use are treated as damaged.
/// </summary>
public sealed class VorbisReader
{
    /// <summary>The decoding state of a channel.</summary>
    sealed class Channel(int corners, int tones)
    {
        public readonly int[] Heights = new int[corners];
        public float[] Wave = new float[tones], LastWave = new float[tones];
        public bool IsSilent;
    }

    readonly OggFile file;
    readonly Packet packet = new();
    readonly VorbisSetup setup;
    readonly (int, ReadOnlyMemory<byte>) begin;
    readonly Channel[] sides;
    readonly float[] tones;
    readonly short[] samples;

    /// <summary>The previous block, or null at the beginning.</summary>
    Block? last;

    /// <summary>Positions in samples per channel: the start of the next block, and the next sample to return.</summary>
    int at, next;

    public VorbisReader(byte[] file)
    {
        Length = OggFile.LengthOf(file);
        this.file = new(file);
        setup = new(this.file, packet);
        begin = this.file.Place;
        var longest = setup.LongBlock.FrequencyCount;
        sides = [.. Enumerable.Range(0, Channels).Select(_ => new Channel(setup.MostCorners, longest))];
        tones = new float[Channels * longest];
        samples = new short[Channels * longest];
    }

    public int Channels => setup.Channels;

    /// <summary>Number of samples per second.</summary>
    public int Rate => setup.Rate;

    /// <summary>Number of samples per channel.</summary>
    public int Length { get; }

    /// <summary>Moves to a sample, with which the next call of <see cref="Read"/> starts.</summary>
    public void GoTo(int sample)
    {
        (file.Place, last, at, next) = (begin, null, 0, sample);
        // The block before this sample is decoded as well, because it fades into the next one.
        while (at + 2 * setup.LongBlock.FrequencyCount <= sample && file.Read(packet))
            Pass(setup.ReadKind(packet).Block);
    }

    /// <summary>
    /// Returns the next few milliseconds of sound, or an empty span at the end. In stereo, the
    /// samples of both channels alternate.
    /// </summary>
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
            var piece = samples.AsSpan((next - begin) * Channels, (Math.Min(at, Length) - next) * Channels);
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
        ReadTones(mode, block.FrequencyCount);
        for (var i = 0; i < Channels; i++)
        {
            var side = sides[i];
            if (side.IsSilent)
                side.Wave.AsSpan().Clear();
            else
                mode.Outline.Shape(side.Heights, side.Wave.AsSpan(0, block.FrequencyCount));
            block.ToSamples(side.Wave);
            last?.FadeInto(block, side.LastWave, side.Wave, samples.AsSpan(i), Channels);
            (side.Wave, side.LastWave) = (side.LastWave, side.Wave);
        }
    }

    void ReadTones(VorbisMode mode, int count)
    {
        foreach (var side in sides)
            side.IsSilent = !mode.Outline.Read(packet, side.Heights);
        if (Array.TrueForAll(sides, static side => side.IsSilent))
            return;
        mode.Tones.Read(packet, tones.AsSpan(0, Channels * count));
        for (var i = 0; i < count; i++)
        {
            for (var side = 0; side < Channels; side++)
                sides[side].Wave[i] = tones[i * Channels + side];
            if (mode.IsJoined)
                Part(ref sides[0].Wave[i], ref sides[1].Wave[i]);
        }
    }

    /// <summary>
    /// Separates the two channels of a stereo sound. The file contains the value of the stronger channel and its difference from
    /// the other. The sign of the difference shows which channel is the stronger one.
    /// </summary>
    static void Part(ref float one, ref float other)
    {
        var (strong, difference) = (one, one > 0 ? other : -other);
        (one, other) = other > 0 ? (strong, strong - difference) : (strong + difference, strong);
    }
}
