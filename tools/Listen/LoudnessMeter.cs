/// <summary>The volume of a recording during a tenth of a second.</summary>
readonly record struct LoudnessSample(double Power, float Peak);

/// <summary>Measures the loudness of a stereo signal at 48 kHz according to ITU-R BS.1770.</summary>
sealed class LoudnessMeter
{
    public const int Rate = 48000;

    /// <summary>Loudness in LUFS below which a signal counts as silent.</summary>
    public const double Silence = -70;

    const int Step = Rate / 10;

    /// <summary>
    /// Minimum volume at which to calculate the signal between the samples, where it can be higher than at the samples. Peaks in
    /// quiet parts don't matter.
    /// </summary>
    const float Near = 0.4f;

    readonly LoudnessFilter left = new(), right = new();
    readonly float[] lastLeft = new float[PeakInterpolation.Length], lastRight = new float[PeakInterpolation.Length];
    readonly List<LoudnessSample> moments = [];
    double power;
    float peak;
    int count;

    public IReadOnlyList<LoudnessSample> Samples => moments;

    public void Add(float one, float other)
    {
        var (a, b) = (left.Filter(one), right.Filter(other));
        power += a * a + b * b;
        peak = MathF.Max(peak, MathF.Max(PeakAt(lastLeft, one), PeakAt(lastRight, other)));
        if (++count < Step)
            return;
        moments.Add(new(power / Step, peak));
        (power, peak, count) = (0, 0, 0);
    }

    /// <summary>Returns the loudness of a recording without its pauses, in LUFS.</summary>
    public static double Loudness(IReadOnlyList<LoudnessSample> moments)
    {
        var blocks = Enumerable.Range(0, Math.Max(0, moments.Count - 3))
            .Select(at => (moments[at].Power + moments[at + 1].Power + moments[at + 2].Power + moments[at + 3].Power) / 4)
            .Where(static block => Level(block) > Silence).ToList();
        if (blocks.Count == 0)
            return Silence;
        var gate = Level(blocks.Average()) - 10;
        return Level(blocks.Where(block => Level(block) > gate).Average());
    }

    public static double Level(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    public static double Decibels(float peak) => 20 * Math.Log10(peak + 1e-9);

    float PeakAt(float[] last, float sample)
    {
        Array.Copy(last, 1, last, 0, last.Length - 1);
        last[^1] = sample;
        var highest = MathF.Abs(sample);
        if (highest < Near)
            return highest;
        foreach (var curve in PeakInterpolation.Between)
        {
            var sum = 0f;
            for (var i = 0; i < curve.Length; i++)
                sum += curve[i] * last[i];
            highest = MathF.Max(highest, MathF.Abs(sum));
        }
        return highest;
    }

    /// <summary>Interpolates the signal at a quarter, a half and three quarters of the way between two samples.</summary>
    static class PeakInterpolation
    {
        public const int Length = 12;

        public static readonly float[][] Between =
        [
            .. new[] { 0.25, 0.5, 0.75 }.Select(static part => Enumerable.Range(0, Length).Select(i =>
            {
                var x = i - Length / 2 + 1 - part;
                return (float)(Math.Sin(Math.PI * x) / (Math.PI * x) * Math.Pow(Math.Cos(Math.PI * x / (Length + 2)), 2));
            }).ToArray()),
        ];
    }

    /// <summary>Filters a signal according to human hearing, which is more sensitive to treble than to bass.</summary>
    sealed class LoudnessFilter
    {
        double a1, a2, b1, b2;

        public double Filter(double sample)
        {
            var head = sample + 1.69065929318241 * a1 - 0.73248077421585 * a2;
            var bright = 1.53512485958697 * head - 2.69169618940638 * a1 + 1.19839281085285 * a2;
            (a2, a1) = (a1, head);
            var low = bright + 1.99004745483398 * b1 - 0.99007225036621 * b2;
            var heard = low - 2 * b1 + b2;
            (b2, b1) = (b1, low);
            return heard;
        }
    }
}
