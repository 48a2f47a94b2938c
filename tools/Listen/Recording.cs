using System.Runtime.InteropServices;

/// <summary>What came out of the loudspeakers, two channels at 48 kHz.</summary>
sealed class Recording
{
    public const int Rate = 48000;

    /// <summary>A voice that has just begun has a few samples of silence; longer ones are heard as a crack.</summary>
    const int ShortestHole = Rate / 200, LongestHole = Rate / 4;

    readonly float[] left, right;
    readonly double[] power;

    /// <summary>What dies away by itself is softer than this before it is silent.</summary>
    const float CutOff = 0.002f;

    Recording(float[] left, float[] right)
    {
        (this.left, this.right) = (left, right);
        power = new double[left.Length / Step];
        var (one, other) = (new Ear(), new Ear());
        for (var i = 0; i < power.Length * Step; i++)
        {
            var (a, b) = (one.Hear(left[i]), other.Hear(right[i]));
            power[i / Step] += (a * a + b * b) / Step;
        }
    }

    /// <summary>Loudness is measured in steps of 0.1 s.</summary>
    const int Step = Rate / 10;

    public double Seconds => (double)left.Length / Rate;

    public double Peak => 20 * Math.Log10(left.Concat(right).Max(MathF.Abs) + 1e-9);

    /// <summary>Of the whole, without its pauses, in LUFS.</summary>
    public double Loudness
    {
        get
        {
            var blocks = Enumerable.Range(0, Math.Max(0, power.Length - 3)).Select(at => power.Skip(at).Take(4).Average())
                .Where(static block => Level(block) > -70).ToList();
            if (blocks.Count == 0)
                return -70;
            var gate = Level(blocks.Average()) - 10;
            return Level(blocks.Where(block => Level(block) > gate).Average());
        }
    }

    /// <summary>The loudest second: when it is, and its loudness.</summary>
    public (double Time, double Loudness) Loudest
    {
        get
        {
            var best = Enumerable.Range(0, Math.Max(1, power.Length - 9)).MaxBy(at => power.Skip(at).Take(10).Sum());
            return (best / 10.0, Level(power.Skip(best).Take(10).Average()));
        }
    }

    /// <summary>Moments when everything falls silent at once and goes on again.</summary>
    public int Holes
    {
        get
        {
            var (holes, run) = (0, 0);
            for (var i = 1; i < left.Length; i++)
            {
                if (left[i] == 0 && right[i] == 0)
                {
                    run++;
                    continue;
                }
                if (run is > ShortestHole and < LongestHole && MathF.Abs(left[i - run - 1]) > CutOff)
                    holes++;
                run = 0;
            }
            return holes;
        }
    }

    public static Recording Read(string file)
    {
        var samples = MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(file));
        var (left, right) = (new float[samples.Length / 2], new float[samples.Length / 2]);
        for (var i = 0; i < left.Length; i++)
            (left[i], right[i]) = (samples[2 * i], samples[2 * i + 1]);
        return new(left, right);
    }

    static double Level(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    /// <summary>Hears treble better than bass, as people do: the two filters of ITU-R BS.1770 at 48 kHz.</summary>
    sealed class Ear
    {
        double a1, a2, b1, b2;

        public double Hear(double sample)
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
