namespace Engine;

/// <summary>A short or a long moment of a sound. Each fades into the next one.</summary>
sealed class Block(int tones)
{
    /// <summary>Samples before and after the middle of a fade, when both blocks are as long as this one.</summary>
    readonly int reach = tones / 2;

    /// <summary>The shares of both blocks, from the middle of a fade to its end.</summary>
    readonly (float Last, float Next)[] fade = [.. Enumerable.Range(0, tones / 2).Select(i =>
    {
        var way = MathF.Sin(MathF.PI * (i + (tones + 1) / 2f) / (2 * tones));
        var (next, last) = MathF.SinCos(MathF.PI / 2 * way * way);
        return (last, next);
    })];

    readonly CosineTransform transform = new(tones);

    public int Tones => tones;

    /// <summary>Samples from the middle of this block to that of the next one.</summary>
    public int Until(Block next) => reach + next.reach;

    /// <summary>Puts a wave in the place of its tones.</summary>
    public void Sound(Span<float> wave) => transform.Sum(wave[..tones]);

    /// <summary>
    /// Writes what is heard from the middle of this block to that of the next one. Half of a wave is enough to know a block's
    /// half: it is its own mirror.
    /// </summary>
    /// <param name="step">From one sample to the next one of the same side.</param>
    public void FadeInto(Block next, ReadOnlySpan<float> wave, ReadOnlySpan<float> nextWave, Span<short> samples, int step)
    {
        nextWave = nextWave[..next.Tones];
        var fade = reach < next.reach ? this.fade : next.fade;
        for (var i = 0; i < fade.Length; i++)
        {
            var (one, other, share) = (-wave[i], nextWave[^(i + 1)], fade[i]);
            samples[(reach - 1 - i) * step] = ToSample(one * share.Next + other * share.Last);
            samples[(reach + i) * step] = ToSample(one * share.Last - other * share.Next);
        }
        for (var i = fade.Length; i < reach; i++)
            samples[(reach - 1 - i) * step] = ToSample(-wave[i]);
        for (var i = fade.Length; i < next.reach; i++)
            samples[(reach + i) * step] = ToSample(-nextWave[^(i + 1)]);
    }

    static short ToSample(float height) =>
        (short)Math.Clamp(MathF.Round(height * short.MaxValue), short.MinValue, short.MaxValue);
}
