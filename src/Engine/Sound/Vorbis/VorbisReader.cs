namespace Engine;

/// <summary>
/// Decodes Ogg Vorbis files with one or two channels, from any position. It allocates no memory while it plays, whereas the
/// previous NuGet package allocated 440 KB per second of music.
/// </summary>
public sealed class VorbisReader
{
    sealed class Channel(int pointCount, int length)
    {
        public readonly int[] Heights = new int[pointCount];
        public float[] Wave = new float[length], LastWave = new float[length];
        public bool IsSilent;
    }

    readonly OggFile file;
    readonly OggPacket packet = new();
    readonly VorbisHeaders setup;
    readonly (int, ReadOnlyMemory<byte>) begin;
    readonly Channel[] channels;
    readonly float[] coefficients;
    readonly short[] samples;
    VorbisBlock? last;

    /// <summary>Position of the next samples to decode, in samples per channel. This is the middle of the last block.</summary>
    int blockStart;
    /// <summary>Position of the next sample to return, in samples per channel.</summary>
    int nextSample;

    public VorbisReader(byte[] file)
    {
        Length = OggFile.GetSampleCount(file);
        this.file = new(file);
        setup = new(this.file, packet);
        begin = this.file.Position;
        var longest = setup.LongBlock.FrequencyCount;
        channels = [.. Enumerable.Range(0, Channels).Select(_ => new Channel(setup.MaxPointCount, longest))];
        coefficients = new float[Channels * longest];
        samples = new short[Channels * longest];
    }

    public int Channels => setup.Channels;

    public int Rate => setup.Rate;

    /// <summary>Number of samples per channel.</summary>
    public int Length { get; }

    /// <summary>Moves to a sample, with which the next call of <see cref="Read"/> starts.</summary>
    public void GoTo(int sample)
    {
        (file.Position, last, blockStart, nextSample) = (begin, null, 0, sample);
        // The block before this sample is decoded as well, because it fades into the next one.
        while (blockStart + 2 * setup.LongBlock.FrequencyCount <= sample && file.Read(packet))
            Advance(setup.ReadKind(packet).Block);
    }

    /// <summary>Returns the next few milliseconds, or an empty span at the end. In stereo, the channels alternate.</summary>
    public ReadOnlySpan<short> Read()
    {
        while (nextSample < Length && file.Read(packet))
        {
            var begin = blockStart;
            var (block, mode) = setup.ReadKind(packet);
            Decode(block, mode);
            Advance(block);
            if (blockStart <= nextSample)
                continue;
            var piece = samples.AsSpan((nextSample - begin) * Channels, (Math.Min(blockStart, Length) - nextSample) * Channels);
            nextSample = blockStart;
            return piece;
        }
        return [];
    }

    void Advance(VorbisBlock block)
    {
        blockStart += last?.CountSamplesUntil(block) ?? 0;
        last = block;
    }

    void Decode(VorbisBlock block, VorbisMode mode)
    {
        ReadCoefficients(mode, block.FrequencyCount);
        for (var i = 0; i < Channels; i++)
        {
            var channel = channels[i];
            if (channel.IsSilent)
                channel.Wave.AsSpan().Clear();
            else
                mode.Floor.ApplyTo(channel.Heights, channel.Wave.AsSpan(0, block.FrequencyCount));
            block.ToSamples(channel.Wave);
            last?.FadeInto(block, channel.LastWave, channel.Wave, samples.AsSpan(i), Channels);
            (channel.Wave, channel.LastWave) = (channel.LastWave, channel.Wave);
        }
    }

    void ReadCoefficients(VorbisMode mode, int count)
    {
        foreach (var channel in channels)
            channel.IsSilent = !mode.Floor.Read(packet, channel.Heights);
        if (Array.TrueForAll(channels, static channel => channel.IsSilent))
            return;
        mode.Residue.Read(packet, coefficients.AsSpan(0, Channels * count));
        for (var i = 0; i < count; i++)
        {
            for (var channel = 0; channel < Channels; channel++)
                channels[channel].Wave[i] = coefficients[i * Channels + channel];
            if (mode.IsJoined)
                SeparateStereo(ref channels[0].Wave[i], ref channels[1].Wave[i]);
        }
    }

    /// <summary>
    /// Calculates both channels of a stereo sound. The file contains the louder channel and the difference between both channels,
    /// which is positive if the first channel is the louder one.
    /// </summary>
    static void SeparateStereo(ref float one, ref float other)
    {
        var (strong, difference) = (one, one > 0 ? other : -other);
        (one, other) = other > 0 ? (strong, strong - difference) : (strong + difference, strong);
    }
}
