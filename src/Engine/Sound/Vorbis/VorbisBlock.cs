namespace Engine;

/// <summary>One of the two block sizes of a Vorbis sound. The blocks of a sound overlap and fade into one another.</summary>
sealed class VorbisBlock(int frequencyCount)
{
    /// <summary>Half the length of a fade between two blocks of this size, in samples.</summary>
    readonly int halfFade = frequencyCount / 2;

    /// <summary>The volumes of the old and new block in the second half of a fade. In the first half, they are swapped.</summary>
    readonly (float Last, float Next)[] fade = [.. Enumerable.Range(0, frequencyCount / 2).Select(i =>
    {
        var way = MathF.Sin(MathF.PI * (i + (frequencyCount + 1) / 2f) / (2 * frequencyCount));
        var (next, last) = MathF.SinCos(MathF.PI / 2 * way * way);
        return (last, next);
    })];

    readonly CosineTransform transform = new(frequencyCount);

    public int FrequencyCount => frequencyCount;

    /// <summary>Returns the number of samples from the middle of this block to the middle of the next one.</summary>
    public int CountSamplesUntil(VorbisBlock next) => halfFade + next.halfFade;

    /// <summary>Converts the frequencies of a block to samples, in place.</summary>
    public void ToSamples(Span<float> wave) => transform.Transform(wave[..frequencyCount]);

    /// <summary>
    /// Writes the samples from the middle of this block to the middle of the next one. Each wave contains only half of the
    /// samples in its block, because the other half is a mirror image.
    /// </summary>
    /// <param name="step">Distance between two samples of the same channel.</param>
    public void FadeInto(VorbisBlock next, ReadOnlySpan<float> wave, ReadOnlySpan<float> nextWave, Span<short> samples, int step)
    {
        nextWave = nextWave[..next.FrequencyCount];
        var fade = halfFade < next.halfFade ? this.fade : next.fade;
        for (var i = 0; i < fade.Length; i++)
        {
            var (one, other, share) = (-wave[i], nextWave[^(i + 1)], fade[i]);
            samples[(halfFade - 1 - i) * step] = ToSample(one * share.Next + other * share.Last);
            samples[(halfFade + i) * step] = ToSample(one * share.Last - other * share.Next);
        }
        for (var i = fade.Length; i < halfFade; i++)
            samples[(halfFade - 1 - i) * step] = ToSample(-wave[i]);
        for (var i = fade.Length; i < next.halfFade; i++)
            samples[(halfFade + i) * step] = ToSample(-nextWave[^(i + 1)]);
    }

    static short ToSample(float height) =>
        (short)Math.Clamp(MathF.Round(height * short.MaxValue), short.MinValue, short.MaxValue);
}
